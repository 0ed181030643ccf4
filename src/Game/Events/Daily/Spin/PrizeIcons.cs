using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The day's prizes, laid on a wheel.</summary>
internal sealed class PrizeIcons
{
    private const float c_size = 118 / 140f;

    /// <summary>Small coin prizes get a smaller icon than large ones.</summary>
    private const float c_smallSack = 100 / 140f;

    private const double c_winsInALargeSack = 10;

    private readonly List<Image> m_images = [];

    public PrizeIcons(WheelSpinner wheel)
    {
        foreach (var segment in wheel.Segments)
        {
            var image = Kit.Fill(segment, "Prize").Add<Image>();
            (image.PreservesAspect, image.IsRaycastTarget) = (true, false);
            m_images.Add(image);
        }
    }

    public void Show(DailyEvent? day)
    {
        if (day is null)
            return;
        for (var i = 0; i < m_images.Count; i++)
        {
            if (App.DefinitionManager.GetRewardByID(day.DailySpinRewardIDs[i]) is { } prize)
                Show(m_images[i], prize);
        }
    }

    private static void Show(Image image, RewardDefinition prize)
    {
        var segment = image.Object.Parent!.Rect.Size.X;
        var size = segment * (prize.SoftCurrencySubNodeValue is > 0 and < c_winsInALargeSack ? c_smallSack : c_size);
        image.Rect.PlaceFromTop((segment - size) / 2, (segment - size) / 2, size, size);
        image.Sprite = UICurrencyValue.GetSprite(prize.GetPrimaryType(), size);
    }
}
