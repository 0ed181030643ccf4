using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Tells below a party's prizes when their chances rise.</summary>
public sealed class GachaEventDescription : ScrollGridObject
{
    public GameText EventDescription { get; set; } = null!;

    public void Populate(Gacha box) =>
        LocalizationUtil.SetText(EventDescription, "EventGachaDesc", UtilStringFormator.FormatNumber(box.GachaCountUntilOddsIncrease));
}
