using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

// One scene loads at a time and one unloads at a time; further requests wait for their turn.
public sealed partial class SceneStateManager
{
    private static readonly SceneName[] s_initialScenes =
    [
        SceneName.ModeLoad, SceneName.SideButtons, SceneName.GameVisuals, SceneName.Game, SceneName.GeneratorUI,
        SceneName.Store, SceneName.ItemsCollection, SceneName.GameplayGifts, SceneName.LimitedTimeEvents,
        SceneName.EarningsMultiplier, SceneName.Prestige, SceneName.Social, SceneName.Offline, SceneName.NeedMoreCurrency,
        SceneName.CurrentMission, SceneName.PlayerInfo,
    ];

    public void Load(SceneName sceneName) => StartSequence(LoadRoutine(sceneName));

    public void Unload(SceneName sceneName) => StartSequence(UnloadRoutine(sceneName));

    /// <summary>Opens a screen and ends once it is up; nothing happens when it is up already.</summary>
    public IEnumerator LoadRoutine(SceneName sceneName)
    {
        if (GetScene(sceneName) is not { } scene)
            yield break;
        while (LoadingScene)
            yield return null;
        if (IsSceneLoaded(sceneName))
            yield break;

        LoadingScene = true;
        var load = Stage.Load(scene.CreateBuilder());
        yield return load;
        if (load.Root is { } root)
            m_loadedScenes.Add((sceneName, root));
        LoadingScene = false;
    }

    /// <summary>Closes a screen and ends once it is gone.</summary>
    public IEnumerator UnloadRoutine(SceneName sceneName)
    {
        while (UnloadingScene)
            yield return null;
        var index = m_loadedScenes.FindIndex(scene => scene.Name == sceneName);
        if (index < 0)
            yield break;

        UnloadingScene = true;
        var root = m_loadedScenes[index].Root;
        if (root.GetInChildren<ScreenAnimation>() is { } animation)
            yield return animation.Close();
        else if (m_registeredScreens.Exists(screen => screen.SceneName == sceneName && screen.IsClosable))
            AudioManager.PlayOneShot(ScreenAnimation.CloseEvent);
        root.Destroy();
        m_loadedScenes.RemoveAll(scene => scene.Root == root);
        yield return null;
        UnloadingScene = false;
    }

    /// <summary>Closes everything, for a game that starts anew.</summary>
    public IEnumerator UnloadAllScenes()
    {
        // A mode change that is still running may open more screens meanwhile.
        while (LoadingScene || m_loadedScenes.Count > 0)
            yield return LoadingScene ? null : UnloadRoutine(m_loadedScenes[0].Name);
    }

    private void LoadInitialScenes()
    {
        IsLoadingInitialScenes = true;
        var scenes = s_initialScenes.ToList();
        if (LimitedTimeEventsManager.Instance?.LimitedTimeEventFlashEventManager.CurrentLimitedTimeEventFlashEvent is not null)
            scenes.Add(SceneName.LimitedTimeEventFlashEvent);
        scenes.Add(SceneName.BottomBar);
        scenes.Add(SceneName.Tutorial);
        var progress = WorldProgressionManager.Instance?.GetModeProgressionData(ModeType.MainMode);
        var ownCat = ProfileManager.Instance?.PlayerProfile.ClickerProfileCatStyle.CatStyle;
        if (progress is { WorldProgression: 0, Node: 0 } && string.IsNullOrEmpty(ownCat?.ID))
            scenes.Add(SceneName.CatSelection);
        StartSequence(LoadInOrder(scenes));
    }

    private IEnumerator LoadInOrder(List<SceneName> scenes)
    {
        foreach (var scene in scenes)
            yield return LoadRoutine(scene);
        IsLoadingInitialScenes = false;
    }
}
