using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game;

[Collection("Screen")]
public sealed class WorldTests : IDisposable
{
    private readonly WorldStudio m_studio = new();

    private static ThemeVisualsManager Theme => WorldStudio.Visuals.ThemeVisualsManager;

    public void Dispose() => m_studio.Dispose();

    [Fact]
    public void TheCatSitsBehindItsFoodAndATapIsSeen()
    {
        m_studio.Game.Play(0.5);
        var before = m_studio.Photograph("tap-before");
        AssertLike("#FFB361", before, 400, 900); // the cat's forehead
        AssertLike("#B1D2F3", before, 700, 60); // sky
        AssertLike("#FFF6E6", before, 640, 1540); // table cloth

        var eaten = WorldStudio.World.CurrentProgressionData.SubNode;
        m_studio.Press(540, 1100);
        m_studio.Game.Play(0.1);
        Assert.True(WorldStudio.World.CurrentProgressionData.SubNode > eaten);
        var after = m_studio.Photograph("tap-after");
        var changed = CountChanges(before, after);
        Assert.True(changed > 3000, $"only {changed} pixels changed");
    }

    [Fact]
    public void NoDistrictLooksLikeAnother()
    {
        var seen = new List<(string Name, Picture Picture)>();
        foreach (var theme in App.DefinitionManager.GetProgressionThemeDatabase().Themes)
        {
            ProgressionThemeManager.Instance!.SetTheme(theme, ModeType.MainMode);
            m_studio.Game.Play(0.5);
            var picture = m_studio.Photograph($"district-{theme.ID}");
            Assert.All(seen, other => Assert.True(
                CountChanges(other.Picture, picture) > picture.Width * picture.Height / 2, $"{theme.ID} looks like {other.Name}"));
            seen.Add((theme.ID, picture));
        }
    }

    [Fact]
    public void KeysBiteUnlessSomethingCoversTheCat()
    {
        var bites = 0;
        App.GameEventManager.OnPlayerClicked += _ => bites++;
        m_studio.Press(Key.Space);
        m_studio.Press(Key.Enter);
        Assert.Equal(2, bites);
        Kit.Fill(Kit.Canvas(m_studio.Root, 5)).Add<HitArea>();
        m_studio.Press(Key.Space);
        m_studio.Press(540, 1100);
        Assert.Equal(2, bites);
    }

    [Fact]
    public void ANewFriendComesOnceItCanBeSeen()
    {
        var popup = m_studio.Root.Add<OfflinePopup>();
        popup.Parent = Kit.Fill(Kit.Canvas(m_studio.Root), "Popup");
        popup.Parent.SetActive(false);
        popup.OpenScreen();
        WorldStudio.Hire(1);
        m_studio.Game.Play(1);
        var friend = WorldStudio.Visuals.ActiveCats[0].Transform;
        Assert.True(friend.LocalPosition.Y > 10);
        popup.CloseScreen();
        m_studio.Game.Play(1);
        Assert.Equal(Vector2.Zero, friend.LocalPosition);
    }

    [Fact]
    public void HiredCatsRaiseTheirWallsAndLeaveForTheCrowning()
    {
        Assert.Equal([true, false, false, false], StandingWalls());
        WorldStudio.Hire(14);
        Assert.Equal([true, true, true, true], StandingWalls());
        Assert.Equal(14, WorldStudio.Visuals.ActiveCats.Count);
        var food = Theme.CurrentFoodItem!.Food;

        App.GameEventManager.Prestige();
        Assert.Empty(WorldStudio.Visuals.ActiveCats);
        Assert.Equal([false, false, false, false], StandingWalls());
        Assert.Equal(food, Theme.CurrentFoodItem.Food);
        App.GameEventManager.ModeChangeGeneratorVisuals();
        Assert.Equal(14, WorldStudio.Visuals.ActiveCats.Count);

        static bool[] StandingWalls() => [.. Theme.CurrentThemeWalls!.Walls.Take(4).Select(wall => wall.ActiveSelf)];
    }

    [Fact]
    public void AFriendIsSeenInItsOutfitAndBelowItInItsOtherClothes()
    {
        WorldStudio.Hire(2);
        var friend = ClickerEngine.Instance!.BaseIdleGenerators[1];
        var clothes = WorldStudio.Visuals.ActiveCats[1].CatItems!;
        var definition = App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID("outfit_berry")!;
        var outfits = FanInventoryManager.Instance!;
        var outfit = outfits.GainItem(definition.ID, 0, 1, definition);
        Wear("frog_hat");
        outfits.EquipItem(outfit, friend.ID);
        AssertSeen("berry_hat", "berry_glasses", "berry_top", "berry_spoon");
        Wear("bee_hat");
        AssertSeen("berry_hat", "berry_glasses", "berry_top", "berry_spoon");
        App.GameEventManager.ModeChangeGeneratorVisuals();
        clothes = WorldStudio.Visuals.ActiveCats[1].CatItems!;
        AssertSeen("berry_hat", "berry_glasses", "berry_top", "berry_spoon");
        outfits.UnequipItem(outfit, friend.ID);
        AssertSeen("bee_hat");

        void Wear(string piece) => friend.EquipItem(PlayerInventoryManager.Instance!.GainItem(
            piece, 0, 1, App.DefinitionManager.GetItemDatabase().GetDefinitionByID(piece)!), -1);

        void AssertSeen(params string[] pieces) => Assert.Equal(
            pieces, App.DefinitionManager.GetItemDatabase().Definitions.Select(static piece => piece.ID).Where(clothes.IsItemEquipped));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 0)]
    [InlineData(3, 0.5f)]
    [InlineData(10, 4)]
    [InlineData(12, 4)]
    public void TheCameraRisesEvenlyWithTheCats(int cats, float height)
    {
        var camera = GameCamera.Instance!;
        (camera.IgnoreFirst, camera.MaxSteps, camera.MaxYPosition) = (2, 10, 4);
        WorldStudio.Hire(cats);
        camera.UpdateCameraCenterPosition();
        Assert.Equal(height, camera.CenterPos.Y, 0.001f);
        m_studio.Game.Play(2);
        Assert.Equal(height, camera.Camera!.Transform.Position.Y, 0.001f);
    }

    [Fact]
    public void ACrowdIsDrawnInFewStepsAndQuietFramesAllocateNothing()
    {
        WorldStudio.Hire(28);
        App.GameStateManager.PauseGame(true, PauseReason.TimeAway);
        m_studio.Game.Play(20);
        Assert.InRange(m_studio.Stage.Display.Picture.CommandCount, 1, 60);
        Assert.Equal(0, Allocation.Of(() => m_studio.Game.Play(1)));
    }

    [Fact]
    public void CoinsLieOnTheirSideUntilItIsPressed()
    {
        CoinStackManager.Instance!.IsForceLeftStack = false;
        for (var i = 0; i < 15; i++)
            App.GameEventManager.CoinStackEarned(10, false, 2);
        m_studio.Game.Play(0.5);
        var coins = CoinStackVisualManager.Instance!;
        Assert.Equal(14, coins.ActiveCoinStackVisuals.Count);
        Assert.Equal(14, coins.ActiveCoinStackVisuals.Select(visual => visual.Transform.Position).Distinct().Count());

        var swept = CoinStackManager.Instance.CoinStacks.Where(static stack => stack.CoinStackSection == 0)
            .Sum(static stack => stack.CurrencyValue);
        m_studio.Press(160, 1400);
        Assert.EndsWith(
            $"+{swept}", CoinStackUIManager.Instance!.CoinStackUIs[0].SweptText!.Get<GameText>()!.Text, StringComparison.Ordinal);
        Assert.Equal(7, coins.ActiveCoinStackVisuals.Count);
        Assert.All(coins.ActiveCoinStackVisuals, visual => Assert.Equal(1, visual.CoinStack!.CoinStackSection));
        m_studio.Press(920, 1400);
        Assert.Empty(coins.ActiveCoinStackVisuals);
        Assert.False(CoinStackUIManager.Instance!.CoinStackUIs[1].Object.ActiveSelf);
    }

    [Fact]
    public void CoinsStayWhereTheyAreWhileALessonWaitsForThePlayerToCloseScreens()
    {
        App.GameEventManager.CoinStackEarned(10, useMaxIcons: false, maxIcons: 2);
        var lessons = m_studio.Game.Add<TutorialSequenceManager>();
        lessons.StartStepSequence(new TutorialStepSequence
        {
            ID = "lesson",
            SequenceSections = [new() { Sequence = [new TutorialStepWaitTime { WaitTime = 1 }] }]
        });
        foreach (var isWaiting in new[] { true, false })
        {
            lessons.ToggleIsWaitingForScreensToClose(isWaiting);
            CoinStackUIManager.Instance!.OnSectionPressed(CoinStackUIManager.Instance.CoinStackUIs[0]);
            Assert.Equal(isWaiting, CoinStackManager.Instance!.HasCoinsOnTable());
        }
        m_studio.Game.Play(2);
        Assert.False(lessons.IsInSequence);
    }

    [Fact]
    public void TheTopCoinOfAHighPileIsNoFood()
    {
        App.GameEventManager.CoinStackEarned(10, useMaxIcons: true, maxIcons: 3);
        m_studio.Game.Play(0.5);
        m_studio.Press(215, 1230);
        Assert.Empty(CoinStackManager.Instance!.CoinStacks);
    }

    [Fact]
    public void NumbersRiseForBitesAndTheOldestGivesWay()
    {
        var numbers = m_studio.Stage.Find<ProgressionNumberUIManager>()!;
        var player = ClickerEngine.Instance!.BaseClickerGenerator;
        for (var i = 0; i < 16; i++)
            App.GameEventManager.Generated(player, i == 15, 1, GenerateType.Basic);
        Assert.Equal(15, numbers.NumberCount);
        var newest = numbers.NumberSpawnLocator!.Children[^1].Get<ProgressionNumberUI>()!;
        Assert.Equal(ColourManager.GetYellows(2), newest.NumberText.Colour);
        Assert.Equal(76, newest.NumberText.FontSize);
        m_studio.Game.Play(0.75);
        Assert.Equal(1, numbers.NumberCount);
        m_studio.Game.Play(0.5);
        Assert.Equal(0, numbers.NumberCount);
    }

    private static int CountChanges(Picture before, Picture after)
    {
        var changed = 0;
        for (var y = 0; y < before.Height; y++)
        {
            for (var x = 0; x < before.Width; x++)
                changed += before[x, y] != after[x, y] ? 1 : 0;
        }
        return changed;
    }

    private static void AssertLike(string expected, Picture picture, int x, int y)
    {
        Colour32 wanted = Colour.Html(expected);
        var found = picture[x / 2, y / 2];
        Assert.True(
            Math.Abs(found.R - wanted.R) + Math.Abs(found.G - wanted.G) + Math.Abs(found.B - wanted.B) < 45,
            $"at {x}, {y}: #{found.ToHtml()} instead of {expected}");
    }
}
