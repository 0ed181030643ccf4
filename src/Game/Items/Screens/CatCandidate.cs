using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Items;

/// <summary>One of the two cats that a new player can choose, with its button.</summary>
public sealed class CatCandidate : Component
{
    private const float c_hopSeconds = 0.5f;
    private const float c_hopHeight = 260;

    private Vector2 m_place;

    public CatVisualSetup? Cat { get; set; }

    public CatAnimator? Animator { get; set; }

    public UberButton? Button { get; set; }

    public ParticleSystem? Hearts { get; set; }

    /// <summary>Horizontal offset from its place to where it waits outside the screen.</summary>
    public float Offstage { get; set; }

    public void Cheer()
    {
        Animator?.TriggerCheer();
        Hearts?.Object.SetActive(true);
    }

    public void HopIn()
    {
        // Neighbours must not breathe in step.
        Animator?.Animator?.Seek(Stage.Random.NextSingle() * CatMovements.Clips.Get(CatClips.Idle).Length);
        Stage.Motions.Play(Object, c_hopSeconds, Hop, Easing.Linear).Then(() => Squash.Play(Object));
    }

    protected override void OnEnable()
    {
        m_place = Transform.LocalPosition;
        Hop(0);
    }

    private void Hop(float way) => Transform.LocalPosition =
        m_place + new Vector2(Offstage * (1 - way), c_hopHeight * MathF.Sin(way * MathF.PI));
}
