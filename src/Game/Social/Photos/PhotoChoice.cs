using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>A little picture of something to choose: a friend, a pose or a place.</summary>
internal sealed class PhotoChoice : ScrollGridObject
{
    public const float Size = 226;

    private UberButton m_button = null!;
    private CatPortrait m_cat = null!;
    private SceneObject m_window = null!;
    private Image m_place = null!;
    private Image m_strip = null!;
    private GameText m_name = null!;
    private Image m_ring = null!;
    private SceneObject m_mark = null!;
    private Action m_choose = static () => { };

    public static PhotoChoice Create(SceneObject parent)
    {
        var choice = Kit.Area(parent, 0, 0, Size, Size, "Choice").Add<PhotoChoice>();
        choice.m_button = Kit.PictureButton(choice.Object, 0, 0, Size, Size, "Choice");
        var look = choice.m_button.ScaleParent!;
        choice.m_ring = Kit.Piece(look, -12, -12, Size + 24, Size + 24, "portrait_back");
        choice.m_ring.Colour = ColourManager.GetYellows(2);
        choice.m_cat = CatPortrait.Add(look, 0, 0, Size);
        CatImage.Add(choice.m_cat.Cat);
        choice.m_window = Kit.Portrait(look, 0, 0, Size, Colour.White);
        choice.m_place = Kit.Picture(choice.m_window, -94, -160, 400, 711, "world/dessert/backdrop");
        choice.m_strip = Kit.Area(look, 7, Size - 55, Size - 14, 48, "Strip").Add<Image>();
        (choice.m_strip.Colour, choice.m_strip.IsRaycastTarget) = (KitColours.Dusk with { A = 0.82f }, false);
        choice.m_name = Kit.Label(choice.m_strip.Object, 6, 0, Size - 26, 46, new TextLook(30, Colour.White));
        // Names in wide letters can be longer than the picture.
        choice.m_name.HorizontalOverflow = HorizontalWrapMode.Ellipsis;
        choice.m_mark = Kit.Icon(look, Size - 14, 14, 64, "mark_chosen").Object;
        return choice;
    }

    public void ShowCat(Action<CatVisualSetupUI> dress, string pose, string name, int ground)
    {
        m_cat.Show(dress, ground);
        m_cat.Pose(pose);
        SetKind(isCat: true, name);
    }

    public void ShowPlace(string folder)
    {
        m_place.Sprite = Kit.SpriteFor($"{folder}/backdrop", 400, 711);
        SetKind(isCat: false, "");
    }

    /// <summary>The shutter covers some places of the list, which stay free.</summary>
    public void SetFree(bool isFree) => m_button.Object.SetActive(!isFree);

    public void Offer(bool isChosen, Action choose)
    {
        m_choose = choose;
        m_ring.Object.SetActive(isChosen);
        m_mark.SetActive(isChosen);
    }

    protected override void OnEnable() => m_button.OnButtonPressed += Choose;

    protected override void OnDisable() => m_button.OnButtonPressed -= Choose;

    private void SetKind(bool isCat, string name)
    {
        m_cat.Object.SetActive(isCat);
        m_window.Parent!.SetActive(!isCat);
        m_strip.Object.SetActive(name.Length > 0);
        m_name.Text = name;
    }

    private void Choose() => m_choose();
}
