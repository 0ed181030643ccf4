using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Events;

/// <summary>Special prizes in the bowls for a limited time. It overwrites the one definition that all such events share.</summary>
public sealed class LimitedTimeEventGachaEvent : LimitedTimeEvent
{
    private string m_bannerString = "";
    private string? m_bannerLanguage;

    public LimitedTimeEventGachaEvent(LimitedTimeEventGachaSheduleDefinition schedule, GachaEventDefinition shared)
        : base(schedule, null)
    {
        GachaEventDefinition = shared;
        DefinitionJson.Overwrite(shared, schedule.EventDataRaw, shared.IsSound);
    }

    public GachaEventDefinition GachaEventDefinition { get; }

    public override string ID => GachaEventDefinition.GachaID;

    /// <summary>Tells the best star level among the special prizes.</summary>
    public string GetLocalizedEventBannerString()
    {
        var language = LocalisationManager.Instance.CurrentLanguage;
        if (m_bannerString.Length > 0 && m_bannerLanguage == language)
            return m_bannerString;
        m_bannerLanguage = language;
        var stars = GachaEventDefinition.EventEntries
            .Where(static entry => entry.IsEventDefinition)
            .Select(static entry => entry.StarLevel)
            .DefaultIfEmpty()
            .Max();
        return m_bannerString = LocalizationUtil.GetLocalization("EventGachaBanner", stars);
    }
}
