using System.Collections;
using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Opens a surprise bowl before the player's eyes. What was in it is theirs already, so all of it can be skipped.</summary>
public sealed class GachaScreen : ScreenBase
{
    private const float c_secondsToPrize = 0.15f;
    private const float c_fadeSeconds = 0.25f;
    private const float c_jumpSeconds = 0.4f;
    private const float c_bowlBelowPrize = 230;

    private bool m_skip;
    private bool m_isInFlow;
    private ItemDefinition m_item = null!;
    private Motion? m_jump;

    public GameText StarLevelText { get; set; } = null!;

    public GameText Question { get; set; } = null!;

    public UberButton ClaimButton { get; set; } = null!;

    public UberButton PurchaseButton { get; set; } = null!;

    public UberButton SkipButton { get; set; } = null!;

    public ItemPicture Icon { get; set; } = null!;

    /// <summary>All that is seen once the bowl is open.</summary>
    public CanvasGroup Prize { get; set; } = null!;

    public CollectionBonusIncreaseUI CollectionBonus { get; set; } = null!;

    public RaysArea Rays { get; set; } = null!;

    internal GachaSky Sky { get; set; } = null!;

    internal GachaBowl Bowl { get; set; } = null!;

    internal GachaGuests Guests { get; set; } = null!;

    private static GachaManager Manager => StoreManager.Instance!.GachaManager;

    public override bool BackButtonPressed()
    {
        Log.Info(LogID.GAME_CORE, "Back Button {0}", SceneName);
        if (m_isInFlow)
            Skip();
        else
            CloseScreen();
        return true;
    }

    public override void MakeWay() => CloseScreen();

    protected override void AddEvents()
    {
        PurchaseButton.OnButtonPressed += OnGachaButtonPressed;
        ClaimButton.OnButtonPressed += CloseScreen;
        SkipButton.OnButtonPressed += Skip;
    }

    protected override void RemoveEvents()
    {
        PurchaseButton.OnButtonPressed -= OnGachaButtonPressed;
        ClaimButton.OnButtonPressed -= CloseScreen;
        SkipButton.OnButtonPressed -= Skip;
    }

    protected override void RefreshScreen()
    {
        // Another bowl may have been bought while the last one opens.
        StopSequences();
        m_jump?.Stop();
        if (Manager.CurrentGachaItem is not { GetItemDefinition: { } item } entry)
        {
            CloseScreen();
            return;
        }

        m_item = item;
        Populate(entry);
        StartSequence(Open(entry));
    }

    private void Skip() => m_skip = true;

    private void OnGachaButtonPressed()
    {
        if (Manager.GachaItem(Manager.MainGacha, openGachaScreen: false, isAdGacha: false, gachaCount: 1))
            RefreshScreen();
        else
            UpdateGachaButton();
    }

    private void Populate(GachaEntryDefinition entry)
    {
        SetHeader("NewItem");
        SetSubHeader(LocalizationUtil.GetNameLocalizationID(m_item.ID));
        ItemTexts.WriteStars(StarLevelText, entry.StarLevel);
        Icon.Show(m_item.ID);
        CollectionBonus.SetCollectionBonusText(m_item);
        CollectionBonus.Object.SetActive(ModeManager.Current == ModeType.MainMode
            && m_item.CollectionBonus > 0);
    }

    private void UpdateGachaButton()
    {
        PurchaseButton.SetCost(Manager.GachaCost);
        PurchaseButton.SetButtonState(Manager.CanAffordGacha() ? ButtonState.Standard : ButtonState.Disabled);
    }

    private IEnumerator Open(GachaEntryDefinition entry)
    {
        m_isInFlow = true;
        yield return StartSequence(GachaFlow(entry));
        m_isInFlow = false;
        // Also after an exception in the sequence above: the prize holds the buttons that leave the screen.
        if (!Prize.Object.ActiveSelf)
            ShowPrize(true);
        Prize.Alpha = 1;
    }

    private IEnumerator GachaFlow(GachaEntryDefinition entry)
    {
        (m_skip, Sky.IsBlending) = (false, false);
        ShowPrize(false);
        Guests.Gather();
        Bowl.Prepare(entry.StarLevel, entry.IsEventDefinition);
        AudioManager.PlaySting(Stings.Surprise);
        for (var time = 0f; time < GachaBowl.Seconds && !m_skip; time += Stage.Time.Delta)
        {
            Bowl.Shake(time);
            var share = time / GachaBowl.Seconds;
            Guests.Lean(share);
            Rays.Colour = Colour.White with { A = 0.12f + 0.3f * share };
            yield return null;
        }

        Sky.IsBlending = entry.IsEventDefinition && !m_skip;
        Rays.Colour = Colour.White with { A = 0.5f };
        Bowl.Burst();
        Guests.Gasp();
        AudioManager.PlayOneShot("cat/meow-curious");
        for (var time = 0f; time < c_secondsToPrize && !m_skip; time += Stage.Time.Delta)
            yield return null;

        Bowl.Leave();
        Guests.TryOn(m_item);
        ShowPrize(true);
        m_jump = Stage.Motions.Play(Icon, c_jumpSeconds, JumpOut, Easing.OutBack);
        AudioManager.PlayOneShot("cat/meow-happy");
        for (var time = 0f; time < c_fadeSeconds; time = Math.Min(time + Stage.Time.Delta, c_fadeSeconds))
        {
            Prize.Alpha = time / c_fadeSeconds;
            yield return null;
        }
    }

    private void ShowPrize(bool isShown)
    {
        Prize.Alpha = 0;
        Prize.Object.SetActive(isShown);
        Question.Object.SetActive(!isShown);
        SkipButton.Object.SetActive(!isShown);
        if (isShown)
            UpdateGachaButton();
    }

    private void JumpOut(float way)
    {
        Icon.Transform.ScaleTo(Math.Max(0.1f, way));
        Icon.Rect.AnchoredPosition = new Vector2(540, -640 - c_bowlBelowPrize * (1 - way));
    }
}
