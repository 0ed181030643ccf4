using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>A filling that grows with its round ends.</summary>
public sealed class ProgressBar : Component
{
    private float m_fillAmount = 1;

    /// <summary>From 0 to 1.</summary>
    public float FillAmount
    {
        get => m_fillAmount;
        set
        {
            value = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0;
            if (m_fillAmount == value)
                return;
            m_fillAmount = value;
            Arrange();
        }
    }

    /// <summary>The filling itself, for another colour or sprite.</summary>
    public Image Image => Get<Image>()!;

    protected override void OnEnable() => Arrange();

    private void Arrange()
    {
        var track = Object.Parent!.Rect.Size;
        var inset = Rect.OffsetMin.Y;
        var room = track.X - 2 * inset;
        // Less than a dot is too little to be seen as a filling.
        var least = track.Y - 2 * inset;
        var width = m_fillAmount <= 0 ? 0 : least + (room - least) * m_fillAmount;
        Rect.AnchorMax = Rect.AnchorMax with { X = 0 };
        Rect.OffsetMin = Rect.OffsetMin with { X = inset };
        Rect.OffsetMax = Rect.OffsetMax with { X = inset + width };
        Image.Enabled = width > 0;
    }
}
