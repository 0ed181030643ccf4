namespace CrumbClub.Engine;

/// <summary>Something that makes its sound while it is heard. Called from the thread that mixes.</summary>
public interface ISoundSource
{
    /// <summary>Makes the next samples, left and right in turn.</summary>
    void Fill(Span<float> stereo);

    /// <summary>Time goes by and nobody listens: the bus is silent, or there is no sound card.</summary>
    void Skip();
}
