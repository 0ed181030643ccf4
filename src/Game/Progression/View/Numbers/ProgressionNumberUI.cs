using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>How much a bite was worth, rising from the plate.</summary>
public sealed class ProgressionNumberUI : PoolableObject
{
    private float m_lifeTime;
    private float m_currentLifeTime;

    public GameText NumberText { get; set; } = null!;

    /// <summary>Width of the text at normal scale.</summary>
    public float Width { get; private set; }

    public void Initialize(string text, float lifeTime, bool isCrit, GenerateType generateType, int fontSize)
    {
        var colour = isCrit
            ? ColourManager.GetYellows(2)
            : generateType == GenerateType.Skill ? ColourManager.GetBlues(1) : ColourManager.GetPinks(2);
        NumberText.FontSize = fontSize;
        NumberText.Colour = colour;
        NumberText.Text = RichTextIconFormatter.FormatFoodIcon($" {text}", withOutline: true, colour);
        Width = NumberText.PreferredWidth;
        m_currentLifeTime = 0;
        m_lifeTime = lifeTime;
    }

    /// <summary>Adds to the number's age and returns it as a share of its lifetime.</summary>
    public float UpdateLifeTime(float time)
    {
        m_currentLifeTime = Math.Clamp(m_currentLifeTime + time, 0, m_lifeTime);
        return m_currentLifeTime / m_lifeTime;
    }

    public bool IsLifeTimeUp() => m_lifeTime <= m_currentLifeTime;

    public void SetTextAlpha(float alpha) => Get<CanvasGroup>()!.Alpha = alpha;

    public override void ResetReadyForReuse()
    {
        NumberText.Text = "";
        Transform.LocalScale = Vector2.One;
        Object.SetActive(false);
    }
}
