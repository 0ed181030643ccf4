using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Progression;

/// <summary>Shows the newest hired cats at a midnight snack.</summary>
internal sealed class NightPicture : Component
{
    private const float c_floor = 64;
    private const float c_feet = 369;

    private static readonly Vector2 s_size = new(824, 380);
    private static readonly Colour s_skyAbove = Colour.Html("#6F82D8");
    private static readonly Colour s_skyBelow = Colour.Html("#D9A9DC");
    private static readonly Colour s_floor = Colour.Html("#C9825F");

    /// <summary>Centre and width of each cat; the middle seat is taken first.</summary>
    private static readonly Vector2[] s_seats = [new(424, 282), new(142, 236), new(698, 236)];

    private static readonly Vector3[] s_stars = [new(82, 70, 30), new(212, 40, 20), new(382, 30, 18), new(600, 50, 22)];

    private readonly List<CatVisualSetupUI> m_cats = [];

    public static NightPicture Create(SceneObject panel, float x, float y)
    {
        var picture = Kit.Area(panel, x, y, s_size.X, s_size.Y, "Night");
        Kit.KeepFacing(picture);
        var sky = Kit.Piece(picture, 0, 0, s_size.X, s_size.Y, "portrait_back").Object.Add<GradientEffect>();
        (sky.From, sky.To) = (s_skyBelow, s_skyAbove);
        var floor = Kit.Area(picture, 0, s_size.Y - c_floor, s_size.X, c_floor, "Floor");
        floor.Add<RectMask>();
        Kit.Piece(floor, 0, c_floor - s_size.Y, s_size.X, s_size.Y, "portrait_back").Colour = s_floor;
        foreach (var star in s_stars)
            Kit.Picture(picture, star.X - star.Z / 2, star.Y - star.Z / 2, star.Z, star.Z, "fx/glint");
        Kit.Icon(picture, 722, 78, 104, "icon_sleep");

        var night = picture.Add<NightPicture>();
        foreach (var seat in s_seats)
        {
            var cat = ScreenCats.Seat(picture, seat.X, c_feet, seat.Y);
            cat.Object.Add<EatingNowAndThen>();
            night.m_cats.Add(cat);
        }
        Kit.Picture(picture, 196, 256, 116, 116, "foods/donut_2");
        Kit.Picture(picture, 528, 256, 116, 116, "foods/croissant_2");
        Kit.Piece(picture, 0, 0, s_size.X, s_size.Y, "portrait");
        return night;
    }

    public void Show(IReadOnlyList<IdleBaseGenerator> friends)
    {
        for (var i = 0; i < m_cats.Count; i++)
        {
            var hasFriend = i < friends.Count;
            m_cats[i].Object.SetActive(hasFriend);
            if (hasFriend)
                m_cats[i].ShowDressed(friends[^(i + 1)]);
        }
    }
}
