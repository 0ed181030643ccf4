using CrumbClub.Engine;

namespace CrumbClub.Localisation;

/// <summary>Shows its object in some languages only. It goes on listening while the object is hidden.</summary>
public sealed class ShowForSpecificLanguage : Component
{
    private bool m_isAwake;

    public string[] WhichLanguages
    {
        get;
        set
        {
            field = value;
            // An object that is deactivated before it wakes never wakes, and so never listens for another language.
            if (m_isAwake)
                Apply();
        }
    } = [];

    protected override void OnWake()
    {
        m_isAwake = true;
        Apply();
        LocalisationManager.OnLanguageChangedEvent += Apply;
    }

    protected override void OnDestroy() => LocalisationManager.OnLanguageChangedEvent -= Apply;

    private void Apply() => Object.SetActive(WhichLanguages.Contains(LocalisationManager.Instance.CurrentLanguage));
}
