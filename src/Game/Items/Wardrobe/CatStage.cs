using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A cat in the limelight between its neighbours, with arrows that bring them to the middle.</summary>
internal sealed class CatStage : Component
{
    private const float c_glideSeconds = 0.24f;
    private const float c_height = 480;

    /// <summary>From the feet up to the middle of a cat's sheet, as a share of its height.</summary>
    private const float c_waist = 0.463f;

    /// <summary>Feet and size of the cat in the middle, then of those beside it.</summary>
    private static readonly (Vector2 Feet, float Height)[] s_seats =
        [(new(540, 634), c_height), (new(196, 596), 236), (new(884, 596), 236)];

    private readonly List<CatVisualSetupUI> m_cats = [];
    private ParticleSystem m_sparks = null!;
    private Motion? m_glide;

    public UberButton PreviousButton { get; private set; } = null!;

    public UberButton NextButton { get; private set; } = null!;

    public UberButton NameButton { get; private set; } = null!;

    public GameText NameText { get; private set; } = null!;

    public CatVisualSetupUI Cat => m_cats[0];

    public CatRoom Room { get; private set; } = null!;

    public static CatStage Create(SceneObject parent, string name)
    {
        var area = Kit.Area(parent, 0, 0, Canvas.Width, 830, name);
        var stage = area.Add<CatStage>();
        stage.Room = CatRoom.Build(area, RoomColours.Player);
        var cats = Kit.Fill(area, "Cats");
        foreach (var seat in s_seats)
        {
            stage.m_cats.Add(AddCat(cats));
            Place(stage.m_cats[^1], seat, seat, 1);
        }
        stage.Cat.Object.SiblingIndex = int.MaxValue;
        stage.m_sparks = Sprays.Add(area, "Sparks", Sprays.Stars(area.Stage.Art));
        stage.m_sparks.Rect.PlaceFromTop(540, 420, 0, 0);
        stage.PreviousButton = ArrowButton.Add(area, 62, 452, isForward: false);
        stage.NextButton = ArrowButton.Add(area, 1018, 452, isForward: true);

        stage.NameButton = Kit.PictureButton(area, 240, 632, 600, 76, "Name");
        stage.NameButton.DefaultButtonState = ButtonState.Disabled;
        var plate = Kit.Piece(stage.NameButton.ScaleParent!, 0, 0, 600, 76, "name_plate").Object;
        stage.NameText = Kit.Label(plate, 0, 0, 600, 70, TextLook.Bold(42));
        Kit.Hug<HorizontalLayoutGroup>(plate, new Padding(44, 44, 4, 8), narrowest: 300);
        return stage;
    }

    /// <summary>Shows the cats around an index; a single cat has the stage to itself.</summary>
    /// <param name="dress">Gives a cat of the stage the look and clothes of one of the list.</param>
    public void Show<T>(IReadOnlyList<T> cats, int index, Action<CatVisualSetupUI, T> dress)
        where T : BaseGenerator
    {
        var count = cats.Count;
        for (var seat = 0; seat < m_cats.Count; seat++)
        {
            var isTaken = seat == 0 ? count > 0 : count > 1;
            m_cats[seat].Object.SetActive(isTaken);
            if (isTaken)
                dress(m_cats[seat], cats[(index + (seat == 1 ? count - 1 : seat == 2 ? 1 : 0)) % count]);
        }
        PreviousButton.Object.SetActive(count > 1);
        NextButton.Object.SetActive(count > 1);
    }

    /// <summary>Has a neighbour glide to the middle, and the others make room. Show the cats again afterwards.</summary>
    public void Turn(bool isForward)
    {
        var seatsBefore = isForward ? (ReadOnlySpan<int>)[2, 0, 1] : [1, 2, 0];
        var before = m_cats.ToArray();
        m_glide?.Stop();
        for (var seat = 0; seat < before.Length; seat++)
            m_cats[seat] = before[seatsBefore[seat]];
        Cat.Object.SiblingIndex = int.MaxValue;
        int[] from = [.. seatsBefore];
        m_glide = Stage.Motions.Play(this, c_glideSeconds, way => Glide(from, way), Easing.OutCubic);
        Glide(from, 0);
    }

    /// <summary>Squashes the cat and throws sparks, for a piece that it has just put on.</summary>
    public void Celebrate()
    {
        Squash.Play(Cat.Object);
        m_sparks.Object.SetActive(false);
        m_sparks.Object.SetActive(true);
    }

    protected override void OnDisable()
    {
        m_glide?.Stop();
        Glide([0, 1, 2], 1);
        if (m_sparks != null)
            m_sparks.Object.SetActive(false);
    }

    private static CatVisualSetupUI AddCat(SceneObject area)
    {
        var cat = ScreenCats.Seat(area, 0, 0, c_height * ScreenCats.WidthOfSheet);
        cat.Get<CatDrawing>()!.DrawsAhead = true;
        cat.Get<ClipPlayer>()!.Play(CatClips.Blink, layer: 1);
        return cat;
    }

    private void Glide(int[] from, float way)
    {
        for (var seat = 0; seat < m_cats.Count; seat++)
            Place(m_cats[seat], s_seats[from[seat]], s_seats[seat], way);
    }

    private static void Place(CatVisualSetupUI cat, (Vector2 Feet, float Height) from, (Vector2 Feet, float Height) to, float way)
    {
        var (feet, height) = (Vector2.Lerp(from.Feet, to.Feet, way), float.Lerp(from.Height, to.Height, way));
        cat.Rect.AnchoredPosition = new Vector2(feet.X, height * c_waist - feet.Y);
        cat.Transform.ScaleTo(height / c_height);
    }
}
