using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>
/// Draws a cat with its clothes, both in the world and on screens. In the world the cat sits at its object's position; on a canvas it sits
/// on the lower edge of its rectangle and fills it.
/// </summary>
public sealed class CatDrawing : WorldVisual, IPosed
{
    private const float c_pixelsPerUnit = 100;

    private static readonly Material s_shadowMaterial = NewShadowMaterial();

    private static readonly Matrix3x2 s_flip = Matrix3x2.CreateScale(1, -1);

    private CatSkeleton m_skeleton = new();
    private CatSprites m_sprites = new();
    private List<WornItem> m_worn = [];
    private CatStyle? m_style;
    private float m_detail;
    private int m_eyes;
    private int m_mouth;
    private bool m_hasNewLook = true;
    private bool m_hasNewFace = true;
    private string? m_catSeen;
    private int m_look;
    private CatLook? m_askedAhead;
    private CatLook? m_drawnAhead;
    private (int Eyes, int Mouth) m_faceAhead;

    /// <summary>The look. Set it again after a change to its colours.</summary>
    public CatStyle? Style
    {
        get => m_style;
        set
        {
            m_style = value;
            MarkLookChanged();
        }
    }

    /// <summary>Shows nothing but the outline, filled with the colour: someone the player hasn't met.</summary>
    public bool IsShadow
    {
        get;
        set
        {
            field = value;
            Stage.MarkPictureChanged();
        }
    }

    /// <summary>For pictures too narrow for a tail.</summary>
    public bool HidesTail { get; set; }

    /// <summary>
    /// Has every new look drawn on other threads and shows the last one until it is done, so that no change makes the
    /// game wait.
    /// </summary>
    public bool DrawsAhead { get; set; }

    /// <summary>A new look is being drawn on other threads.</summary>
    internal bool IsDrawingAhead => m_askedAhead != m_drawnAhead;

    /// <summary>There is something to see, if only the last look.</summary>
    internal bool HasPicture { get; private set; }

    PoseLayout IPosed.Layout => CatSkeleton.s_layout;

    void IPosed.Show(Pose pose)
    {
        m_skeleton.Take(pose);
        var eyes = CatFace.Eyes(pose.Switch(CatFace.EyesSwitch), pose.Switch(CatFace.BlinkSwitch).Length > 0);
        var mouth = CatFace.Mouth(pose.Switch(CatFace.MouthSwitch));
        m_hasNewFace |= eyes != m_eyes || mouth != m_mouth;
        (m_eyes, m_mouth) = (eyes, mouth);
        Stage.MarkPictureChanged();
    }

    /// <summary>Where a point of the cat's sheet is in the world while it moves with the head.</summary>
    internal Vector2 PlaceOnHead(Vector2 point) =>
        Transform.LocalToWorld(Vector2.Transform(point, m_skeleton[CatPart.Head] * Placing()));

    /// <summary>Shows these clothes from now on, and no others.</summary>
    internal void Wear(IEnumerable<WornItem> items)
    {
        m_worn.Clear();
        m_worn.AddRange(items);
        MarkLookChanged();
    }

    /// <summary>Its pictures are ready: shows that look from now on.</summary>
    internal void Take(CatLook look)
    {
        m_drawnAhead = look;
        Stage.MarkPictureChanged();
    }

    /// <summary>The request to draw that look ahead was cancelled.</summary>
    internal void Forget(CatLook look)
    {
        if (m_askedAhead == look)
            m_askedAhead = m_drawnAhead;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // A reused object may still hold the picture of another cat.
        if (m_catSeen != m_style?.ID)
            ForgetPicture();
    }

    protected override void OnCloned()
    {
        m_skeleton = new CatSkeleton();
        m_worn = [.. m_worn];
        m_hasNewLook = true;
        m_askedAhead = m_drawnAhead = null;
        ForgetPicture();
    }

    protected override void Draw(DrawList list, Colour tint, Rect? clip)
    {
        if (m_style is null)
            return;
        var place = Placing() * Transform.ToWorld;
        Prepare(m_style, CatDetail.For(place * list.View, m_detail));
        tint *= Colour;
        var material = IsShadow ? s_shadowMaterial : null;
        if (Get<SoftMaskable>() is { IsActiveAndEnabled: true } maskable)
            material = maskable.ModifyMaterial(material ?? Material.Default);
        foreach (ref readonly var cut in m_sprites.Cuts)
        {
            if (cut.Sprite is not null && !(HidesTail && cut.Part == CatPart.Tail))
                list.Draw(cut.Sprite, cut.Area, s_flip * m_skeleton[cut.Part] * place, tint, material, clip);
        }
    }

    private static Material NewShadowMaterial()
    {
        var shader = Shader.Register(new Shader("Cat/Shadow")
        {
            ShadeCode = "vec4 shade(vec4 colour) { return colour * texture(mainTexture, v_uv0).a; }"
        });
        SoftMaskConfig.Instance.Support(shader);
        return new Material(shader);
    }

    private void Prepare(CatStyle style, float detail)
    {
        if (m_hasNewLook || detail != m_detail)
        {
            var look = new CatLook(m_look, detail);
            if ((DrawsAhead || Stage.Art.DrawsAhead) && m_drawnAhead != look)
            {
                DrawAhead(look, style);
                return;
            }
            m_sprites.Gather(Stage.Art, style, m_worn, detail);
            // The face may have changed since the request: show the requested one until the new one is drawn.
            if (m_drawnAhead == look)
                m_sprites.SetFace(Stage.Art, style, m_faceAhead.Eyes, m_faceAhead.Mouth, detail);
            m_hasNewFace = true;
        }
        if (m_hasNewFace)
            m_hasNewFace = !m_sprites.SetFace(Stage.Art, style, m_eyes, m_mouth, detail);
        m_detail = detail;
        m_hasNewLook = false;
        m_catSeen = style.ID;
        HasPicture = true;
    }

    private void ForgetPicture()
    {
        m_sprites = new CatSprites();
        HasPicture = false;
    }

    private void DrawAhead(CatLook look, CatStyle style)
    {
        if (m_askedAhead == look)
            return;
        m_askedAhead = look;
        m_faceAhead = (m_eyes, m_mouth);
        ArtRequest[] pictures = [.. CatSprites.Requests(style, m_worn, m_eyes, m_mouth, look.Detail)];
        if (Get<CatImage>() is { } image)
            image.Set(look with { Pictures = pictures });
        else
            _ = DrawAhead(look, pictures);
    }

    private async Task DrawAhead(CatLook look, ArtRequest[] pictures)
    {
        await Stage.Art.Prepare(pictures);
        if (!IsDestroyed && m_askedAhead == look)
            Take(look);
    }

    /// <summary>From the sheet that cats are drawn on to the object's own space.</summary>
    private Matrix3x2 Placing()
    {
        var toGround = Matrix3x2.CreateTranslation(-CatSkeleton.s_ground);
        if (Transform is not RectTransform rectangle)
            return toGround * Matrix3x2.CreateScale(1 / c_pixelsPerUnit, -1 / c_pixelsPerUnit);

        var area = rectangle.Rect;
        var scale = Math.Min(area.Width / CatSkeleton.s_sheet.X, area.Height / CatSkeleton.s_sheet.Y);
        var ground = new Vector2(area.Centre.X, area.Y + (CatSkeleton.s_sheet.Y - CatSkeleton.s_ground.Y) * scale);
        return toGround * Matrix3x2.CreateScale(scale, -scale) * Matrix3x2.CreateTranslation(ground);
    }

    private void MarkLookChanged()
    {
        m_hasNewLook = true;
        m_look++;
        Stage.MarkPictureChanged();
    }
}
