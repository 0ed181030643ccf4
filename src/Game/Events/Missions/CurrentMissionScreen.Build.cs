/*
 * Creates the chef's button and the speech bubble, and keeps the parts that the screen later
 * switches, fills or animates. `Build` has to run before any of them is used, since the fields are
 * null until then. The running and the done state are both built in full at the same place, and
 * `ShowState` shows one of them at a time. The bubble and the rays start hidden.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

// Builds the chef's button and the speech bubble.
public sealed partial class CurrentMissionScreen
{
    /// <summary>
    /// Sets the size of both the home area and the button; the chef's pictures are centred on half
    /// of it, 70.
    /// </summary>
    private const float c_buttonSize = 140;

    /// <summary>
    /// The button's own place. `AddEvents` hands the button to the side buttons, and `RemoveEvents`
    /// passes this area along when taking it back.
    /// </summary>
    private SceneObject m_home = null!;
    private UberButton m_iconButton = null!;
    private RaysArea m_rays = null!;
    private ParticleSystem m_confetti = null!;
    private ParticleSystem m_stars = null!;
    private SceneObject m_progressChef = null!;
    private SceneObject m_rewardChef = null!;
    private ImageSlicedFilled m_smallBar = null!;
    private UINotificationHandler m_notificationHandler = null!;
    private SceneObject m_popoutParent = null!;
    private SceneObject m_progressStateParent = null!;
    private SceneObject m_claimStateParent = null!;
    private GameText m_descriptionText = null!;
    private GameText m_progressionText = null!;
    private ImageSlicedFilled m_progressionSlider = null!;
    private GameText m_wishText = null!;
    private UberButton m_claimButton = null!;

    internal void Build(SceneObject canvas)
    {
        SceneName = SceneName.CurrentMission;
        IsPermanent = true;
        Canvases.Add(canvas.Get<Canvas>()!);
        canvas.Add<HidesBehindSheets>();
        m_home = Kit.Area(canvas, 16, 338, c_buttonSize, c_buttonSize, "Home");
        BuildChef();
        BuildPopout(canvas);
    }

    private void BuildChef()
    {
        const float Middle = c_buttonSize / 2;
        m_iconButton = Kit.PictureButton(m_home, 0, 0, c_buttonSize, c_buttonSize, "Mission");
        var look = m_iconButton.ScaleParent!;
        m_rays = Kit.Rays(look, Middle, Middle, 760);
        // Stays off until `Shine` fades it in.
        m_rays.Object.SetActive(false);
        Kit.Icon(look, Middle, Middle, c_buttonSize, "side_button");
        m_progressChef = Kit.Icon(look, Middle, Middle - 2, 146, "icon_chef").Object;
        // Lies exactly over the running chef, so the two must not be shown together.
        m_rewardChef = Kit.Fill(look, "Reward");
        // Runs from 70 - 125 = -55 to 195, so the glow reaches 55 beyond the button on each side.
        Kit.Glow(m_rewardChef, Middle - 125, Middle - 125, 250, 250, ColourManager.GetYellows(1));
        Kit.Icon(m_rewardChef, Middle, Middle - 2, 146, "icon_chef_reward");
        m_rewardChef.Add<Hopping>();
        m_smallBar = Kit.ProgressBar(look, 18, 115, 104, 30, "bar_small_fill");
        m_notificationHandler = Kit.Badges(m_iconButton);
        Kit.Explain(m_iconButton, "CurrentMissionTip");
    }

    private void BuildPopout(SceneObject canvas)
    {
        m_popoutParent = Kit.Area(canvas, 136, 316, 742, 196, "Popout");
        // The left middle is where the tail sits: it spans 53 to 143, with its centre at 98, half
        // of 196. The place is set again below so that it is worked out with the new pivot.
        m_popoutParent.Rect.Pivot = new(0, 0.5f);
        m_popoutParent.Rect.PlaceFromTop(136, 316, 742, 196);
        m_popoutParent.SetActive(false);
        m_popoutParent.Add<ScreenAnimation>().AnimationParent = m_popoutParent;
        var panel = Kit.Panel(m_popoutParent, 42, 0, 700, 196);
        // Added after the panel and 56 wide, while the panel starts at 42, so the two overlap by
        // 14 and leave no gap.
        Kit.Picture(m_popoutParent, 0, 53, 56, 90, "ui/mission_tail");

        m_confetti = Sprays.Add(m_popoutParent, "Confetti", Sprays.Shower(canvas.Stage.Art));
        m_confetti.Rect.PlaceFromTop(40, 90, 0, 0);
        // Behind the text of the bubble.
        m_confetti.Object.SiblingIndex = 0;
        m_stars = Sprays.Add(m_popoutParent, "Stars", Sprays.StarsAround(canvas.Stage.Art, new(700, 196)));
        // The middle of the panel: 42 + 700 / 2 = 392 across and 196 / 2 = 98 down.
        m_stars.Rect.PlaceFromTop(392, 98, 0, 0);

        m_progressStateParent = Kit.Fill(panel, "Running");
        m_descriptionText = Kit.Line(m_progressStateParent, 44, 76, 610, TextLook.Bold(TextLook.Number));
        m_progressionSlider = Kit.ProgressBar(m_progressStateParent, 44, 102, 612, 62, "progress_fill_green");
        // Hangs on the parent of the fill, not on the fill itself, whose amount changes with the
        // progress.
        m_progressionText = Kit.Label(
            m_progressionSlider.Object.Parent!, 12, 0, 588, 58, TextLook.White(38, KitColours.OnBar));

        m_claimStateParent = Kit.Fill(panel, "Done");
        Kit.Line(m_claimStateParent, 44, 86, 300, TextLook.Bold(48), "Completed");
        // Repeats the mission's description next to the claim button, since the running state with
        // its own text is hidden by then.
        m_wishText = Kit.Line(m_claimStateParent, 44, 138, 290, TextLook.Bold(32).Soft);
        m_claimButton = Kit.Button(m_claimStateParent, 372, 24, 290, 146, "Claim", ButtonState.CTA);
    }
}
