using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>The lines by which players know their saved game again.</summary>
/// <param name="HasIcons">The icons stand beside the lines already.</param>
public sealed record SaveFacts(GameText DunvelId, GameText Progress, GameText Currency, GameText TimeStamp, bool HasIcons)
{
    /// <param name="save">The saved game to describe.</param>
    /// <param name="lastPlayed">Until when it was played, as text.</param>
    public void Show(GameCloudSaveIdentifier save, string lastPlayed)
    {
        // A player who was never connected has no number yet.
        DunvelId.Object.SetActive(save.DunvelId != 0);
        LocalizationUtil.SetText(DunvelId, "OstrelPlusID", save.DunvelId);
        Progress.Text = HasIcons ? UtilStringFormator.FormatNumber(save.Progress) : save.GetFormattedProgress();
        Currency.Text = HasIcons ? UtilStringFormator.FormatNumber(save.PremiumCurrency) : save.GetFormattedCurrency();
        var timer = HasIcons ? "" : RichTextIconFormatter.GetTimerIcon(TimeStamp.Colour);
        TimeStamp.Text = timer + lastPlayed;
    }
}
