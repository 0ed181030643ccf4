using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>The player's coins and gems, which are always to be seen.</summary>
public sealed class CurrencyFrameScreen : ScreenBase
{
    public UICurrencyValue? SoftCurrency { get; set; }

    public UICurrencyValue? PremiumCurrency { get; set; }

    /// <summary>Builds it for the screen that shows the world.</summary>
    internal static void Create(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Hud);
        var screen = canvas.AddScreen<CurrencyFrameScreen>(SceneName.CurrenyFrame, canvas);
        screen.IsPermanent = true;
        screen.SoftCurrency = Kit.CurrencyCounter(canvas, 24, 24, 408, 76, CurrencyType.Soft);
        screen.PremiumCurrency = Kit.CurrencyCounter(canvas, 456, 24, 288, 76, CurrencyType.Premium);

        var flying = canvas.Add<FlyingCurrencyLayer>();
        flying.CoinParent = Kit.Canvas(root, CanvasOrder.FlyingCoins);
        flying.TopParent = Kit.Canvas(root, CanvasOrder.FlyingTreasure);
    }
}
