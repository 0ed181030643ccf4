using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>The gift cat on a screen.</summary>
internal static class GiftPicture
{
    /// <summary>Centre of each part, measured downwards from the centre of the picture.</summary>
    public const float Balloons = -160;
    public const float Basket = 100;

    public static SceneObject Create(SceneObject parent, float centreX, float centreY)
    {
        var gift = Kit.Area(parent, centreX, centreY, 0, 0, "GiftCat");
        Kit.Picture(gift, -150, Balloons - 180, 300, 360, "ui/gift_balloons");
        Kit.Picture(gift, -130, Basket - 130, 260, 260, "ui/gift_basket");
        var sway = gift.Add<Sway>();
        (sway.Angle, sway.Rise) = (3, 14);
        return gift;
    }
}
