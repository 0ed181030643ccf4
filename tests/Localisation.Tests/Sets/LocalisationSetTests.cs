/*
 * Checks how a LocalisationSet fills itself from a manifest, what it logs when it can't, and that
 * a failed load costs no texts. FixedManifest hands over entries from memory, while the test of
 * damaged tables writes real json files to a folder of its own.
 */
namespace CrumbClub.Localisation.Tests;

public sealed class LocalisationSetTests : LocalisationTest
{
    [Fact]
    public async Task TheFirstOfTwoEqualKeysHolds()
    {
        var manifest = new FixedManifest([new("A", "x"), new("B", "y"), new("A", "z")]);
        var set = new LocalisationSet(manifest);
        Assert.False(set.TryTranslate("A", out _));

        Assert.True(await set.LoadAsync("english"));

        Assert.True(set.TryTranslate("A", out var text));
        Assert.Equal("x", text);
        Assert.Single(Logged, line => line.EndsWith("Key A already in localisation dict"));
        // The set copies the entries and then unloads the manifest, so the texts live on in the
        // set alone.
        Assert.Null(manifest.LoadedData);
    }

    [Fact]
    public async Task ALoadThatFailsSaysWhy()
    {
        // Clears the log first, so that the last line is sure to come from this load.
        async Task Fails(LocalisationManifest? manifest, string? language, string reason)
        {
            Logged.Clear();
            Assert.False(await new LocalisationSet(manifest).LoadAsync(language));
            Assert.EndsWith(reason, Logged[^1]);
        }

        await Fails(null, "english", "Manifest is null");
        await Fails(new FixedManifest([]), "", "No language specified for manifest : fixed");
        // FixedManifest would fill its data for any language, so greek has to be refused by the
        // manifest's list, which names only english.
        await Fails(new FixedManifest([]), "greek", "Unable to load language resource : greek for fixed");
        await Fails(new LocalisationAssetManifest("later", 1, ["english"]), "english", "Unable to load language resource : english for later");
        // Load may not wait, and this manifest has its data only through LoadAsync, so the
        // blocking call is turned down even for english.
        Assert.False(new LocalisationSet(new FixedManifest([])).Load("english"));
        Assert.EndsWith("Cannot load streaming resource with blocking call : english for fixed", Logged[^1]);
    }

    /// <summary>
    /// A text cut off in the middle, a number where a string belongs, and a list in place of an
    /// object.
    /// </summary>
    [Theory]
    [InlineData("{\"A\": \"x")]
    [InlineData("{\"A\": 5}")]
    [InlineData("[]")]
    public async Task ADamagedTableLeavesTheTextsAsTheyAre(string table)
    {
        var folder = Directory.CreateTempSubdirectory("damaged");
        File.WriteAllText(Path.Combine(folder.FullName, "strings_english.json"), "{\"A\": \"good\"}");
        File.WriteAllText(Path.Combine(folder.FullName, "strings_greek.json"), table);
        var manifest = new LocalisationDynamicManifest("later", 1, ["english", "greek"]);
        manifest.Initialise(new StringTableFolder(folder.FullName));
        var set = new LocalisationSet(manifest);

        Assert.True(await set.LoadAsync("english"));
        Assert.False(await set.LoadAsync("greek"));
        // The files are gone before the lookup, so "good" can only come from what the set kept in
        // memory after greek failed.
        folder.Delete(recursive: true);

        Assert.True(set.TryTranslate("A", out var text));
        Assert.Equal("good", text);
    }

    private sealed class FixedManifest(StringTableEntry[] entries) : LocalisationManifest("fixed", 1, ["english"])
    {
        public override Task LoadAsync(string language)
        {
            LoadedData = new StringTableData();
            // Entries go over as a list, so a double key reaches the set, which has to settle it.
            LoadedData.Strings.AddRange(entries);
            return Task.CompletedTask;
        }

        public override void Unload() => LoadedData = null;
    }
}
