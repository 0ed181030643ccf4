using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

// A save that fails, or was damaged, is news for the player and not only for a log.
public sealed partial class App
{
    /// <summary>Limits the warnings about a disk that fails again and again.</summary>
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
        // A failure after a successful save is a new one, and is told again.
        m_hasToldFailure &= !failure.IsNews;
        // While the game quits, TellUnsavedLeaving warns after the last attempt to save.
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

    /// <summary>Warns if anything could be read neither from the save nor from its backup.</summary>
    private void TellDamagedSave()
    {
        var isDamaged = m_save is { HasLosses: true } || ProfileManager.Instance is { PlayerProfile.LostRecords.Count: > 0 };
        if (!isDamaged || m_hasToldDamage)
            return;
        m_hasToldDamage = true;
        // While nothing can be written, the damaged file stays where it is.
        var files = m_save!.FilesKeptAside.Select(static file => Path.GetFileName(file))
            .DefaultIfEmpty(DefaultSave.SAVE_NAME + KeyValueSaveFileStream.EXTENSION);
        Tell("SaveDamagedH", LocalizationUtil.GetLocalization("SaveDamagedD", string.Join(", ", files)));
    }

    /// <summary>Shows a text that is already in the player's language, under the title of that key.</summary>
    internal void Tell(string title, string text) =>
        new AlertView(Object).Show(LocalizationUtil.GetLocalization(title), text, LocalizationUtil.GetLocalization("NotifyButton"));
}
