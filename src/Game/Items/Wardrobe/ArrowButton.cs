using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Items;

/// <summary>A round arrow to what comes before or after. It leans that way while the mouse is on it.</summary>
internal sealed class ArrowButton : Component, IPointerEnterHandler, IPointerExitHandler
{
    private const float c_size = 108;
    private const float c_lean = 6;
    private const float c_seconds = 0.1f;

    private SceneObject m_picture = null!;
    private float m_way;

    /// <summary>Adds an arrow that is mirrored in right-to-left languages.</summary>
    public static UberButton Add(SceneObject parent, float centreX, float centreY, bool isForward, float size = c_size)
    {
        var button = Kit.PictureButton(
            parent, centreX - size / 2, centreY - size / 2, size, size, isForward ? "Next" : "Previous");
        var arrow = button.Object.Add<ArrowButton>();
        arrow.m_picture = Kit.Fill(button.ScaleParent!, "Arrow");
        arrow.m_picture.Add<Image>().Sprite = Kit.SpriteFor("ui/arrow_button", size, size);
        arrow.m_way = isForward ? 1 : -1;
        if (isForward)
            arrow.m_picture.Transform.LocalScale = new System.Numerics.Vector2(-1, 1);
        return button;
    }

    public void OnPointerEnter(PointerEvent pointer) => Lean(m_way * c_lean);

    public void OnPointerExit(PointerEvent pointer) => Lean(0);

    protected override void OnDisable() => Show(0);

    private void Lean(float target)
    {
        var start = m_picture.Rect.AnchoredPosition.X;
        Stage.Motions.Play(m_picture, c_seconds, share => Show(float.Lerp(start, target, share)));
    }

    private void Show(float x) => m_picture.Rect.AnchoredPosition = new System.Numerics.Vector2(x, 0);
}
