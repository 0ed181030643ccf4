/*
 * Draws a sticker as layers on a tilted sheet: a backing for each rarity, the empty place, the
 * picture, a foil with a moving shine, the edge and the glints. Create builds the layers once and
 * leaves the place empty; Show then switches them by level. The button works only with both a
 * shown sticker and a listener, so RefreshButton runs whenever either may have changed. While
 * enabled, the sticker follows phone rotation, which moves the shine and the gleam of the edge.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>A sticker, or its empty place. Its edge gleams when it is tilted, and better ones shine all over.</summary>
public sealed class StickerUI : Component
{
    /// <summary>
    /// Size at scale 1. Create and Build multiply by the scale, so 0.5 gives a sticker of 112 by
    /// 136.
    /// </summary>
    public const float Width = 224;
    public const float Height = 272;

    private const float c_pictureSize = 178;
    private const float c_shineWidth = 76;
    /// <summary>
    /// The level from which the glints show; it is the index of "sticker_gold" in s_rarities.
    /// </summary>
    private const int c_golden = 2;
    /// <summary>
    /// Where the edge gleams after Show, until a phone rotation is reported.
    /// </summary>
    private const float c_edgeAtRest = 0.3f;

    /// <summary>
    /// By level, the last one serving all higher levels. s_edges is read with the same index, so
    /// both need the same length.
    /// </summary>
    private static readonly string[] s_rarities = ["sticker_basic", "sticker_silver", "sticker_gold", "sticker_rainbow"];

    /// <summary>What the edge of each rarity gleams in.</summary>
    private static readonly Colour[] s_edges =
        [Colour.White with { A = 0.45f }, Colour.Html("#E8F4FF"), Colour.Html("#FFF3B0"), Colour.Html("#FFE6FA")];

    /// <summary>
    /// In the order of s_rarities, since Show picks one by index.
    /// </summary>
    private readonly List<SceneObject> m_backings = [];
    private SceneObject m_unowned = null!;
    private Image m_picture = null!;
    private SceneObject m_foil = null!;
    private SceneObject m_glints = null!;
    private Image m_shine = null!;
    private RimLight m_edge = null!;
    private UberButton m_button = null!;
    private Action<StickerUI>? m_pressed;
    private bool m_isShown;

    /// <summary>Without a listener, and without a sticker, it can't be pressed.</summary>
    public event Action<StickerUI>? OnStickerPressed
    {
        add
        {
            // The first listener can make the button pressable, and the loss of the last one turns
            // it off.
            m_pressed += value;
            RefreshButton();
        }
        remove
        {
            m_pressed -= value;
            RefreshButton();
        }
    }

    public string ID { get; private set; } = "";

    /// <summary>
    /// Show leaves this unchanged when it gets -1, so it has a meaning only while a sticker is
    /// shown.
    /// </summary>
    public int Level { get; private set; }

    /// <summary>
    /// Asks the player's collection and not the display: a sticker can be shown at a level without
    /// being owned, as in the rows of StickerInfoPopup.
    /// </summary>
    public bool IsOwned => LimitedTimeEventsManager.Instance?.LimitedTimeEventStickerManager.TryGetSticker(ID) is not null;

    /// <summary>A sticker centred on a point, in any size.</summary>
    public static StickerUI Create(SceneObject parent, float centreX, float centreY, float scale, float degrees = 0)
    {
        var (width, height) = (Width * scale, Height * scale);
        var button = Kit.PictureButton(parent, centreX - width / 2, centreY - height / 2, width, height, "Sticker");
        Kit.KeepFacing(button.Object);
        var sticker = button.Object.Add<StickerUI>();
        sticker.m_button = button;
        var sheet = Kit.Area(button.ScaleParent!, 0, 0, width, height, "Sheet");
        // Tilts the sheet alone, not the button that holds it.
        sheet.Transform.LocalRotation = degrees;
        sticker.Build(sheet, scale);
        return sticker;
    }

    /// <summary>Shows the sticker at a level; -1 is its empty place.</summary>
    public void Show(string id, int level)
    {
        ID = id;
        m_isShown = level >= 0;
        // Comes before the early return, so that an empty place loses its button too.
        RefreshButton();
        if (level < 0)
        {
            SetAsUnowned();
            return;
        }

        Level = level;
        var rarity = Math.Min(level, s_rarities.Length - 1);
        for (var i = 0; i < m_backings.Count; i++)
            m_backings[i].SetActive(i == rarity);
        m_unowned.SetActive(false);
        var picture = VisualDatabasesManager.Instance?.GetStickerByID(id);
        // Without a picture for this ID the image is hidden; otherwise the picture of the sticker
        // shown before would remain.
        m_picture.Object.SetActive(picture is not null);
        if (picture is not null)
        {
            // The sprite is requested at the size at which it is drawn, and by a name without its
            // file extension, as elsewhere here.
            var size = m_picture.Rect.Size;
            m_picture.Sprite = Kit.SpriteFor(Path.ChangeExtension(picture.StickerImage, null), size.X, size.Y);
        }

        m_edge.Object.SetActive(true);
        (m_edge.Colour, m_edge.Way) = (s_edges[rarity], c_edgeAtRest);
        // Level 0 is plain, level 1 adds the foil, and level 2 and above add the glints as well.
        m_foil.SetActive(level > 0);
        m_glints.SetActive(level >= c_golden);
    }

    /// <summary>
    /// Changes only the layers. The ID and the button are left to Show, so call that to empty a
    /// place.
    /// </summary>
    public void SetAsUnowned()
    {
        m_backings.ForEach(static backing => backing.SetActive(false));
        m_unowned.SetActive(true);
        m_picture.Object.SetActive(false);
        m_edge.Object.SetActive(false);
        m_foil.SetActive(false);
        m_glints.SetActive(false);
    }

    protected override void OnEnable()
    {
        m_button.OnButtonPressed += OnPressed;
        App.GameEventManager.OnPhoneRotation += OnPhoneRotation;
        GyroManager.Instance?.UpdateGyroToggle();
    }

    protected override void OnDisable()
    {
        m_button.OnButtonPressed -= OnPressed;
        App.GameEventManager.OnPhoneRotation -= OnPhoneRotation;
        GyroManager.Instance?.UpdateGyroToggle();
    }

    private void OnPressed() => m_pressed?.Invoke(this);

    private void RefreshButton() => m_button.ToggleButtonComponent(m_isShown && m_pressed is not null);

    private void OnPhoneRotation(float rotationX, float rotationY)
    {
        // Runs against the rotation: 0.2 puts the gleam at 0.8.
        m_edge.Way = 1 - rotationX;
        if (!m_foil.ActiveSelf)
            return;
        // Half the foil and half the shine, so that the shine travels from one side to the other.
        // At scale 1 that is 98 + 38 = 136: a rotation of 0 puts it at -136, 0.5 in the middle and
        // 1 at 136.
        var room = m_foil.Rect.Size.X / 2 + m_shine.Rect.Size.X / 2;
        m_shine.Transform.LocalPosition = new Vector2((2 * rotationX - 1) * room, 0);
    }

    private void Build(SceneObject sheet, float scale)
    {
        var (width, height) = (Width * scale, Height * scale);
        foreach (var rarity in s_rarities)
            m_backings.Add(Kit.Picture(sheet, 0, 0, width, height, $"ui/{rarity}").Object);
        m_unowned = Kit.Picture(sheet, 0, 0, width, height, "ui/sticker_empty").Object;

        var size = c_pictureSize * scale;
        // Centred across but raised by 20: at scale 1 it leaves 27 above and 67 below.
        m_picture = Kit.Area(sheet, (width - size) / 2, (height - size) / 2 - 20 * scale, size, size, "Picture").Add<Image>();
        (m_picture.PreservesAspect, m_picture.IsRaycastTarget) = (true, false);

        m_foil = Kit.Area(sheet, 14 * scale, 14 * scale, width - 28 * scale, height - 28 * scale, "Foil");
        // Clips the shine, which is taller than the foil and moves past its sides.
        m_foil.Add<RectMask>();
        m_shine = new SceneObject("Shine", m_foil).Add<Image>();
        m_shine.Sprite = Kit.SpriteFor("fx/glow", 128, 128);
        (m_shine.Colour, m_shine.IsRaycastTarget) = (Colour.White with { A = 0.6f }, false);
        m_shine.Rect.Size = new Vector2(c_shineWidth * scale, height * 1.8f);
        m_shine.Transform.LocalRotation = -22;
        m_edge = Kit.Area(sheet, 4 * scale, 10 * scale, width - 8 * scale, height - 22 * scale, "Edge").Add<RimLight>();
        (m_edge.Radius, m_edge.Width, m_edge.IsRaycastTarget) = (33 * scale, 18 * scale, false);
        m_glints = Kit.Fill(sheet, "Glints");
        Kit.Picture(m_glints, 187 * scale, 27 * scale, 34 * scale, 34 * scale, "fx/spark");
        Kit.Picture(m_glints, 7 * scale, 191 * scale, 26 * scale, 26 * scale, "fx/spark");
        // Gives a defined look before the first Show, with all layers but the empty place switched
        // off.
        SetAsUnowned();
    }
}
