/*
 * These tests play the cat choice and the cat creator by clicks and keys and check what ends up in
 * the profile. Start builds a complete game over the save folder m_save, and disposing of the
 * studio ends that game. A second Start in the same test therefore shows what was really saved.
 * The folder lives as long as the test object, and Dispose deletes it.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

[Collection("Screen")]
public sealed class CatScreenTests : IDisposable
{
    private readonly string m_save = Directory.CreateTempSubdirectory("save").FullName;
    private ScreenStudio m_studio = null!;

    /// <summary>
    /// The managers are looked up anew at each use, since every Start brings new ones and a kept
    /// reference would belong to the game before.
    /// </summary>
    private static SceneStateManager Screens => SceneStateManager.Instance!;

    private static ClickerProfileCatStyle Own => ProfileManager.Instance!.PlayerProfile.ClickerProfileCatStyle;

    private static CatStyleDatabases Looks => App.DefinitionManager.GetCatStyleDatabases();

    public void Dispose() => Directory.Delete(m_save, recursive: true);

    [Fact]
    public void TheChosenCatSitsAtTheTableFromThenOn()
    {
        string look;
        using (Start())
        {
            Assert.True(Screens.IsSceneLoaded(SceneName.CatSelection));
            m_studio.Click(790, 1660);
            // Both candidates are clicked in quick succession. Whichever the screen takes, the
            // profile, the pattern and the cat at the table must agree on it.
            m_studio.Click(290, 1660);
            var chosen = Own.CatStyle!;
            look = DefinitionJson.Write(chosen);
            Assert.Equal("CatChoice", chosen.ID);
            Assert.Equal(Looks.PatternTemplates[Own.CatPattern].PrimaryBodyPattern, chosen.PrimaryBodyPattern);
            Assert.Same(chosen, GameVisualsManager.Instance!.MainCat.CatStyle);
            // The screen stays for a while after the choice: it is still there after 0.8 seconds
            // and gone after 1.4.
            m_studio.Game.Play(0.8);
            Assert.True(Screens.IsSceneLoaded(SceneName.CatSelection));
            m_studio.Game.Play(0.6);
            Assert.False(Screens.IsSceneLoaded(SceneName.CatSelection));
        }
        using (Start())
        {
            Assert.False(Screens.IsSceneLoaded(SceneName.CatSelection));
            // The second game has read its own object from the save, so the looks are compared as
            // JSON and not by reference.
            Assert.Equal(look, DefinitionJson.Write(GameVisualsManager.Instance!.MainCat.CatStyle!));
        }
    }

    [Fact]
    public void ArrowsLeadToTheCandidatesAndChangeNeither()
    {
        using (Start())
        {
            var candidates = new List<CatGenerator>();
            m_studio.Stage.FindAll(candidates);
            var (one, two) = (candidates[0].GetStyleOne, candidates[0].GetStyleTwo);
            m_studio.Press(Key.Up);
            m_studio.Press(Key.Up);
            Assert.Equal((one, two), (candidates[0].GetStyleOne, candidates[0].GetStyleTwo));
            // A visible focus shows that the keys did arrive, so the unchanged styles aren't just
            // the result of ignored input.
            Assert.True(m_studio.Stage.Input.Focus.IsVisible);
        }
    }


    [Fact]
    public void AnotherPatternKeepsTheColoursAndNothingElse()
    {
        using (Start())
        {
            // Size and line colour are set to unusual values, so that it would show if they were
            // carried over to the new pattern.
            var before = new CatStyle("CatChoice") { Size = 0.8f, LineColour = Colour.Html("#5B2A2F") };
            Own.PopulateData(before);
            Open(SceneName.CatCreator);
            // Colours stand six to a row, 172 apart across and 178 down. Column 3 in row 1 is
            // therefore colour 1 * 6 + 3 = 9, and column 0 in row 2, clicked below, is colour 12.
            m_studio.Click(110 + 3 * 172, 938 + 178);
            // Tabs are 206 wide from 24 on. Tab 2 holds the third colour of SetColours and tab 4
            // the patterns.
            m_studio.Click(24 + 2 * 206 + 100, 770);
            m_studio.Click(110, 938 + 2 * 178);
            m_studio.Click(24 + 4 * 206 + 100, 770);
            m_studio.Click(32 + 2 * 256 + 120, 970);
            m_studio.Click(540, 1800);
            m_studio.Game.Play(0.3);

            Assert.False(Screens.IsSceneLoaded(SceneName.CatCreator));
            // The expected look starts from a fresh style with pattern 2. It takes just the two
            // untouched colours from the earlier cat, neither its size nor its line colour.
            var expected = new CatStyle("BaseCat");
            expected.SetPattern(Looks.PatternTemplates[2]);
            expected.SetColours(
                Looks.CreatorColours[9], before.SecondaryColour, Looks.CreatorColours[12], before.CheeckAndInnerEarColour, Colour.Black);
            Assert.Equal(DefinitionJson.Write(expected), DefinitionJson.Write(Own.CatStyle!));
            Assert.Same(Own.CatStyle, GameVisualsManager.Instance!.MainCat.CatStyle);
        }
        using (Start())
        {
            Assert.Equal((2, "BaseCat"), (Own.CatPattern, Own.CatStyle!.ID));
        }
    }

    [Fact]
    public void APatternThatWasOnlyTriedOnIsForgottenWithItsColours()
    {
        using (Start())
        {
            Own.PopulateData(new CatStyle("CatChoice"));
            Open(SceneName.CatCreator);
            m_studio.Click(24 + 4 * 206 + 100, 770);
            m_studio.Click(32 + 2 * 256 + 120, 970);
            // The profile is saved while the pattern is merely tried on. The save must still hold
            // the earlier cat, as the creator was never confirmed.
            ProfileManager.SaveProfile(instant: true);
        }
        using (Start())
            Assert.Equal((0, "CatChoice"), (Own.CatPattern, Own.CatStyle!.ID));
    }

    [Fact]
    public void TheLooksThatTheGameComesWithStayAsTheyAre()
    {
        using (Start())
        {
            var shipped = Looks.BaseCatStyles[0];
            var before = DefinitionJson.Write(shipped);
            Open(SceneName.CatCreator);
            m_studio.Click(110, 938);
            m_studio.Press(Key.Escape);
            m_studio.Game.Play(0.3);
            Assert.Equal(("BaseCat", Looks.CreatorColours[0]), (Own.CatStyle!.ID, Own.CatStyle.PrimaryColour));
            // The player's cat began as a shipped look. Recolouring it must work on a copy, or the
            // shipped style would change for the rest of the game.
            Assert.Equal(before, DefinitionJson.Write(shipped));
        }
    }

    private void Open(SceneName screen)
    {
        // The choice of a cat opens by itself on a new save, so it is removed before another
        // screen is loaded.
        Screens.Unload(SceneName.CatSelection);
        Screens.Load(screen);
        m_studio.Game.Play(0.5);
    }

    private ScreenStudio Start()
    {
        m_studio = new ScreenStudio(saveFolder: m_save);
        m_studio.Game.AddAllManagers();
        // The scene list is cut down to the three that matter here. This has to happen before
        // AppLoadComplete, after which the game brings up its screens.
        Screens.Scenes = [.. SceneTable.All.Where(scene =>
            scene.Scene is SceneName.GameVisuals or SceneName.CatSelection or SceneName.CatCreator)];
        App.GameEventManager.AppLoadComplete();
        m_studio.Game.Play(1.5);
        return m_studio;
    }
}
