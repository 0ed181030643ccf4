using CrumbClub.Engine;

namespace CrumbClub.Localisation;

/// <summary>Shows its object in some languages only. It goes on listening while the object is hidden.</summary>
public sealed class ShowForSpecificLanguage : Component
{
    public string[] WhichLanguages { get; set; } = [];

    protected override void OnWake()
    {
        Apply();
        LocalisationManager.OnLanguageChangedEvent += Apply;
    }

    protected override void OnDestroy() => LocalisationManager.OnLanguageChangedEvent -= Apply;

    private void Apply() => Object.SetActive(WhichLanguages.Contains(LocalisationManager.Instance.CurrentLanguage));
}
