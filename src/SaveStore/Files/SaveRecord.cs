namespace CrumbClub.SaveStore;

/// <summary>One chunk as a save holds it.</summary>
internal readonly record struct SaveRecord(uint Id, byte[] Data, Digest128 Digest)
{
    public SaveRecord(uint id, byte[] data)
        : this(id, data, Digest128.Of(data))
    {
    }
}
