using System.Collections;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Celebrates that a feature has opened: its lock jumps off and its picture swells among rays and confetti.</summary>
public sealed class UnlockReveal : Component
{
    private const string c_sound = "rewards/unlock";
    private const float c_shakeSeconds = 0.3f;
    private const float c_growSeconds = 0.7f;
    private const float c_growth = 0.57f;
    private const float c_raysSize = 380;
    private const float c_lockSize = 84;

    private static readonly Colour s_rays = Colour.FromRgb(0xFFE7A0);

    private SceneObject? m_effects;

    /// <summary>The feature's picture.</summary>
    public Image? Icon { get; set; }

    public void Play()
    {
        if (IsActiveAndEnabled && m_effects == null)
            StartSequence(Reveal(Icon!));
    }

    protected override void OnDisable()
    {
        m_effects?.Destroy();
        m_effects = null;
    }

    private IEnumerator Reveal(Image icon)
    {
        var place = icon.Transform;
        var middle = new Vector2(c_raysSize / 2);
        m_effects = new SceneObject("Reveal", icon.Object.Parent);
        m_effects.Rect.Size = new Vector2(c_raysSize);
        m_effects.Transform.Position = place.Position;
        m_effects.SiblingIndex = icon.Object.SiblingIndex;
        var rays = Kit.Rays(m_effects, middle.X, middle.Y, c_raysSize, s_rays);
        rays.Colour = Colour.Clear;
        var padlock = Kit.Icon(icon.Object.Parent!, 0, 0, c_lockSize, "icon_lock");
        padlock.Object.SetParent(m_effects.Parent);
        padlock.Transform.Position = place.Position;

        yield return Stage.Motions.Play(this, c_shakeSeconds, way =>
            padlock.Transform.LocalRotation = 14 * MathF.Sin(way * MathF.PI * 6), Easing.Linear);

        AudioManager.PlayOneShot(c_sound);
        Kit.Confetti(m_effects, middle.X, middle.Y);
        var (start, size) = (padlock.Transform.LocalPosition, place.LocalScale);
        yield return Stage.Motions.Play(this, c_growSeconds, way =>
        {
            var swell = MathF.Sin(way * MathF.PI);
            place.LocalScale = size * (1 + c_growth * swell);
            rays.Colour = s_rays.WithAlpha(swell);
            padlock.Transform.LocalPosition = start + new Vector2(150 * way, 420 * way * (1 - way) + 60 * way);
            padlock.Transform.LocalRotation = -70 * way;
            padlock.Colour = Colour.White.WithAlpha(1 - way);
        }, Easing.Linear);

        place.LocalScale = size;
        padlock.Object.Destroy();
        // Until the last confetti has fallen.
        yield return Wait.Seconds(2);
        m_effects?.Destroy();
        m_effects = null;
    }
}
