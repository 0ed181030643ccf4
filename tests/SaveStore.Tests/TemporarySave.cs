namespace CrumbClub.SaveStore.Tests;

/// <summary>A save file in a folder of its own, which goes with the test.</summary>
internal sealed class TemporarySave : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;

    public string Main => Path.Combine(m_folder, "CoreSave.sav");

    public string Backup => Main + ".bak";

    public string[] FileNames => [.. Directory.GetFiles(m_folder).Select(file => Path.GetFileName(file)).Order()];

    public KeyValueSave Open() => new(OpenFile());

    public IKeyValueSaveFileStream OpenFile() => new KeyValueSaveFileStream("CoreSave", m_folder);

    /// <summary>A store that saved a = 5, and again with a = 6.</summary>
    public KeyValueSave SaveTwice()
    {
        var store = Open();
        store.SetInt("a", 5);
        store.Save();
        store.SetInt("a", 6);
        store.Save();
        return store;
    }

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    public static byte[] Record(uint id, byte[] data)
    {
        using var stream = new MemoryStream();
        using (var writer = new SaveRecordWriter(stream))
            writer.WriteChunk(Digest128.Of(data), data, id);
        return stream.ToArray();
    }
}

/// <summary>A record of an owner's own type.</summary>
internal sealed class NoteChunk : AKVSChunk<List<string>>
{
    public override bool IsModified { get; set; }
}

/// <summary>Another one, which the bytes of the first don't fit.</summary>
internal sealed class TableChunk : AKVSChunk<Dictionary<string, int>>
{
    public override bool IsModified { get; set; }
}
