/*
 * Stretches and squeezes a food's plate along two curves to show a bite. A bite sets the time back
 * to 0, and OnAnimate moves it on to 1 and writes the matching scale. The player's food restarts
 * through the OnGenerated event, the rival's through AnimateOpponentFood, which ignores the
 * threshold. FoodItem must be assigned and marked before enabling, as it decides whether to
 * subscribe.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Squashes a food when somebody bites.</summary>
public sealed class FoodItemAnimation : Component
{
    private const float c_startingTime = 0.5f;

    private static readonly Curve s_width = new(new(0, 1), new(0.25f, 1.1f), new(0.6f, 0.95f), new(1, 1));
    private static readonly Curve s_height = new(new(0, 1), new(0.25f, 0.88f), new(0.6f, 1.06f), new(1, 1));

    private float m_currentTime;
    private bool m_finishedAnimating;

    /// <summary>Squashes per second.</summary>
    public float AnimationSpeed { get; set; } = 5;

    /// <summary>How far a squash must have come before the next bite may start it anew.</summary>
    public float ReanimateTheshold { get; set; } = 0.5f;

    public SceneObject ScaleParent { get; set; } = null!;

    public FoodItemVisual FoodItem { get; set; } = null!;

    public float CurrentTime => m_currentTime;

    /// <summary>
    /// Stays true for the frame in which the time reaches 1, so that the final scale of 1 is still
    /// written; later frames are skipped until the next bite.
    /// </summary>
    public bool ShouldAnimate => !m_finishedAnimating || m_currentTime < 1;

    public bool IsOpponentFoodItem => FoodItem is { IsOpponentFood: true };

    public void AnimateOpponentFood() => m_currentTime = 0;

    protected override void OnEnable()
    {
        // Starts at the default threshold, so the first bite can restart the squash at once.
        m_currentTime = c_startingTime;
        if (!IsOpponentFoodItem)
            App.GameEventManager.OnGenerated += OnGenerated;
    }

    protected override void OnDisable() => App.GameEventManager.OnGenerated -= OnGenerated;

    protected override void OnAnimate()
    {
        // At the default speed of 5 a squash lasts 0.2 seconds.
        m_currentTime = Math.Min(m_currentTime + Stage.Time.Delta * AnimationSpeed, 1);
        if (!ShouldAnimate)
            return;
        ScaleParent.Transform.LocalScale = new Vector2(s_width.Evaluate(m_currentTime), s_height.Evaluate(m_currentTime));
        m_finishedAnimating = m_currentTime >= 1;
    }

    private void OnGenerated(BaseGenerator generator, bool isCrit, double multiplier, GenerateType generateType)
    {
        if (generator is ClickerBaseGenerator && generateType == GenerateType.Basic && m_currentTime >= ReanimateTheshold)
            m_currentTime = 0;
    }
}
