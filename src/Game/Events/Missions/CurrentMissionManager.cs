/*
 * Holds one mission at a time and replaces it once it is paid. On waking it resumes the saved
 * mission, or draws one at random if there is none to resume. Each change goes through
 * `SetupMissions`, which silences the old mission before the new one starts to count. The mission
 * screen reads the mission with `GetCurrentMission` and pays it through `TryClaimMission`.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Keeps the player on a mission: as soon as one is paid, another is drawn.</summary>
public sealed class CurrentMissionManager : SingletonInstance<CurrentMissionManager>
{
    /// <summary>
    /// Needs at least two ids, because `GetNewMissionID` leaves out the current one and then picks
    /// from the rest. With these five it picks from four, or from five if the current mission is
    /// not in the list.
    /// </summary>
    private readonly List<string> m_missionIDs =
    [
        "current_mission_TapAndAutoTap_1", "current_mission_TapAndAutoTap_2", "current_mission_ProgressionFood_1",
        "current_mission_ProgressionFood_2", "current_mission_Trophies_1",
    ];

    private Mission? m_mission;

    /// <summary>
    /// Draws a mission if an id without a definition has left none.
    /// </summary>
    public Mission GetCurrentMission() => m_mission ?? GetNewMission();

    /// <summary>Draws a mission and puts the player on it.</summary>
    public Mission GetNewMission()
    {
        // The result below is non-null only if the database knows the drawn id and so gives a
        // definition.
        SetupMissions(GetNewMissionID());
        return m_mission!;
    }

    /// <summary>Any mission but the current one.</summary>
    public string GetNewMissionID()
    {
        var others = m_missionIDs.FindAll(id => id != m_mission?.Definition.ID);
        return others[Stage.Random.Next(others.Count)];
    }

    public void SetupMissions(string missionID) => SetupMissions(new MissionSaveData(missionID, 0, false));

    public void SetupMissions(MissionSaveData missionSave)
    {
        // Comes first, since a replaced mission that still listened would go on counting events.
        m_mission?.CleanUp();
        var definition = App.DefinitionManager.GetMissionDatabase().GetDefinitionByID(missionSave.ID);
        m_mission = GetNewMission(definition);
        if (definition is not null)
            m_mission?.Initialize(definition, missionSave);
    }

    public static Mission? GetNewMission(MissionDefinition? definition) => definition?.MissionType switch
    {
        null => null,
        MissionType.PlayTime => new MissionPlayTime(),
        MissionType.Trophies => new MissionTrophies(),
        MissionType.ProgressionFood => new MissionProgressionFood(),
        MissionType.DailyDonutAttempts => new MissionDailyDonutAttempts(),
        MissionType.TapAndAutoTap => new MissionTapAndAutoTap(),
        MissionType.GameplayGifts => new MissionGameplayGift(),
        MissionType.OutfitPhoto => new MissionOutfitPhoto(),
        _ => new Mission()
    };

    /// <summary>Pays a completed mission, whose coins fly from that place, and starts the next.</summary>
    public void TryClaimMission(SceneObject postion)
    {
        if (m_mission is not { MissionCompleted: true } mission)
            return;
        mission.ClaimReward(UtilUI.GetUIGameCamerasOffset(postion.Transform));
        // The paid mission is still the current one while the id is drawn, so it can't come up
        // twice in a row.
        SetupMissions(GetNewMissionID());
        ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileProgression.NbMissionCompletedThisLevel++;
        ProfileManager.SaveProfile(instant: false);
    }

    protected override void OnWake()
    {
        // A saved mission whose reward was claimed is not resumed.
        if (ProfileManager.Instance?.PlayerProfile.ClickerPlayerProfileProgression.CurrentMission
            is { MissionRewardClaimed: false } saved)
            SetupMissions(saved);
        else
            SetupMissions(GetNewMissionID());
    }

    /// <summary>
    /// Stops the last mission from listening once its manager is gone.
    /// </summary>
    protected override void OnDestroy() => m_mission?.CleanUp();
}
