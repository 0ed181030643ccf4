using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Services;

namespace CrumbClub.Game.Events;

/// <summary>The bowl that falls in, shakes harder and harder and bursts open.</summary>
internal sealed class GachaBowl : Component
{
    /// <summary>From the fall to the burst.</summary>
    public const float Seconds = 1.75f;

    private const float c_fallSeconds = 0.3f;
    private const float c_fall = 1200;
    private const float c_degrees = 9;
    private const float c_growth = 0.08f;
    private const float c_hop = 34;
    private const float c_flashSeconds = 0.16f;
    private const float c_leaveSeconds = 0.3f;

    /// <summary>Swings a second, at first and at last.</summary>
    private static readonly (float First, float Last) s_swings = (2.5f, 8);

    private readonly List<Image> m_shakes = [];
    private Image m_bowl = null!;
    private Image m_shadow = null!;
    private Image m_flash = null!;
    private ParticleSystem m_confetti = null!;
    private ParticleSystem m_sparks = null!;
    private Motion? m_leaving;
    private string m_kind = "";
    private bool m_hasLanded;

    public static GachaBowl Create(SceneObject parent)
    {
        var bowl = Kit.Fill(parent, "Bowl").Add<GachaBowl>();
        Kit.KeepFacing(bowl.Object);
        bowl.m_shadow = Kit.Picture(bowl.Object, 290, 1052, 500, 120, "fx/dot");
        (bowl.m_shadow.PreservesAspect, bowl.m_shadow.Colour) = (false, Colour.Html("#3A1028") with { A = 0.4f });
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var shake = Kit.Picture(bowl.Object, 540 + side * 385 - 60, 700, 120, 260, "fx/shake");
            shake.Transform.LocalScale = new Vector2(side, 1);
            bowl.m_shakes.Add(shake);
        }
        bowl.m_bowl = Kit.Icon(bowl.Object, 540, 840, 560, "capsule_basic");
        bowl.m_confetti = Sprays.Add(bowl.Object, "Confetti", Sprays.Shower(parent.Stage.Art));
        bowl.m_confetti.Rect.PlaceFromTop(540, 760, 0, 0);
        bowl.m_sparks = Sprays.Add(bowl.Object, "Sparks", Sprays.Stars(parent.Stage.Art));
        bowl.m_sparks.Rect.PlaceFromTop(540, 760, 0, 0);
        bowl.m_flash = Kit.Fill(parent, "Flash").Add<Image>();
        bowl.m_flash.IsRaycastTarget = false;
        bowl.m_flash.Object.SetActive(false);
        return bowl;
    }

    /// <summary>Puts a closed bowl above the picture, of the kind that suits its prize.</summary>
    public void Prepare(double stars, bool isPartyPrize)
    {
        m_kind = isPartyPrize || stars >= 3 ? "rainbow" : stars >= 2 ? "gold" : stars >= 1 ? "silver" : "basic";
        m_leaving?.Stop();
        m_hasLanded = false;
        m_bowl.Sprite = Kit.SpriteFor($"ui/capsule_{m_kind}", 560, 560);
        m_bowl.Colour = Colour.White;
        m_confetti.Object.SetActive(false);
        m_sparks.Object.SetActive(false);
        Shake(0);
    }

    /// <summary>Shows the closed bowl so many seconds after it was let fall.</summary>
    public void Shake(float seconds)
    {
        var place = m_bowl.Transform;
        var fall = Math.Clamp(seconds / c_fallSeconds, 0, 1);
        var since = Math.Max(0, seconds - c_fallSeconds);
        if (fall >= 1 && !m_hasLanded)
        {
            m_hasLanded = true;
            AudioManager.PlayOneShot("food/served");
        }

        // It lands flat and springs back.
        var squash = fall < 1 ? -0.08f : 0.2f * MathF.Exp(-since * 14) * MathF.Cos(since * 30);
        var wild = Math.Clamp(since / (Seconds - c_fallSeconds), 0, 1);
        var swing = MathF.Sin(MathF.Tau * since * float.Lerp(s_swings.First, (s_swings.First + s_swings.Last) / 2, wild));
        var size = 1 + c_growth * wild;
        place.LocalScale = new Vector2(size * (1 + squash), size * (1 - squash));
        place.LocalRotation = swing * c_degrees * (0.25f + 0.75f * wild) * Math.Min(1, since * 5);
        m_bowl.Rect.AnchoredPosition =
            new Vector2(540, -840 + c_fall * (1 - Easing.InQuad(fall)) + MathF.Abs(swing) * c_hop * wild);
        m_shadow.Transform.ScaleTo(0.4f + 0.6f * fall);
        m_shakes.ForEach(shake => shake.Colour = Colour.White.WithAlpha(0.85f * wild * MathF.Abs(swing)));
    }

    /// <summary>The lid flies off.</summary>
    public void Burst()
    {
        m_bowl.Sprite = Kit.SpriteFor($"ui/capsule_{m_kind}_open", 640, 640);
        m_bowl.Transform.LocalRotation = 0;
        m_bowl.Rect.AnchoredPosition = new Vector2(540, -860);
        m_shadow.Transform.ScaleTo(1);
        m_shakes.ForEach(static shake => shake.Colour = Colour.White.WithAlpha(0));
        m_confetti.Object.SetActive(true);
        m_sparks.Object.SetActive(true);
        m_flash.Object.SetActive(true);
        Stage.Motions.Play(m_flash, c_flashSeconds, way => m_flash.Colour = Colour.White.WithAlpha(0.85f * (1 - way)))
            .Then(() => m_flash.Object.SetActive(false));
        Stage.Motions.Play(m_bowl, 0.12f, way => m_bowl.Transform.LocalScale =
            new Vector2(float.Lerp(1.3f, 1.14f, way), float.Lerp(0.86f, 1.14f, way)));
    }

    /// <summary>Shrinks and fades out, to make room for the prize.</summary>
    public void Leave() => m_leaving = Stage.Motions.Play(m_bowl, c_leaveSeconds, way =>
    {
        m_bowl.Transform.ScaleTo(1.14f * (1 - way));
        m_bowl.Colour = Colour.White.WithAlpha(1 - way);
        m_shadow.Transform.ScaleTo(1 - way);
    }, Easing.InQuad);
}
