using CrumbClub.Engine;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>The same question as <see cref="ProfileConflictScreen"/> in a few words, for a place inside another screen.</summary>
public sealed class GameCloudConflictPopup : Component
{
    private CloudConflict? m_cloudConflict;

    public void Show(CloudConflict conflict)
    {
        m_cloudConflict = conflict;
        Object.SetActive(true);
    }

    public void OnUseLocal() => Use(m_cloudConflict?.LocalProfile);

    public void OnUseCloud() => Use(m_cloudConflict?.ServerProfile);

    private void Use(CloudProfile? profile)
    {
        if (profile is null)
            return;
        var conflict = m_cloudConflict!;
        m_cloudConflict = null;
        conflict.OnSelectedCallback(profile);
        Object.SetActive(false);
    }
}
