using System.Reflection;
using System.Text.Json;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Interface;

/// <summary>The texts that the rules of the game count on.</summary>
public sealed class TextKeyTests
{
    public static TheoryData<string> Languages => [.. LocalisationBaseManifest.LoadResource()!.SupportedLanguages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryListedTextIsThere(string language)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content/strings/BaseLocalisation", $"strings_{language}.json");
        using var texts = JsonDocument.Parse(File.ReadAllBytes(file));
        var keys = typeof(LocalizationIDs).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(static field => (string)field.GetRawConstantValue()!)
            // One is no text but the place for one.
            .Where(static key => key != LocalizationIDs.TutorialLocked);
        Assert.DoesNotContain(keys, key => !texts.RootElement.TryGetProperty(key, out var text) || text.GetString() is null or "");
    }
}
