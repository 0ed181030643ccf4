using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

// A save that fails, or was damaged, is news for the player and not only for a log.
public sealed partial class App
{
    /// <summary>A disk that fails for moments only must not nag.</summary>
    private const double c_secondsBetweenWarnings = 600;

    private KeyValueSave? m_save;
    private double m_nextWarning = double.NegativeInfinity;
    private bool m_hasToldFailure;
    private bool m_hasToldDamage;

    private void WatchSaves()
    {
        if (m_save is not null)
            return;
        m_save = DefaultSave.Instance;
        m_save.WriteException += TellFailedSave;
    }

    private void TellFailedSave(KeyValueSave.KeyValueIOException failure)
    {
        // Whoever has made room since the last time thinks that all is well.
        m_hasToldFailure &= !failure.IsNews;
        // Whoever is leaving hears of it once everything has been tried.
        if (m_hasToldFailure || Stage.Clock.Seconds < m_nextWarning || Stage.Notices.IsQuitAsked)
            return;
        m_hasToldFailure = true;
        m_nextWarning = Stage.Clock.Seconds + c_secondsBetweenWarnings;
        Tell("SaveFailedH", LocalizationUtil.GetLocalization("SaveFailedD"));
    }

    private void TellUnsavedLeaving()
    {
        if (m_save is { HasFailed: true })
            Tell("SaveFailedH", LocalizationUtil.GetLocalization("SaveFailedLeavingD"));
    }

    /// <summary>Tells what neither the save nor its backup could give back.</summary>
    private void TellDamagedSave()
    {
        var isDamaged = m_save is { IsErased: true } || ProfileManager.Instance is { PlayerProfile.LostRecords.Count: > 0 };
        if (!isDamaged || m_hasToldDamage)
            return;
        m_hasToldDamage = true;
        // While nothing can be written, the damaged file stays where it is.
        var files = m_save!.FilesKeptAside.Select(static file => Path.GetFileName(file))
            .DefaultIfEmpty(DefaultSave.SAVE_NAME + KeyValueSaveFileStream.EXTENSION);
        Tell("SaveDamagedH", LocalizationUtil.GetLocalization("SaveDamagedD", string.Join(", ", files)));
    }

    private void Tell(string title, string text) =>
        new AlertView(Object).Show(LocalizationUtil.GetLocalization(title), text, LocalizationUtil.GetLocalization("NotifyButton"));
}
