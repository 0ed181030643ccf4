using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Interface;

/// <summary>One tab of a tab bar: it is open while its panel is shown.</summary>
public class UberTab : UberButton
{
    /// <summary>The tab's group.</summary>
    public UberTabHandler? Handler { get; private set; }

    /// <summary>What the tab shows while it is open.</summary>
    public SceneObject? TabPanel { get; set; }

    /// <summary>What a press does instead, for a tab that leads away and has no page of its own.</summary>
    public Action? LeadsTo { get; set; }

    /// <summary>The tab's background.</summary>
    public Image? TabImage { get; set; }

    public Sprite? CloseStateTabImageSprite { get; set; }

    public Sprite? OpenStateTabImageSprite { get; set; }

    public Colour CloseStateTabImageColour { get; set; } = Colour.White;

    public Colour OpenStateTabImageColour { get; set; } = Colour.White;

    public Colour DisabledStateTabImageColour { get; set; } = Colour.White;

    /// <summary>The part that rises when the tab opens.</summary>
    public RectTransform? TopRect { get; set; }

    public Vector2 ClosedOffsetMin { get; set; }

    public Vector2 ClosedOffsetMax { get; set; }

    public Vector2 OpenOffsetMin { get; set; }

    public Vector2 OpenOffsetMax { get; set; }

    /// <summary>Shown only while the tab is open.</summary>
    public SceneObject? OpenStateImage { get; set; }

    /// <summary>Shown only while the tab is disabled.</summary>
    public SceneObject? DisableStateImage { get; set; }

    public Colour OpenTextColour { get; set; } = Colour.White;

    /// <summary>The dark edge around an open tab's text, if its ground asks for one.</summary>
    public Colour? OpenTextOutline { get; set; }

    /// <summary>Lines to the neighbours before and behind.</summary>
    public SceneObject? TabSeperationLine { get; set; }

    public SceneObject? TabSeperationLineRightEnd { get; set; }

    /// <summary>Keeps the tab closed until its feature opens.</summary>
    public TutorialFeatureUnlockUITab? FeatureLock { get; set; }

    public bool IsUnlocked() => FeatureLock == null || FeatureLock.IsFeatureUnlocked;

    public bool IsOpen()
    {
        if (TabPanel != null || LeadsTo is not null)
            return TabPanel is { ActiveSelf: true };
        EngineLog.Error("Null Panel");
        return false;
    }

    public void OnTabPressed()
    {
        if (LeadsTo is not null)
            LeadsTo();
        else if (!IsOpen())
            Handler?.OnTabPressed(this);
    }

    /// <summary>Opens the tab if it is the one to be opened, and closes it otherwise.</summary>
    public void OpenTab(UberTab tabToOpen)
    {
        TabPanel?.SetActive(tabToOpen == this);
        if (IsUnlocked())
            ToggleTabOpenState(tabToOpen == this);
    }

    public virtual void ToggleTabOpenState(bool open)
    {
        var isDisabled = ButtonState == ButtonState.Disabled;
        Raise(open || isDisabled);
        PaintText(open);
        if (TabImage != null)
        {
            TabImage.Sprite = open || isDisabled ? OpenStateTabImageSprite : CloseStateTabImageSprite;
            TabImage.Colour = isDisabled ? DisabledStateTabImageColour
                : open ? OpenStateTabImageColour : CloseStateTabImageColour;
        }

        OpenStateImage?.SetActive(open);
    }

    public void ToggleTabEnabledState(bool enabled)
    {
        if (enabled)
            ToggleTabOpenState(TabPanel is { ActiveSelf: true });
        else
            Raise(isHigh: true);
    }

    public void ToggleSeperatorLines(bool on, bool rightOn)
    {
        TabSeperationLine?.SetActive(on);
        TabSeperationLineRightEnd?.SetActive(rightOn);
    }

    public void SetHandler(UberTabHandler handler) => Handler = handler;

    public void SetAsDefault() => Handler?.SetDefaultTab(this);

    public override void SetButtonState(ButtonState state)
    {
        base.SetButtonState(state);
        var isDisabled = state == ButtonState.Disabled;
        ToggleTabEnabledState(!isDisabled);
        DisableStateImage?.SetActive(isDisabled);
        if (!isDisabled || TabImage == null)
            return;
        TabImage.Sprite = OpenStateTabImageSprite;
        TabImage.Colour = DisabledStateTabImageColour;
    }

    protected override void AddEvents() => OnButtonPressed += OnTabPressed;

    protected override void RemoveEvents() => OnButtonPressed -= OnTabPressed;

    private void Raise(bool isHigh)
    {
        if (TopRect is null)
            return;
        TopRect.OffsetMin = isHigh ? OpenOffsetMin : ClosedOffsetMin;
        TopRect.OffsetMax = isHigh ? OpenOffsetMax : ClosedOffsetMax;
    }

    private void PaintText(bool open)
    {
        if (PrimaryText == null || CurrentStyle is not { } style)
            return;
        PrimaryText.Colour = open ? OpenTextColour : style.PrimaryTextColour;
        PrimaryText.Outline = open ? OpenTextOutline : style.TextOutline;
    }
}
