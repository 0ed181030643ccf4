using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>Makes room on a button for its text, a second line and a price, whichever of them it shows.</summary>
internal sealed class ButtonFace : Component
{
    private const float c_side = 18;

    /// <summary>The pale strip above and the lip below carry no text.</summary>
    private const float c_top = 8;
    private const float c_lip = 20;

    private GameText? m_label;
    private GameText? m_secondLine;
    private GameText? m_price;
    private bool m_hasSecondLine;
    private bool m_hasPrice;
    private bool m_isArranged;

    /// <summary>Room at the left that the texts leave to a picture.</summary>
    public float PictureRoom
    {
        get;
        set
        {
            field = value;
            OnAreaChanged();
        }
    }

    /// <summary>Room at the right that they leave to a mark.</summary>
    public float MarkRoom
    {
        get;
        set
        {
            field = value;
            OnAreaChanged();
        }
    }

    public void Hold(GameText label, GameText secondLine, GameText price)
    {
        (m_label, m_secondLine, m_price) = (label, secondLine, price);
        if (IsActiveAndEnabled)
            OnEnable();
    }

    protected override void OnEnable()
    {
        if (m_secondLine == null)
            return;
        m_secondLine.VerticesMarked += Arrange;
        m_isArranged = false;
        Arrange();
    }

    protected override void OnDisable()
    {
        if (m_secondLine != null)
            m_secondLine.VerticesMarked -= Arrange;
    }

    protected override void OnChildrenChanged() => Arrange();

    protected override void OnAreaChanged()
    {
        m_isArranged = false;
        Arrange();
    }

    private void Arrange()
    {
        if (!IsActiveAndEnabled || m_label == null || m_secondLine == null || m_price == null)
            return;
        var hasSecondLine = m_secondLine.Text.Length > 0;
        var hasPrice = m_price.Object.Parent!.ActiveSelf;
        var isAllPrice = hasPrice && m_label.Text.Length == 0;
        if (m_isArranged && hasSecondLine == m_hasSecondLine && hasPrice == m_hasPrice)
            return;
        (m_hasSecondLine, m_hasPrice, m_isArranged) = (hasSecondLine, hasPrice, true);

        var (width, height) = (Rect.Size.X - 2 * c_side, Rect.Size.Y);
        var plate = isAllPrice ? height - 42 : height * (hasSecondLine ? 0.32f : 0.38f);
        var bottom = height - (hasPrice ? 22 + plate : c_lip);
        m_price.Object.Parent.Rect.PlaceFromTop(c_side, bottom, width, plate);
        var text = bottom - c_top;
        var first = hasSecondLine ? text * 0.54f : text;
        // Beside a picture a long text would seem to lean against the edge.
        var room = width - MarkRoom - PictureRoom - (PictureRoom > 0 ? c_side : 0);
        m_label.Rect.PlaceFromTop(c_side + PictureRoom, c_top, room, first);
        m_secondLine.Rect.PlaceFromTop(c_side + PictureRoom, c_top + first, room, text - first);
    }
}
