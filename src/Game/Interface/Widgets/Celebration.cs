using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>
/// A dark screen that presents something won among rays and confetti, each time it is shown. Its button comes a moment
/// later, so that nobody presses it by mistake.
/// </summary>
public sealed class Celebration : Component
{
    private const float c_landSeconds = 0.32f;
    private const float c_secondsToButton = 0.5f;

    private static readonly Colour s_sentence = Colour.Html("#FFE3B0");
    private static readonly Colour s_rays = s_sentence with { A = 0.4f };

    private ParticleSystem m_confetti = null!;

    /// <summary>The parent for what is celebrated, 640 high, in the middle of the light.</summary>
    public SceneObject Subject { get; private set; } = null!;

    public GameText Header { get; private set; } = null!;

    public GameText Stars { get; private set; } = null!;

    public GameText Name { get; private set; } = null!;

    public GameText Sentence { get; private set; } = null!;

    public UberButton Button { get; private set; } = null!;

    /// <summary>Heard when the subject lands.</summary>
    public string Sound { get; set; } = "rewards/milestone";

    /// <summary>Creates a celebration that is inactive until its popup opens.</summary>
    public static Celebration Create(SceneObject canvas, string header = "", string button = "Claim")
    {
        var root = Kit.Fill(canvas, "Celebration");
        root.SetActive(false);
        var celebration = root.Add<Celebration>();
        celebration.Build(root, header, button);
        return celebration;
    }

    protected override void OnEnable() => StartSequence(Land());

    protected override void OnDisable() => StopSequences();

    private IEnumerator Land()
    {
        Button.Object.SetActive(false);
        m_confetti.Object.SetActive(false);
        m_confetti.Object.SetActive(true);
        AudioManager.PlayOneShot(Sound);
        yield return Stage.Motions.Play(Subject, c_landSeconds, way => Subject.Transform.ScaleTo(
            new Vector2(float.Lerp(0.6f, 1, way), float.Lerp(0.45f, 1, way))), Easing.OutBack);
        yield return Wait.Seconds(c_secondsToButton - c_landSeconds);
        Button.Object.SetActive(true);
        Button.SetButtonState(ButtonState.CTA);
    }

    private void Build(SceneObject root, string header, string button)
    {
        Kit.Veil(root, 0.88f);
        var animation = root.Add<ScreenAnimation>();
        animation.Fade = root.Add<CanvasGroup>();
        Kit.Rays(root, 540, 760, 1380, s_rays).Get<RaysRotator>()!.SetSpeed(6);
        Kit.Glow(root, 90, 310, 900, 900);
        m_confetti = Sprays.Add(root, "Confetti", Sprays.Shower(root.Stage.Art));
        m_confetti.Rect.PlaceFromTop(540, 780, 0, 0);
        Subject = Kit.Area(root, 90, 480, 900, 640, "Subject");
        Header = Kit.Header(root, 190, 196, 700, 132, header);
        Stars = Kit.Label(root, 140, 1160, 800, 92, TextLook.Bold(76));
        Name = Kit.CentredLine(root, 540, 1316, 960, TextLook.White(TextLook.Title, KitColours.OnBar));
        Sentence = Kit.CentredLine(root, 540, 1398, 900, TextLook.Bold(TextLook.Number) with { Colour = s_sentence });
        Button = Kit.Button(root, 300, 1500, 480, 128, button, ButtonState.CTA);
    }
}
