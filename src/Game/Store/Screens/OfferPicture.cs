/*
 * Draws one of three scenes into a panel, chosen by the kind of the offer, over a shared ground
 * with rays. The scenes place their parts by fixed x positions that suit the 840 wide picture of
 * OfferScene, while most heights are measured up from the lower edge, because that picture is 432
 * or 486 high. Cats go through Seat, except the picnic guest, who needs an outfit.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Store;

/// <summary>The picture of an offer: cats at a picnic, around a basket, or greeting a returning player.</summary>
internal static class OfferPicture
{
    private static readonly Colour s_sky = Colour.Html("#A6DCF8");
    private static readonly Colour s_pink = Colour.Html("#FFB3C8");
    private static readonly Colour s_ground = Colour.Html("#FFF1E4");
    private static readonly Colour s_heart = Colour.Html("#FF5C84");

    /// <summary>Adds the picture for an offer of that kind. A friend wears the outfit that comes with it, if one does.</summary>
    public static void Add(SceneObject panel, float x, float y, float width, float height, string kind, ItemFanDefinition? outfit)
    {
        var scene = Kit.Scene(panel, x, y, width, height, kind == OfferDefinition.Timeline ? s_sky : s_pink, s_ground);
        Kit.Rays(scene, width / 2, height / 2, 1200, Colour.White with { A = 0.45f });
        switch (kind)
        {
            case OfferDefinition.First:
                AddBasket(scene, height);
                break;
            case OfferDefinition.Welcome:
                AddWelcome(scene, height);
                break;
            // Also takes Timeline offers and the empty kind that OfferTexts.KindOf returns for a
            // pack that is no OfferDefinition.
            default:
                AddPicnic(scene, width, height, outfit);
                break;
        }
    }

    private static void AddBasket(SceneObject scene, float height)
    {
        Kit.Icon(scene, 220, 130, 290, "gift_balloons");
        Kit.Icon(scene, 620, 130, 290, "gift_balloons");
        // Feet are given from the top of the scene, so at a height of 486 this cat stands at 462.
        Seat(scene, 96, height - 24, 300, friend: 0);
        Seat(scene, 736, height - 24, 300, friend: 1);
        Kit.Icon(scene, 420, height / 2 + 30, 400, "gift_basket");
    }

    private static void AddWelcome(SceneObject scene, float height)
    {
        // The positions are the centres of the hearts: the first, at 134, 100 with size 60, gets
        // its upper left corner at 104, 70.
        foreach (var (x, y, size) in ((float, float, float)[])[(134, 100, 60), (264, 40, 76), (540, 90, 54), (704, 130, 66)])
            Kit.Picture(scene, x - size / 2, y - size / 2, size, size, "fx/heart").Colour = s_heart;
        (float X, float Up, float Height)[] seats = [(76, 40, 220), (762, 40, 220), (176, 46, 270), (654, 46, 270)];
        // The index picks both the seat and the hired cat, so the four seats show friends 0 to 3,
        // in two pairs around the player's cat at 420.
        for (var i = 0; i < seats.Length; i++)
            Seat(scene, seats[i].X, height - seats[i].Up, seats[i].Height, i);
        Kit.Picture(scene, 250, height - 130, 340, 110, "world/cushion");
        Seat(scene, 420, height - 76, 340);
    }

    private static void AddPicnic(SceneObject scene, float width, float height, ItemFanDefinition? outfit)
    {
        // Starts 30 left of the scene and is 60 wider, so it reaches past both sides; it must
        // stretch to do so, hence no fixed aspect.
        Kit.Picture(scene, -30, height - 126, width + 60, 230, "ui/picnic_blanket").PreservesAspect = false;
        Seat(scene, 226, height - 40, 390, movement: CatClips.Dancing);
        ScreenCats.Seat(scene, 640, height - 36, 320 * ScreenCats.WidthOfHeight, CatClips.Joy).ShowGuest(outfit);
        Kit.Icon(scene, 440, height - 66, 170, "gift_basket");
        Kit.Picture(scene, 16, height - 122, 120, 120, "foods/donut_icon");
        Kit.Picture(scene, 716, height - 126, 120, 120, "foods/croissant_icon");
    }

    /// <summary>Adds the player's cat, or the hired cat of that index.</summary>
    private static void Seat(SceneObject scene, float x, float feet, float height, int? friend = null, string movement = CatClips.Joy)
    {
        // ScreenCats.Seat wants a width, so the height is converted by the cat's proportions.
        var cat = ScreenCats.Seat(scene, x, feet, height * ScreenCats.WidthOfHeight, movement);
        // Index 0 is a real friend, so null, not 0, stands for the player's cat.
        if (friend is { } index)
            cat.ShowFriend(index);
        else
            cat.ShowDressed(null);
    }
}
