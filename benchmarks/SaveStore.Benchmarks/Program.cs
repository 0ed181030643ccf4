using System.Text.Json;
using CrumbClub.Core.Benchmarks;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;
using CrumbClub.SaveStore.Benchmarks;

var folder = Directory.CreateTempSubdirectory("benchmark").FullName;
try
{
    var store = new KeyValueSave(new KeyValueSaveFileStream("CoreSave", folder));
    var records = LongTimePlayer.Fill(new ClickerPlayerProfileSave(store));
    var rivalFile = Path.Combine(folder, "rival.json");
    Console.WriteLine($"The profile is {Json().Length:#,0} bytes as JSON and {Encode():#,0} as a save.");

    Measure.Compare(
        "Encoding the profile (wanted: under 5 ms)",
        ("save store", () => Encode()),
        ("System.Text.Json", () => Json()));
    Measure.Compare(
        "Getting it onto the disk (wanted: under 33 ms)",
        ("save store, safe", store.Save),
        ("System.Text.Json, unsafe", () => File.WriteAllBytes(rivalFile, Json())));

    byte[] Json() => JsonSerializer.SerializeToUtf8Bytes(records);

    long Encode()
    {
        var image = new MemoryStream();
        store.SaveTo(new SaveFileMemoryStream(image));
        return image.ToArray().Length;
    }
}
finally
{
    Directory.Delete(folder, recursive: true);
}
