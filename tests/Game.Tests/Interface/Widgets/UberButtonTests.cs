/*
 * Tests when a press of a button counts and what the button shows for its price and state. Clicks
 * go through the pointer at 150, 70, which lies on a button of 300 by 148 at the corner of the
 * canvas. Several tests depend on the time between clicks: two without Play between them are a
 * double click, while Play lets the button's pause run out. The last ones cover buttons that wait
 * for a rewarded ad, and the lines between tabs.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

public sealed class UberButtonTests : ScreenTest
{
    /// <summary>
    /// Soft currency is written short with a suffix, Premium in full with separators. Zero and
    /// anything below it read as free.
    /// </summary>
    [Theory]
    [InlineData(CurrencyType.Soft, 1_234_567, "<sprite name=Soft>1.23\u00A0M")]
    [InlineData(CurrencyType.Premium, 1_234_567, "<sprite name=Premium>1,234,567")]
    [InlineData(CurrencyType.Premium, 0, "Free")]
    [InlineData(CurrencyType.Soft, -5, "Free")]
    public void PriceIsWrittenAsItsCurrencyIs(CurrencyType currency, double value, string expected)
    {
        var button = Kit.Button(Canvas, 0, 0, 300, 148, "Claim");

        button.SetCost(new CostDefinition { CurrencyType = currency, CurrencyValue = value });

        Assert.Equal(expected, button.CostText!.Text);
        Assert.True(button.CostParent!.ActiveSelf);
        // No cost at all is different from a cost of zero: the whole price is hidden instead of
        // reading as free.
        button.SetCost(null);
        Assert.False(button.CostParent.ActiveSelf);
    }

    [Fact]
    public void PressCountsOnlyWhenTheButtonIsOnAndNoScreenOpens()
    {
        var presses = 0;
        var button = Kit.Button(Canvas, 0, 0, 300, 148, "Claim");
        button.OnButtonPressed += () => presses++;

        Studio.Click(150, 70);
        Assert.Equal(1, presses);

        button.SetButtonState(ButtonState.Disabled);
        Studio.Click(150, 70);
        Assert.Equal(1, presses);

        // The button is on again, so only the scene being loaded can stop the next press. Press is
        // called directly, without the pointer, so the button itself has to refuse.
        button.SetButtonState(ButtonState.CTA);
        SceneStateManager.Instance!.Scenes = [new SceneType(SceneName.Settings, static () => new EmptyScene())];
        SceneStateManager.Instance.Load(SceneName.Settings);
        button.Button.Press();
        Assert.Equal(1, presses);
    }

    [Fact]
    public void ADoubleClickDoesNotTakeTheNextOffer()
    {
        var taken = new List<string>();
        var button = Kit.Button(Canvas, 0, 0, 300, 148, "Unlock");
        // Notes the text as it was when pressed and then changes it, as a button does that goes on
        // to its next offer.
        button.OnButtonPressed += () =>
        {
            taken.Add(button.PrimaryText!.Text);
            button.SetText("LevelUp");
        };
        Studio.Click(150, 70);
        Studio.Click(150, 70);
        Assert.Equal(["Unlock"], taken);

        Studio.Game.Play(0.4);
        Studio.Click(150, 70);
        Studio.Click(150, 70);
        // The first press changed the offer, so the click right after it was dropped. Later the
        // text is set to what it already was, so both clicks count.
        Assert.Equal(["Unlock", "Level up", "Level up"], taken);
    }

    /// <summary>Levels are bought in a row for coins, but nothing else is when its price has risen meanwhile.</summary>
    [Theory]
    [InlineData(CurrencyType.Soft, 4)]
    [InlineData(CurrencyType.Prestige, 1)]
    public void ABurstOfClicksIsNotMeantForANewPrice(CurrencyType currency, int expected)
    {
        var bought = 0;
        var button = Kit.Button(Canvas, 0, 0, 300, 148, "Unlock");
        button.SetCost(new CostDefinition { CurrencyType = currency, CurrencyValue = 2 });
        // The price goes from 2 to 8, 14 and 20, rising with each purchase, while the text stays
        // the same.
        button.OnButtonPressed += () => button.SetCost(new CostDefinition { CurrencyType = currency, CurrencyValue = 2 + 6 * ++bought });
        for (var clicks = 0; clicks < 4; clicks++)
        {
            Studio.Click(150, 70);
            Studio.Game.Play(0.2);
        }
        // For Soft all four clicks buy. For Prestige the three that come 0.2, 0.4 and 0.6 seconds
        // after the first purchase meet a new price and are dropped.
        Assert.Equal(expected, bought);
        // After this longer pause a click counts again for either currency, even though the price
        // has changed.
        Studio.Game.Play(1.2);
        Studio.Click(150, 70);
        Assert.Equal(expected + 1, bought);
    }

    [Fact]
    public void ADoubleClickDoesNotPressWhatLiesBehind()
    {
        var closings = 0;
        var page = Kit.Button(Canvas, 0, 0, 300, 148, "Close");
        page.OnButtonPressed += () => closings++;
        // Made later at the same place, so it lies on top and takes the first click. Its handler
        // hides it, which leaves the page open to the second.
        var prize = Kit.Button(Canvas, 0, 0, 300, 148, "Claim");
        prize.OnButtonPressed += () => prize.Object.SetActive(false);
        Studio.Click(150, 70);
        Studio.Click(150, 70);
        Assert.Equal((false, 0), (prize.Object.ActiveSelf, closings));
        // Once the pause is over, the page takes presses as usual.
        Studio.Game.Play(0.4);
        Studio.Click(150, 70);
        Assert.Equal(1, closings);
    }

    [Fact]
    public void ButtonGivesWayUnderTheFingerAndSpringsBack()
    {
        var button = Kit.Button(Canvas, 0, 0, 300, 148, "Claim");
        Studio.Point(WindowEventKind.PointerDown, 150, 70);
        Studio.Game.Play(0.1);
        // It is the scale parent that shrinks, to 0.92 within 0.1 seconds of being held. The
        // comparison is to three decimals, as the value comes from an animation.
        Assert.Equal(0.92f, button.ScaleParent!.Transform.LocalScale.X, 3);

        Studio.Point(WindowEventKind.PointerUp, 150, 70);
        Studio.Game.Play(0.3);
        Assert.Equal(1, button.ScaleParent.Transform.LocalScale.X, 3);
    }

    [Fact]
    public void WaitingForABreakWithCatsFollowsWhetherThereIsOne()
    {
        var button = Kit.Button(Canvas, 0, 0, 300, 148, "Claim");
        button.SetDynamicAdCost();
        // Asking twice must not leave a listener behind. The end of the test would show it, where
        // a destroyed button must not change its state.
        button.SetDynamicAdCost();
        Assert.Equal(ButtonState.Disabled, button.ButtonState);
        Assert.True(button.Spinner!.Object.ActiveSelf);

        App.GameEventManager.RewardedAdAvailabilityChanged(true);
        Assert.Equal(ButtonState.CTA, button.ButtonState);
        Assert.False(button.Spinner.Object.ActiveSelf);

        // A ticket needs none.
        Studio.Game.Wallet.SetCurrency(CurrencyType.AdTicket, 1, save: false, updateUI: false);
        // The wallet was changed without updating the interface, so the button has to be asked
        // again to notice the ticket. From then on it stays on, even when no ad is available.
        button.SetDynamicAdCost();
        App.GameEventManager.RewardedAdAvailabilityChanged(false);
        Assert.Equal(ButtonState.CTA, button.ButtonState);

        Studio.Game.Wallet.SetCurrency(CurrencyType.AdTicket, 0, save: false, updateUI: false);
        button.SetDynamicAdCost();
        var hidden = Kit.Button(Canvas, 0, 0, 300, 148, "Claim");
        // Inactive before it starts to wait and when it is destroyed, so its listening cannot be
        // ended by being switched off in between.
        hidden.Object.SetActive(false);
        hidden.SetDynamicAdCost();
        button.Object.DestroyNow();
        hidden.Object.DestroyNow();
        App.GameEventManager.RewardedAdAvailabilityChanged(true);
        // Had either button still been listening, the news that an ad is available would have
        // turned it to CTA.
        Assert.Equal((ButtonState.Disabled, ButtonState.Disabled), (button.ButtonState, hidden.ButtonState));
    }

    /// <summary>As when the wheel can't turn higher.</summary>
    [Fact]
    public void WhatIsOfferedNoMoreStaysDisabledWhateverBreaksThereAre()
    {
        var button = Kit.Button(Canvas, 0, 0, 300, 148, "Claim");
        // Added before the button starts to listen, and handlers run in the order they were added.
        // In the first round Withdraw therefore comes before the button's own handler, which must
        // not switch the button on again. The second round checks that it stays so.
        App.GameEventManager.OnRewardedAdAvailabilityChanged += _ => Withdraw();
        button.SetDynamicAdCost();
        App.GameEventManager.RewardedAdAvailabilityChanged(true);
        App.GameEventManager.RewardedAdAvailabilityChanged(true);
        Assert.Equal(ButtonState.Disabled, button.ButtonState);

        void Withdraw()
        {
            button.SetButtonState(ButtonState.Disabled);
            button.HideCost();
        }
    }

    [Fact]
    public void NoLineTouchesAnOpenOrDisabledTab()
    {
        var bar = Kit.Area(Canvas, 0, 0, 1000, 90).Add<UberTabHandler>();
        var tabs = new UberTab[4];
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i] = Kit.Tab(bar, i * 200, 0, 200, 90, "", Kit.Area(Canvas, 0, 0, 1, 1));
            // Lines are given to the tabs before any state changes, as it is the changes below
            // that decide which of them are shown.
            tabs[i].TabSeperationLine = Kit.Area(Canvas, 0, 0, 1, 1);
            tabs[i].TabSeperationLineRightEnd = Kit.Area(Canvas, 0, 0, 1, 1);
        }

        tabs[2].SetButtonState(ButtonState.Disabled);
        // Lands on the first tab, which covers 0 to 200.
        Studio.Click(100, 45);

        Assert.Equal([true, false, false, false], tabs.Select(tab => tab.IsOpen()));
        // With tab 0 open and tab 2 disabled, each border between two tabs touches one of them, so
        // no line between tabs is left.
        Assert.Equal([false, false, false, false], tabs.Select(tab => tab.TabSeperationLine!.ActiveSelf));
        // The right end of the last tab is the one edge that touches neither.
        Assert.Equal([false, false, false, true], tabs.Select(tab => tab.TabSeperationLineRightEnd!.ActiveSelf));
    }

    /// <summary>
    /// Gives the scene manager something to load. Only the loading matters to the test, so the
    /// scene has no content.
    /// </summary>
    private sealed class EmptyScene : SceneBuilder
    {
        protected override void Build(SceneObject root)
        {
        }
    }
}
