namespace CrumbClub.Engine;

/// <summary>A file of sound definitions. It may be open several times at once, and on any thread.</summary>
public interface ISoundBank
{
    /// <summary>The first part of its sounds' paths.</summary>
    string Name { get; }

    Stream Open();

    /// <summary>Takes back what <see cref="Open"/> gave.</summary>
    void Close(Stream stream);
}
