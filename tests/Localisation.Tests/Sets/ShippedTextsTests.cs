using System.Text.RegularExpressions;

namespace CrumbClub.Localisation.Tests;

public sealed partial class ShippedTextsTests
{
    [Fact]
    public void EveryLanguageHasEveryTextWithTheSamePlaceholders()
    {
        var manifest = LocalisationBaseManifest.LoadResource()!;
        var english = Read(manifest, "english");
        foreach (var language in manifest.SupportedLanguages)
        {
            Assert.Contains(language, LocalisationManager.ValidLanguageDetails.Keys);
            var texts = Read(manifest, language);
            Assert.Empty(english.Keys.Except(texts.Keys));
            Assert.Empty(texts.Keys.Except(english.Keys));
            foreach (var (key, text) in texts)
            {
                Assert.False(string.IsNullOrWhiteSpace(text), $"{key} is empty in {language}");
                Assert.True(Placeholders(text).SetEquals(Placeholders(english[key])), $"{key} has other placeholders in {language}");
            }
        }
    }

    private static Dictionary<string, string> Read(LocalisationBaseManifest manifest, string language) =>
        manifest.Load(language)!.Strings.ToDictionary(entry => entry.Key, entry => entry.Value);

    private static HashSet<string> Placeholders(string text) =>
        [.. PlaceholderPattern().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex PlaceholderPattern();
}
