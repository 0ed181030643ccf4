using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>Shows in popups what is bought.</summary>
internal static class PopupGoods
{
    /// <summary>Puts a drawing of the interface in place of what an area showed before.</summary>
    public static void Show(SceneObject area, string picture, float size)
    {
        Clear(area);
        Kit.Icon(area, area.Rect.Size.X / 2, area.Rect.Size.Y / 2, size, picture);
    }

    /// <summary>Takes away at once what stands on an area.</summary>
    public static void Clear(SceneObject area)
    {
        foreach (var old in area.Children.ToArray())
        {
            old.SetActive(false);
            old.Destroy();
        }
    }

    public static void WriteMain(GameText label, IAPDefinition pack)
    {
        if (App.DefinitionManager.GetRewardByID(pack.RewardId) is { } reward)
            ShopParts.WriteAmount(label, reward.GetPrimaryType(), reward.GetPrimaryCurrencyValue(realValue: true));
    }
}
