using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

// A save that fails, or was damaged, is news for the player and not only for a log.
public sealed partial class App
{
    private KeyValueSave? m_save;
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
        // Whoever is leaving hears of it once everything has been tried.
        if (m_hasToldFailure || Stage.Notices.IsQuitAsked)
            return;
        m_hasToldFailure = true;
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
