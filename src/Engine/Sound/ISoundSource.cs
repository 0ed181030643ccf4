namespace CrumbClub.Engine;

/// <summary>Something that makes its sound while it is heard. Called from the thread that mixes.</summary>
public interface ISoundSource
{
    /// <summary>Makes the next samples, left and right in turn.</summary>
    void Fill(Span<float> stereo);

    /// <summary>Called in place of <see cref="Fill"/> while the bus is silent or no sound card is open.</summary>
    void Skip();
}
