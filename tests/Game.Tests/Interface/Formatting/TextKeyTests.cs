using System.Reflection;
using System.Text.Json;
using System.Text.RegularExpressions;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Interface;

/// <summary>The texts that the rules of the game count on.</summary>
public sealed partial class TextKeyTests
{
    public static TheoryData<string> Languages => [.. LocalisationBaseManifest.LoadResource()!.SupportedLanguages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryListedTextIsThere(string language)
    {
        using var texts = Read(language);
        var keys = typeof(LocalizationIDs).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(static field => (string)field.GetRawConstantValue()!)
            // One is no text but the place for one.
            .Where(static key => key != LocalizationIDs.TutorialLocked)
            .Concat(ManagerList.All.Select(static step => step.Name));
        Assert.DoesNotContain(keys, key => !texts.RootElement.TryGetProperty(key, out var text) || text.GetString() is null or "");
    }

    /// <summary>French puts a space before some marks, and an ordinary one would let the mark start a line.</summary>
    [Fact]
    public void NoFrenchLineStartsWithAMark()
    {
        using var texts = Read("french");
        Assert.DoesNotContain(texts.RootElement.EnumerateObject(), static text => SpaceAndMark().IsMatch(text.Value.GetString()!));
    }

    [GeneratedRegex(" [!?:;]")]
    private static partial Regex SpaceAndMark();

    private static JsonDocument Read(string language) => JsonDocument.Parse(File.ReadAllBytes(
        Path.Combine(AppContext.BaseDirectory, "content/strings/BaseLocalisation", $"strings_{language}.json")));
}
