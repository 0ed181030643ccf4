using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Items;

/// <summary>Has a new player choose between two cats. The chosen one cheers, and the game begins.</summary>
public sealed class CatSelectionScreen : ScreenBase
{
    private const string c_chosenSound = "cat/hello";
    private const double c_secondsBetweenHops = 0.15;
    private const double c_secondsToCelebrate = 1;
    private const float c_swayDegrees = 2;
    private const float c_swaySeconds = 4;

    private float m_time;

    public CatGenerator? CatGenerator { get; set; }

    public CatCandidate? CandidateOne { get; set; }

    public CatCandidate? CandidateTwo { get; set; }

    /// <summary>Sways a little.</summary>
    public SceneObject? Logo { get; set; }

    public void CatChoiceOne() => Choose(CandidateOne!, CatGenerator!.GetStyleOne, 0);

    public void CatChoiceTwo() => Choose(CandidateTwo!, CatGenerator!.GetStyleTwo, 1);

    protected override void AddEvents()
    {
        CandidateOne!.Button!.OnButtonPressed += CatChoiceOne;
        CandidateTwo!.Button!.OnButtonPressed += CatChoiceTwo;
    }

    protected override void RemoveEvents()
    {
        CandidateOne!.Button!.OnButtonPressed -= CatChoiceOne;
        CandidateTwo!.Button!.OnButtonPressed -= CatChoiceTwo;
    }

    protected override void RefreshScreen()
    {
        CatGenerator!.GenerateCatStyle();
        StartSequence(CallCats());
    }

    protected override void OnUpdate()
    {
        m_time += Stage.Time.Delta;
        if (Logo is not null)
            Logo.Transform.LocalRotation = c_swayDegrees * MathF.Sin(m_time / c_swaySeconds * MathF.Tau);
    }

    private void Choose(CatCandidate chosen, CatStyle style, int choice)
    {
        SetPlayersCat(style, CatGenerator!.GetPatternIndex(choice));
        chosen.Cheer();
        AudioManager.PlayOneShot(c_chosenSound);
    }

    private void SetPlayersCat(CatStyle style, int patternIndex)
    {
        var look = ProfileManager.Instance!.PlayerProfile.ClickerProfileCatStyle;
        look.CatPattern = patternIndex;
        look.PopulateData(style);
        App.GameEventManager.CatStyleChanged(style);
        ProfileManager.SaveProfile(instant: true);
        StartSequence(Celebrate());
    }

    private IEnumerator CallCats()
    {
        // The loading screen would hide the cats as they come in.
        while (SceneStateManager.Instance is { IsLoadingOrUnloadingScene: true } or { IsLoadingInitialScenes: true })
            yield return null;
        CandidateOne!.HopIn();
        yield return Wait.Seconds(c_secondsBetweenHops);
        CandidateTwo!.HopIn();
    }

    private IEnumerator Celebrate()
    {
        CandidateOne!.Button!.Object.SetActive(false);
        CandidateTwo!.Button!.Object.SetActive(false);
        yield return Wait.Seconds(c_secondsToCelebrate);
        CloseScreen();
    }
}
