using System.Text.RegularExpressions;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Play;

/// <summary>Another language, chosen from the menu while a list is open.</summary>
public sealed partial class LanguageTests
{
    [Fact]
    public void EveryTextFollowsAtOnceAndTheChoiceIsKept()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 20, cats: 20);
        game.Click("clicker");
        game.StepUntil(() => game.Screen.Find("Powers") is not null, "list of cats");
        game.Click("icon_menu");
        game.StepUntil(() => game.Screen.Find("العربية") is not null, "language to choose");
        game.Click("العربية");
        game.Step(0.5);
        game.Click("Close");
        game.Step(1);
        game.Picture("arabic");

        Assert.DoesNotContain(
            game.Screen.Labels.Select(static label => Tags().Replace(label.Text, "")), static text => LatinWord().IsMatch(text));
        Assert.Empty(game.Screen.MisfitTexts());
        foreach (var name in game.Screen.Labels.Where(static label => RowOf(label)?.NameText == label))
        {
            var letters = name.Generator.Verts.Used.ToArray();
            Assert.Equal(name.Rect.Rect.XMax, letters.Max(static corner => corner.Position.X), tolerance: 6);
            var starsEnd = RowOf(name)!.LevelCapText.Rect.OffsetMin.X + RowOf(name)!.LevelCapText.Rect.Size.X;
            Assert.InRange(starsEnd, 0, name.Rect.OffsetMin.X + name.Rect.Size.X - name.PreferredWidth);
        }

        game.Restart();
        Assert.Equal("arabic", LocalisationManager.Instance.CurrentLanguage);
    }

    private static IdleGeneratorUI? RowOf(GameText label) => label.Object.GetInParents<IdleGeneratorUI>();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tags();

    /// <summary>Shorter ones belong to numbers.</summary>
    [GeneratedRegex("[A-Za-z]{3}")]
    private static partial Regex LatinWord();
}
