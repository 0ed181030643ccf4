using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class GameThemeTests : StageFixture
{
    private readonly GameTheme m_theme = GameTheme.Load(Path.Combine(AppContext.BaseDirectory, "content"));

    public GameThemeTests() => m_theme.Use();

    public override void Dispose()
    {
        MasterColourList.Instance = null;
        CustomStylesList.Instance = null;
        GameText.DefaultFont = null;
        base.Dispose();
    }

    [Fact]
    public void ItsStylesUseColoursThatThePaletteHas() =>
        Assert.All(CustomStylesList.Instance!.CustomStyles, style => Assert.NotEqual(Colour.Magenta, style.Colour));

    /// <summary>
    /// Numbers and durations come with special spaces, Arabic with letters that are joined beforehand, and players with
    /// names from everywhere.
    /// </summary>
    [Fact]
    public void ItsFontsHaveWhatTheLanguagesAndNamesNeed()
    {
        const string needed = "äöüßÄÖÜéñ€ÀÇÉœŒãõíú¡¿°º×\u00A0\u202F\u2026\u2212\u066B\u066C\uFEFB\uFEFC\uFEE3\u060C\u061F٠٩ИванΕλένηさくらサ桜דנה";
        Assert.Equal("", string.Concat(needed.Where(character =>
            !m_theme.Strong.TryGetAdvance(character, 40, FontStyle.Normal, out _)
            || !m_theme.Reading.TryGetAdvance(character, 40, FontStyle.Normal, out _))));
    }

    [Fact]
    public void LabelsShowTheLettersOfTheNewScale()
    {
        var label = Add<GameText>();
        label.Rect.Size = new Vector2(500, 100);
        label.Text = "a";
        Step();
        var coarse = label.Renderer.Mesh.Vertices[0].Uv0;

        m_theme.Scale = 2;
        Step();
        Assert.Same(m_theme.Strong.Texture, label.Renderer.GetTexture());
        Assert.NotEqual(coarse, label.Renderer.Mesh.Vertices[0].Uv0);
    }
}
