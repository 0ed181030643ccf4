namespace CrumbClub.Services;

/// <summary>How a layer's sound comes about.</summary>
internal enum Wave
{
    Tone,
    Noise,
    String
}
