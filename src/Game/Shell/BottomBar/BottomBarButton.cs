using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>A tab along the bottom edge. Open, it rises as a cream cell; the screen that it stands for opens its own panel.</summary>
public sealed class BottomBarButton : UberTab
{
    private const float c_riseSeconds = 0.18f;
    private const float c_openTop = 8;
    private const float c_rise = 24;
    private const float c_openIconScale = 1.125f;
    private const float c_openIconRise = 8;
    private const int c_openTextSize = 30;
    private const int c_closedTextSize = 28;

    /// <summary>A tab that was locked for less than this is only being set up, and opens without the reveal.</summary>
    private const float c_seenSeconds = 0.5f;

    private float m_shownSeconds;
    private Vector2 m_iconPlace;
    private Motion? m_motion;

    public BottomBarScreen? BottomBarScreen { get; set; }

    public BottomBarButtonType BottomBarButtonType { get; set; }

    public Image? Icon { get; set; }

    /// <summary>Plays when the tab is unlocked while it can be seen.</summary>
    public UnlockReveal? Reveal { get; set; }

    /// <summary>Keeps the name legible on the bar; an open tab has a pale ground.</summary>
    public MasterColourOutline? NameEdge { get; set; }

    public override void SetButtonState(ButtonState state)
    {
        var wasLocked = ButtonState == ButtonState.Disabled;
        base.SetButtonState(state);
        ShowNameEdge();
        if (wasLocked && state != ButtonState.Disabled && m_shownSeconds > c_seenSeconds)
        {
            Reveal?.Play();
            // Something may wait behind the tab already.
            BottomBarNotificationManager.Instance?.RefreshAll();
        }

        if (!wasLocked)
            m_shownSeconds = 0;
    }

    public override void ToggleTabOpenState(bool open)
    {
        var wasOpen = IsOpen();
        base.ToggleTabOpenState(open);
        ShowNameEdge();
        if (PrimaryText != null)
            PrimaryText.MaxSize = open ? c_openTextSize : c_closedTextSize;
        if (open != wasOpen && Icon != null)
            Move(open);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_shownSeconds += Stage.Time.Delta;
    }

    protected override void AddEvents() => OnButtonPressed += TellScreen;

    protected override void RemoveEvents() => OnButtonPressed -= TellScreen;

    private void TellScreen() => BottomBarScreen?.OnButtonPressed(this);

    private void ShowNameEdge()
    {
        if (NameEdge == null)
            return;
        NameEdge.Enabled = ButtonState != ButtonState.Disabled && !IsOpen();
        if (NameEdge.Enabled)
            NameEdge.UpdateColour();
    }

    private void Move(bool open)
    {
        if (m_motion is null)
            m_iconPlace = Icon!.Transform.LocalPosition;
        m_motion?.Stop();
        m_motion = Stage.Motions.Play(this, c_riseSeconds, way => Show(open ? way : 1 - way), Easing.OutBack);
    }

    private void Show(float height)
    {
        TabPanel!.Rect.SetTop(c_openTop + c_rise * (1 - height));
        Icon!.Transform.LocalPosition = m_iconPlace + new Vector2(0, c_openIconRise * height);
        Icon.Transform.ScaleTo(float.Lerp(1, c_openIconScale, height));
    }
}
