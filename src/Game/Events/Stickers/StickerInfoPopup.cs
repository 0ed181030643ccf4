/*
 * Explains one sticker: a large picture with its name and rarity, above a row for each level with
 * the buff that it gives. Create builds the layout once, and PopulateUI refills it for a sticker
 * and opens the popup, so the same rows serve all stickers. While it is open at the top rarity,
 * OnUpdate runs the rainbow through the rarity's name. Phone rotation moves the gleam on the
 * frame.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>A sticker in all its rarities, with the buff of each.</summary>
public sealed class StickerInfoPopup : NestedPopup
{
    private const string c_defaultStickerID = "cupcake_treat_sticker";
    /// <summary>
    /// Time in which the hues of the rarity text come round once.
    /// </summary>
    private const float c_letterSeconds = 3;

    /// <summary>By level; the first for one that the player hasn't got.</summary>
    private static readonly string[] s_rarityIDs = ["Unowned", "Basic", "Silver", "Gold", "Rainbow"];

    /// <summary>
    /// Read with the same index as s_rarityIDs, so a new rarity needs an entry in both.
    /// </summary>
    private static readonly Colour[] s_rarityColours =
    [
        Colour.Html("#8A5A6C"), Colour.Html("#A0446A"), Colour.Html("#5A6FA8"), Colour.Html("#B56A12"), Colour.Html("#8A5FD8"),
    ];

    private static readonly Colour s_row = Colour.Html("#FFE9C9");
    private static readonly Colour s_lip = Colour.Html("#E9B98C");
    private static readonly Colour s_ownRow = Colour.Html("#FFDF8C");

    /// <summary>
    /// Indexed by level, while the rarity tables hold the same level one place further on.
    /// </summary>
    private readonly List<Row> m_rows = [];
    private readonly List<RimLight> m_sheens = [];
    private StickerUI m_sticker = null!;
    private GameText m_nameText = null!;
    private GameText m_rarityText = null!;
    private GradientEffect m_rainbow = null!;

    public static StickerInfoPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<StickerInfoPopup>(canvas, 60, 330, 960, 1330, "EventStickerHeader");
        popup.Build(panel);
        return popup;
    }

    /// <summary>Explains stickers by a common one.</summary>
    public void PopulateUI() => PopulateUI(c_defaultStickerID, -1);

    /// <param name="level">-1 for the player's own.</param>
    public void PopulateUI(string stickerID, int level)
    {
        var owned = LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager.TryGetSticker(stickerID);
        // Remains -1 for a sticker that the player lacks, which is then shown as an empty place.
        if (level < 0)
            level = (int)(owned?.Level ?? -1);
        m_sticker.Show(stickerID, level);
        // Moves the level to its place in the rarity tables: -1 gives 0, "Unowned"; 0 gives 1,
        // "Basic"; 3 and above give 4, "Rainbow".
        var rarity = Math.Clamp(level + 1, 0, s_rarityIDs.Length - 1);
        LocalizationUtil.SetText(m_nameText, LocalizationUtil.GetNameLocalizationID(stickerID));
        LocalizationUtil.SetText(m_rarityText, s_rarityIDs[rarity]);
        m_rainbow.Enabled = rarity == s_rarityIDs.Length - 1;
        m_rarityText.Colour = m_rainbow.Enabled ? Colour.White : s_rarityColours[rarity];

        // The buffs are explained even for a sticker that isn't owned, so one is made just to read
        // its definition. It isn't added to the player's collection.
        var buff = (owned ?? new LimitedTimeEventSticker(stickerID, 0)).BuffDefinition;
        for (var i = 0; i < m_rows.Count; i++)
        {
            var row = m_rows[i];
            row.Sticker.Show(stickerID, i);
            // At level -1 no row matches, so none is highlighted or ticked.
            row.Ground.Colour = i == level ? s_ownRow : s_row;
            row.Tick.SetActive(i == level);
            // Buff levels run one ahead of sticker levels: the row for level 0 describes buff
            // level 1.
            row.Power.Text = buff is null ? "" : BuffDescriptionPopulator.GetBuffDescription(buff, row.Power.Colour, i + 1);
        }

        OpenScreen();
    }

    protected override void OnUpdate()
    {
        if (m_rainbow.Enabled && IsOpen())
            Colours(m_rainbow, Stage.Time.Now / c_letterSeconds);
    }

    protected override void AddEvents() => App.GameEventManager.OnPhoneRotation += OnPhoneRotation;

    protected override void RemoveEvents() => App.GameEventManager.OnPhoneRotation -= OnPhoneRotation;

    private void OnPhoneRotation(float rotationX, float rotationY)
    {
        foreach (var sheen in m_sheens)
            sheen.Way = rotationX;
    }

    /// <summary>Lets the colours of the rainbow run through a picture or a text.</summary>
    internal static void Colours(GradientEffect gradient, double turn)
    {
        gradient.Rotation = 90;
        gradient.From = Hue(turn);
        // The two ends are about a third of a turn apart, so the gradient spans different hues at
        // any moment.
        gradient.To = Hue(turn + 0.35);

        // The channels follow the same wave a third of a turn apart. Turn 0 gives red 0.62, green
        // about 0.91 and blue about 0.33.
        static Colour Hue(double turn) => new(Wave(turn), Wave(turn + 1 / 3.0), Wave(turn + 2 / 3.0));
        // Swings between 0.28 and 0.96, so a channel is never quite dark or full. It repeats with
        // each whole turn, so the caller's time may grow without being wrapped.
        static float Wave(double turn) => 0.62f + 0.34f * (float)Math.Sin(turn * Math.Tau);
    }

    private void Build(SceneObject panel)
    {
        // One on the frame's outline, one on its inner line.
        AddSheen(panel, 0, 47, 9);
        AddSheen(panel, 19, 32, 6);
        Kit.Rays(panel, 480, 320, 620, Colour.Html("#FFE3B0"));
        m_sticker = StickerUI.Create(panel, 480, 320, 1.72f, 3);
        m_nameText = Kit.CentredLine(panel, 480, 592, 860, TextLook.Bold(54));
        m_rarityText = Kit.CentredLine(panel, 480, 648, 860, TextLook.Bold(42));
        m_rainbow = m_rarityText.Object.Add<GradientEffect>();
        // Starts at 1 because "Unowned" gets no row. The rows lie 150 apart, from 676 to 676 + 450
        // = 1126, and are added in order of level, as PopulateUI relies on.
        for (var i = 1; i < s_rarityIDs.Length; i++)
        {
            var place = 676 + 150 * (i - 1);
            // 8 taller than the ground laid over it, so it shows as a lip along the lower edge.
            PartyLook.Shape(panel, 40, place, 880, 136, s_lip, "card_plain");
            var ground = PartyLook.Shape(panel, 40, place, 880, 128, s_row, "card_plain");
            var row = ground.Object;
            var sticker = StickerUI.Create(row, 84, 66, 0.47f);
            Kit.Line(row, 160, 54, 600, TextLook.Reading(30) with { Colour = s_rarityColours[i] }, s_rarityIDs[i]);
            var power = Kit.Line(row, 160, 100, 600, TextLook.Bold(40));
            var tick = Kit.Icon(row, 816, 68, 64, "icon_check").Object;
            m_rows.Add(new Row(ground, sticker, power, tick));
        }
    }

    private void AddSheen(SceneObject panel, float inset, float radius, float width)
    {
        var area = Kit.Fill(panel, "Sheen");
        area.Rect.Stretch(inset, inset, inset, inset);
        // Comes before the panel's other children, so that they are drawn over it.
        area.SiblingIndex = 0;
        var sheen = area.Add<RimLight>();
        (sheen.Radius, sheen.Width, sheen.IsRaycastTarget) = (radius, width, false);
        sheen.Colour = ColourManager.GetYellows(2);
        m_sheens.Add(sheen);
    }

    private sealed record Row(Image Ground, StickerUI Sticker, GameText Power, SceneObject Tick);
}
