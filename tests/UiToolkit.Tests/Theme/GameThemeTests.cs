using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class GameThemeTests : IDisposable
{
    private readonly GameTheme m_theme = GameTheme.Load(Path.Combine(AppContext.BaseDirectory, "content"));

    public void Dispose()
    {
        MasterColourList.Instance = null;
        CustomStylesList.Instance = null;
        GameText.DefaultFont = null;
    }

    [Fact]
    public void ItsStylesUseColoursThatThePaletteHas() =>
        Assert.All(CustomStylesList.Instance!.CustomStyles, style => Assert.NotEqual(Colour.Magenta, style.Colour));

    /// <summary>Numbers and durations come with special spaces; Arabic with letters that are joined beforehand.</summary>
    [Fact]
    public void ItsFontsHaveWhatTheLanguagesNeed()
    {
        const string needed = "äöüßÄÖÜéñ€\u00A0\u202F\u2026\u2212\u066B\u066C\uFEFB\uFEFC\uFEE3\u060C\u061F٠٩";
        Assert.Equal("", string.Concat(needed.Where(character =>
            !m_theme.Strong.TryGetAdvance(character, 40, FontStyle.Normal, out _)
            || !m_theme.Reading.TryGetAdvance(character, 40, FontStyle.Normal, out _))));
    }
}
