using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The awning of the shop with what the player can spend, over all of its pages.</summary>
internal static class ShopTop
{
    /// <summary>How much of the page it covers.</summary>
    public const float Height = 296;

    public static void Create(SceneObject page, float awning = Height)
    {
        var top = Kit.Area(page, 0, 0, Canvas.Width, awning, "Top");
        var cloth = Kit.Picture(top, 0, 0, Canvas.Width, awning, "ui/shop_awning");
        cloth.PreservesAspect = false;
        cloth.IsRaycastTarget = true;
        Kit.CurrencyCounter(top, 24, 24, 380, 76, CurrencyType.Soft);
        Kit.CurrencyCounter(top, 420, 24, 248, 76, CurrencyType.Premium);
        var stamps = Kit.Piece(top, 684, 24, 236, 76, "counter").Object;
        Kit.Icon(stamps, 38, 38, 81, "currency_Coupon");
        stamps.Add<StampCount>().Label = Kit.Label(stamps, 76, 0, 148, 76, TextLook.Bold(38));
        SettingsMenuButton.Create(top);
    }
}
