using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A label: marked-up text with inline images, wrapped, fitted, and right to left where the language is.</summary>
public class SmartText : Graphic, ILayoutElement
{
    private static readonly List<Texture> s_textures = [];

    private FontData m_fontData = new();
    private string m_text = "";
    private BidiSetting m_bidiSetting;
    private InlineImageSet? m_imageSet;
    private SmartTextGenerator? m_generator;
    private SmartTextGenerator? m_layoutGenerator;

    /// <summary>The textures of the images shown; each is drawn as a submesh behind that of the letters.</summary>
    private List<Texture> m_inlineTextures = [];

    /// <summary>The font texture that the current mesh was made for.</summary>
    private Texture? m_drawnTexture;

    /// <summary>The version of the theme's colours that the current mesh was made with.</summary>
    private int m_drawnColours;

    // Cached delegates, as labels are enabled and disabled all the time.
    private Action<IFont>? m_fontTextureChanged;
    private Action? m_colourSetChanged;
    private bool m_isPopulating;
    private bool m_fontChanged;

    /// <summary>The direction of labels whose setting is <see cref="BidiSetting.UseGlobalFlag"/>.</summary>
    [field: ThreadStatic]
    public static BidiMode GlobalBidiMode { get; set; }

    public virtual string Text
    {
        get => m_text;
        set
        {
            value ??= "";
            if (m_text == value)
                return;
            m_text = value;
            MarkVerticesDirty();
            if (value.Length > 0)
                MarkLayoutDirty();
        }
    }

    /// <summary>All font settings at once.</summary>
    public FontData FontData
    {
        get => m_fontData;
        set
        {
            if (m_fontData == value)
                return;
            if (IsActiveAndEnabled && value.Font != m_fontData.Font)
            {
                Unfollow(m_fontData.Font);
                Follow(value.Font);
            }

            m_fontData = value;
            MarkAllDirty();
        }
    }

    public IFont? Font
    {
        get => m_fontData.Font;
        set => FontData = m_fontData with { Font = value };
    }

    /// <summary>The pictures that the text can show by name.</summary>
    public InlineImageSet? ImageSet
    {
        get => m_imageSet;
        set
        {
            if (SetPropertyUtility.SetClass(ref m_imageSet, value))
                MarkAllDirty();
        }
    }

    public BidiSetting BidiSetting
    {
        get => m_bidiSetting;
        set => Set(ref m_bidiSetting, value);
    }

    /// <summary>The same setting by its older names.</summary>
    public RightToLeftMode RtlMode
    {
        get => (RightToLeftMode)m_bidiSetting;
        set => BidiSetting = (BidiSetting)value;
    }

    public int FontSize
    {
        get => m_fontData.FontSize;
        set => Set(ref m_fontData.FontSize, value);
    }

    public FontStyle FontStyle
    {
        get => m_fontData.FontStyle;
        set => Set(ref m_fontData.FontStyle, value);
    }

    public bool BestFit
    {
        get => m_fontData.BestFit;
        set => Set(ref m_fontData.BestFit, value);
    }

    public int MinSize
    {
        get => m_fontData.MinSize;
        set => Set(ref m_fontData.MinSize, value);
    }

    public int MaxSize
    {
        get => m_fontData.MaxSize;
        set => Set(ref m_fontData.MaxSize, value);
    }

    public Alignment Alignment
    {
        get => m_fontData.Alignment;
        set => Set(ref m_fontData.Alignment, value);
    }

    public bool AlignByGeometry
    {
        get => m_fontData.AlignByGeometry;
        set => Set(ref m_fontData.AlignByGeometry, value);
    }

    public bool RichText
    {
        get => m_fontData.RichText;
        set => Set(ref m_fontData.RichText, value);
    }

    public HorizontalWrapMode HorizontalOverflow
    {
        get => m_fontData.HorizontalOverflow;
        set => Set(ref m_fontData.HorizontalOverflow, value);
    }

    public VerticalWrapMode VerticalOverflow
    {
        get => m_fontData.VerticalOverflow;
        set => Set(ref m_fontData.VerticalOverflow, value);
    }

    public float LineSpacing
    {
        get => m_fontData.LineSpacing;
        set => Set(ref m_fontData.LineSpacing, value);
    }

    public float CharacterSpacing
    {
        get => m_fontData.CharacterSpacing;
        set => Set(ref m_fontData.CharacterSpacing, value);
    }

    /// <summary>The colour of a dark edge around the letters, if they are to have one.</summary>
    public Colour? Outline
    {
        get => m_fontData.Outline;
        set => Set(ref m_fontData.Outline, value);
    }

    public override Texture? MainTexture => Font?.Texture;

    /// <summary>What was laid out for the last picture.</summary>
    public SmartTextGenerator Generator => m_generator ??= new SmartTextGenerator(m_text.Length > 0 ? m_text.Length : 64);

    public float MinWidth => 0;

    public float PreferredWidth => MathF.Ceiling(
        LayoutGenerator.GetPreferredWidth(m_text, GetGenerationSettings(Vector2.Zero), m_imageSet));

    public float FlexibleWidth => -1;

    public float MinHeight => 0;

    // Slightly more than needed, so that rounding never drops the last line.
    public float PreferredHeight => 0.00001f + LayoutGenerator.GetPreferredHeight(
        m_text, GetGenerationSettings(Rect.Size with { Y = 0 }), m_imageSet);

    public float FlexibleHeight => -1;

    public int LayoutPriority => 0;

    private static int ThemeVersion => MasterColourList.Instance?.Version ?? 0;

    // A separate generator for measuring, which keeps the cached layout of the drawn text.
    private SmartTextGenerator LayoutGenerator => m_layoutGenerator ??= new SmartTextGenerator();

    public void CalculateLayoutInputHorizontal()
    {
    }

    public void CalculateLayoutInputVertical()
    {
    }

    /// <summary>What the generators are asked to lay out in a given room.</summary>
    public SmartTextGenerationSettings GetGenerationSettings(Vector2 extents) => new()
    {
        Font = m_fontData.Font,
        FontSize = m_fontData.FontSize,
        FontStyle = m_fontData.FontStyle,
        Colour = Colour,
        OutlineColour = m_fontData.Outline,
        RichText = m_fontData.RichText,
        BidiMode = m_bidiSetting switch
        {
            BidiSetting.UseGlobalFlag => GlobalBidiMode,
            BidiSetting.DetectFromText => BidiMode.DetectFromText,
            BidiSetting.LeftToRight => BidiMode.LeftToRight,
            BidiSetting.RightToLeft => BidiMode.RightToLeft,
            _ => BidiMode.Off
        },
        GenerationExtents = extents,
        Pivot = Rect.Pivot,
        Alignment = m_fontData.Alignment,
        AlignByGeometry = m_fontData.AlignByGeometry,
        HorizontalOverflow = m_fontData.HorizontalOverflow,
        VerticalOverflow = m_fontData.VerticalOverflow,
        LineSpacing = m_fontData.LineSpacing,
        CharacterSpacing = m_fontData.CharacterSpacing,
        ResizeTextForBestFit = m_fontData.BestFit,
        ResizeTextMinSize = m_fontData.MinSize,
        ResizeTextMaxSize = m_fontData.MaxSize
    };

    protected override void OnEnable()
    {
        base.OnEnable();
        Generator.Invalidate();
        // While it was disabled, the label missed changes of the font texture and of the theme's colours.
        var hasOldColours = m_drawnColours != ThemeVersion && m_text.Contains("<c", StringComparison.OrdinalIgnoreCase);
        if (m_drawnTexture != Font?.Texture || hasOldColours)
            MarkVerticesDirty();
        Follow(m_fontData.Font);
        if (MasterColourList.Instance is { } colours)
            colours.OverrideSetChanged += m_colourSetChanged ??= ColourSetChanged;
    }

    protected override void OnDisable()
    {
        Unfollow(m_fontData.Font);
        if (MasterColourList.Instance is { } colours)
            colours.OverrideSetChanged -= m_colourSetChanged;
        base.OnDisable();
    }

    protected override void OnCloned()
    {
        base.OnCloned();
        m_generator = m_layoutGenerator = null;
        m_inlineTextures = [];
        (m_fontTextureChanged, m_colourSetChanged) = (null, null);
    }

    protected override void FillMesh(Mesh mesh)
    {
        if (m_fontData.Font is null)
            return;

        Populate();
        mesh.Clear(1 + m_inlineTextures.Count);
        mesh.AddQuads(Generator.OutlineVerts.Used);
        mesh.AddQuads(Generator.Verts.Used);
        for (var i = 0; i < Generator.Images.Count; i++)
            AddImage(mesh, Generator.Images[i]);

        var offset = RoundingOffset();
        if (offset == Vector2.Zero)
            return;
        foreach (ref var vertex in mesh.Vertices)
            vertex.Position += offset;
    }

    protected override void UpdateMaterial()
    {
        var material = MaterialForRendering;
        Renderer.SetMaterialCount(1 + m_inlineTextures.Count);
        Renderer.SetMaterial(material, MainTexture);
        for (var i = 0; i < m_inlineTextures.Count; i++)
            Renderer.SetMaterial(material, m_inlineTextures[i], i + 1);
    }

    private void Populate()
    {
        var settings = GetGenerationSettings(Rect.Size);
        m_isPopulating = true;
        m_fontChanged = false;
        Generator.Populate(m_text, settings, m_imageSet);
        if (m_fontChanged)
        {
            // The font texture was full and was rebuilt during layout, which invalidates earlier letters. The new
            // one has room for them all.
            Generator.Invalidate();
            Generator.Populate(m_text, settings, m_imageSet);
        }

        m_isPopulating = false;
        (m_drawnTexture, m_drawnColours) = (Font!.Texture, ThemeVersion);
        if (CollectInlineTextures() || m_fontChanged)
            UpdateMaterial();
    }

    /// <summary>Returns whether the images come from other textures than before.</summary>
    private bool CollectInlineTextures()
    {
        s_textures.Clear();
        for (var i = 0; i < Generator.Images.Count; i++)
        {
            var texture = Generator.Images[i].Image.Texture;
            if (!s_textures.Contains(texture))
                s_textures.Add(texture);
        }

        if (s_textures.SequenceEqual(m_inlineTextures))
            return false;
        m_inlineTextures.Clear();
        m_inlineTextures.AddRange(s_textures);
        return true;
    }

    private void AddImage(Mesh mesh, in ImageRect image)
    {
        var sprite = image.Image;
        var first = mesh.VertexCount;
        mesh.AddQuad(sprite.DrawnPart(image.Place), sprite.OuterUv, image.Colour, m_inlineTextures.IndexOf(sprite.Texture) + 1);
        foreach (ref var vertex in mesh.Vertices[first..])
            vertex.Uv1.X = image.CharIndex;
    }

    /// <summary>The offset that moves the corner to which the text is aligned to the nearest whole pixel.</summary>
    private Vector2 RoundingOffset()
    {
        if (Canvas is not { SnapsToPixels: true } canvas)
            return Vector2.Zero;
        var area = Rect.Rect;
        var pivot = m_fontData.Alignment.Pivot();
        var corner = new Vector2(pivot.X == 1 ? area.XMax : area.X, pivot.Y == 0 ? area.Y : area.YMax);
        return canvas.Snap(corner, Transform) - corner;
    }

    private void FontTextureChanged(IFont font)
    {
        if (m_isPopulating)
        {
            m_fontChanged = true;
            return;
        }

        Generator.Invalidate();
        MarkVerticesDirty();
        MarkMaterialDirty();
    }

    private void ColourSetChanged()
    {
        Generator.Invalidate();
        MarkVerticesDirty();
    }

    private void Follow(IFont? font)
    {
        if (font is not null)
            font.TextureRebuilt += m_fontTextureChanged ??= FontTextureChanged;
    }

    private void Unfollow(IFont? font)
    {
        if (font is not null)
            font.TextureRebuilt -= m_fontTextureChanged;
    }

    private void Set<T>(ref T field, T value)
    {
        if (!SetPropertyUtility.SetStruct(ref field, value))
            return;
        MarkVerticesDirty();
        MarkLayoutDirty();
    }
}
