/*
 * Shows one garden slot as a pot with its plant, a label or progress bar, and a button, and moves
 * the plant a little. Create builds the pieces, Show binds a slot, and Refresh reads that slot
 * anew, so Show has to come before any direct Refresh. Refresh switches the parts on and off, lets
 * Draw exchange the plant through the nursery, and leaves texts and button to ShowEmpty, ShowRipe
 * or ShowGrowing unless the pot is locked. The picture and the button raise the same Pressed
 * event.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>A pot on the shelf: what grows in it, how long it takes, and what can be done.</summary>
internal sealed class PotUI : Component
{
    private const float c_size = PlantItem.Size;
    private const float c_width = 292;
    private const float c_swayDegrees = 2;
    private const double c_hopSeconds = 3;

    private static readonly Colour s_locked = Colour.Html("#A58AA8") with { A = 0.8f };

    private Nursery m_nursery = null!;
    private SceneObject m_place = null!;
    private Image m_emptyPot = null!;
    private PlantItem? m_plant;
    private SceneObject m_lock = null!;
    private SceneObject m_plus = null!;
    private SceneObject m_light = null!;
    private SceneObject m_sparks = null!;
    private GameText m_label = null!;
    private Image m_labelGround = null!;
    private ImageSlicedFilled m_bar = null!;
    private GameText m_time = null!;
    private Tooltip m_tip = null!;
    private float m_heldSeconds;

    /// <summary>Raised when the pot or its button is pressed.</summary>
    public event Action<PotUI>? Pressed;

    public UberButton Button { get; private set; } = null!;

    public UberButton Picture { get; private set; } = null!;

    public GardenSlot Slot { get; private set; } = null!;

    public static PotUI Create(SceneObject page, Nursery nursery, float centreX, float centreY)
    {
        // The centre given is that of the picture. The extra 160 below it make room for the
        // button, which ends at 153 + 204 + 104 = 461 of 466.
        var area = Kit.Area(page, centreX - c_size / 2, centreY - c_size / 2, c_size, c_size + 160, "Pot");
        var pot = area.Add<PotUI>();
        pot.m_nursery = nursery;
        pot.m_light = Kit.Fill(area, "Light");
        Kit.Glow(pot.m_light, -20, -30, c_size + 40, c_size + 40);
        Kit.Rays(pot.m_light, c_size / 2, c_size / 2 - 20, 400, ColourManager.GetYellows(1) with { A = 0.55f });
        pot.Picture = Kit.PictureButton(area, 0, 0, c_size, c_size, "Pot");
        pot.m_tip = pot.Picture.Object.Add<Tooltip>();
        var look = pot.Picture.ScaleParent!;
        // Holds both the empty pot and the plant from the nursery, so the hop in OnUpdate moves
        // them as one.
        pot.m_place = Kit.Area(look, 0, 0, c_size, c_size, "Place");
        pot.m_emptyPot = Kit.Picture(pot.m_place, 0, 0, c_size, c_size, "ui/pot_big_0");
        pot.m_lock = Kit.Icon(look, c_size / 2, 190, 104, "icon_lock").Object;
        pot.m_sparks = Kit.Fill(area, "Sparks");
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(48, 66, 44), (262, 96, 34), (34, 172, 26)])
            Kit.Picture(pot.m_sparks, x - size / 2, y - size / 2, size, size, "fx/spark").Object.Add<Sway>().Angle = 16;
        pot.m_plus = Kit.Icon(look, c_size / 2, 96, 66, "plus").Object;

        var left = (c_size - c_width) / 2;
        var label = Kit.Piece(area, left, c_size / 2 + 130, c_width, 52, "pill_light");
        pot.m_labelGround = label;
        pot.m_label = Kit.Label(label.Object, 10, 0, c_width - 20, 48, TextLook.Bold(31));
        pot.m_bar = Kit.ProgressBar(area, left, c_size / 2 + 130, c_width, 52, "progress_fill_green");
        pot.m_time = Kit.Label(pot.m_bar.Object.Parent!, 0, 0, c_width, 52, TextLook.White(32, KitColours.OnBar));
        pot.Button = Kit.Button(area, left, c_size / 2 + 204, c_width, 104, "Plant", ButtonState.CTA);
        Kit.Badges(pot.Button);
        return pot;
    }

    public void Show(GardenSlot slot)
    {
        Slot = slot;
        Refresh();
    }

    /// <summary>Shows the pot as it is this second.</summary>
    public void Refresh()
    {
        var isLocked = !Garden.IsUnlocked(Slot);
        var isGrowing = Slot.Plant is not null && !Slot.IsGrown;
        m_lock.SetActive(isLocked);
        m_plus.SetActive(!isLocked && Slot.IsEmpty);
        m_light.SetActive(Slot.IsGrown);
        m_sparks.SetActive(Slot.IsGrown);
        m_labelGround.Sprite = Stage.Art.Get(Slot.IsGrown ? "ui/pill_hot" : "ui/pill_light");
        // The bar and the label lie on the same spot, so exactly one of them is active.
        m_bar.Object.Parent!.SetActive(isGrowing);
        m_labelGround.Object.SetActive(!isGrowing);
        // A slot can have no Plant and still not be empty. It then gets no button, and ShowEmpty
        // labels it "UnknownTree".
        Button.Object.SetActive(!isLocked && (Slot.IsEmpty || Slot.Plant is not null));
        Draw(isLocked);
        // A growing plant doesn't give away its kind, and a ripe one asks for patience while the
        // clock isn't reliable. An empty title turns the tooltip off in the next line.
        m_tip.Title = isGrowing ? "UnknownTree" : Slot.IsGrown && !ClubClock.IsReliable ? "HarvestWait" : "";
        m_tip.Enabled = m_tip.Title.Length > 0;
        // The lock is tested first, so a locked pot shows its unlock level whatever the slot
        // holds.
        if (isLocked)
            LocalizationUtil.SetText(m_label, "PotLocked", UtilStringFormator.FormatNumber(Slot.UnlockLevel));
        else if (Slot.Plant is not { } plant)
            ShowEmpty();
        else if (Slot.IsGrown)
            ShowRipe(plant);
        else
            ShowGrowing();
        // Has to follow the branches above, which set the button's state. The picture copies it,
        // and is disabled when the button is hidden, so both take presses in the same cases.
        Picture.SetButtonState(Button.Object.ActiveSelf ? Button.ButtonState : ButtonState.Disabled);
        Button.UINotificationHandler!.ToggleNotificationType(UINotificationType.Exlamation, Slot.IsGrown && ClubClock.IsReliable);
    }

    protected override void OnEnable()
    {
        Button.OnButtonPressed += Press;
        Picture.OnButtonPressed += Press;
    }

    protected override void OnDisable()
    {
        Button.OnButtonPressed -= Press;
        Picture.OnButtonPressed -= Press;
    }

    protected override void OnUpdate()
    {
        // A plant's picture may become ready at any moment, so this is checked on each update,
        // ahead of the return below. The empty pot stands in until then.
        if (m_plant is not null)
            m_emptyPot.Object.SetActive(!m_plant.IsDrawn);
        var seconds = Stage.Time.Delta;
        // Slot is still null before the first Show.
        if (Slot?.Plant is null || Stage.Pace.Holds(ref m_heldSeconds, ref seconds))
            return;
        // The pot's own position shifts the time, so pots beside each other don't move in step.
        var time = Stage.Time.Now + Transform.Position.X;
        var look = Picture.ScaleParent!.Transform;
        // A growing plant sways by up to 2 degrees to each side; a ripe one stands straight.
        look.LocalRotation = Slot.IsGrown ? 0 : c_swayDegrees * MathF.Sin((float)time);
        // A ripe plant hops once in 3 seconds, during the first half second: at 0.25 the sine is 1
        // and it stands 24 higher, and from 0.5 on it rests at -c_size / 2.
        var hop = Slot.IsGrown ? Math.Max(0, Math.Sin(time % c_hopSeconds * Math.PI * 2) * (time % c_hopSeconds < 0.5 ? 1 : 0)) : 0;
        m_place.Rect.AnchoredPosition = m_place.Rect.AnchoredPosition with { Y = (float)hop * 24 - c_size / 2 };
    }

    private void Press() => Pressed?.Invoke(this);

    private void Draw(bool isLocked)
    {
        m_emptyPot.Colour = isLocked ? s_locked : Colour.White;
        // Compares kinds, so a refresh keeps the plant that is already there. Two missing plants
        // give null on both sides and change nothing.
        if (m_plant?.ID != Slot.Plant?.Definition.ID)
        {
            m_plant = m_nursery.Replace(m_plant, Slot.Plant?.Definition, m_place);
            // The new picture may not be ready yet, so the empty pot shows until OnUpdate finds it
            // drawn. Without a plant it simply stays.
            m_emptyPot.Object.SetActive(true);
        }

        // Needed even for the same plant, whose growth state may have changed; PlantItem.Show
        // returns early if the drawing is the same.
        m_plant?.Show(Slot.State);
    }

    private void ShowEmpty()
    {
        LocalizationUtil.SetText(m_label, Slot.IsEmpty ? "EmptyPot" : "UnknownTree");
        Button.SetText("Plant");
        Button.SetSecondaryTextDirectly("");
        SetState(ButtonState.CTA);
    }

    private void ShowRipe(Plant plant)
    {
        LocalizationUtil.SetText(m_label, LocalizationUtil.GetNameLocalizationID(plant.Definition.ID));
        Button.SetText("Harvest");
        Button.SetSecondaryTextDirectly("");
        // Harvesting needs a reliable clock, as watering does in ShowGrowing.
        SetState(ClubClock.IsReliable ? ButtonState.CTA : ButtonState.Disabled);
    }

    private void ShowGrowing()
    {
        m_bar.FillAmount = (float)Slot.Growth;
        m_time.Text = UtilStringFormator.FormatTime(Slot.SecondsToHarvest, Colour.White);
        // At 0 the button offers water and names the bonus; above 0 it is disabled and counts down
        // to the next watering.
        var isThirsty = Slot.SecondsToWater == 0;
        SetState(isThirsty && ClubClock.IsReliable ? ButtonState.Standard : ButtonState.Disabled);
        Button.SetText(isThirsty ? "Water" : "Watered");
        if (isThirsty)
            Button.SetSecondaryTextDirectly(
                $"{RichTextIconFormatter.GetTimerIcon(Button.SecondaryText!.Colour)}{LocalizationUtil.GetLocalization("WaterBonus")}");
        else
            Button.SetSecondaryTextDirectly(UtilStringFormator.FormatTime(Slot.SecondsToWater, Button.SecondaryText!.Colour));
    }

    private void SetState(ButtonState state)
    {
        // Refresh is called again and again, so an unchanged state isn't set anew.
        if (Button.ButtonState != state)
            Button.SetButtonState(state);
    }
}
