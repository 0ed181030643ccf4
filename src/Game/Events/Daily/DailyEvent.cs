using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A day with its missions and its wheel.</summary>
public sealed class DailyEvent : LimitedTimeEvent
{
    private const string c_spinCost = "daily_spin";

    private static readonly string[] s_missionIDs =
    [
        "Trophies_1", "Trophies_2", "PlayTime_2", "ProgressionFood_2", "DailyDonutAttempts_1", "TapAndAutoTap_1",
        "OutfitPhoto_1",
    ];

    private static readonly string[] s_rewardIDs =
    [
        "daily_spin_reward_1", "daily_spin_reward_2", "daily_spin_reward_3", "daily_spin_reward_4", "daily_spin_reward_5",
        "daily_spin_reward_6",
    ];

    /// <summary>For players who can't use the last prize yet.</summary>
    private static readonly string[] s_firstRewardIDs = [.. s_rewardIDs[..5], s_rewardIDs[3]];

    private RewardDefinition? m_nextReward;
    private CostDefinition? m_spinCost;

    public DailyEvent(
        LimitedTimeEventSheduleDefinition schedule, LimitedTimeEventDefinition? definition, DailyEventSaveData? save = null)
        : base(schedule, definition)
    {
        if (save?.Missions is { Count: > 0 } missions)
            missions.ForEach(Resume);
        else
            Array.ForEach(s_missionIDs, AddNewMission);
    }

    public List<Mission> Missions { get; } = [];

    /// <summary>Missions whose reward waits for the player.</summary>
    public List<Mission> MissionsReadyToClaim =>
        Missions.FindAll(static mission => mission is { MissionCompleted: true, MissionRewardClaimed: false });

    public List<Mission> MissionsUncompleted => Missions.FindAll(static mission => !mission.MissionCompleted);

    /// <summary>The prizes on the wheel, clockwise from the top.</summary>
    public IReadOnlyList<string> DailySpinRewardIDs =>
        FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomPrestige) ? s_rewardIDs : s_firstRewardIDs;

    public CostDefinition? DailySpinCost => m_spinCost ??= App.DefinitionManager.GetCostByID(c_spinCost);

    /// <summary>What the next spin wins. It stays the same until it is paid.</summary>
    public RewardDefinition? NextReward => m_nextReward ?? RandomizeNextReward();

    /// <summary>Where it lies on the wheel, from 0; -1 for none.</summary>
    public int NextRewardIndex => NextReward is { ID: var id } ? DailySpinRewardIDs.ToList().IndexOf(id) : -1;

    /// <summary>A spin is paid for, and its prize not handed over yet.</summary>
    public bool IsSpinSold { get; private set; }

    internal DailyEventSaveData ToSave() => new(
        ID, Schedule.StartTimeEpoch, UtilTime.ConvertToEpochSeconds(EndDate),
        Missions.ConvertAll(static mission => mission.ToSave()), [.. DailySpinRewardIDs]);

    public override void EndEvent()
    {
        base.EndEvent();
        // Unsubscribes yesterday's missions, which would go on counting.
        Missions.ForEach(static mission => mission.CleanUp());
    }

    public void AddNewMission(string id) => Resume(new MissionSaveData(id, 0, false));

    public RewardDefinition? RandomizeNextReward()
    {
        var prizes = DailySpinRewardIDs;
        return m_nextReward = App.DefinitionManager.GetRewardByID(prizes[Engine.Stage.Current.Random.Next(prizes.Count)]);
    }

    /// <summary>Sells a spin. Its prize belongs to the player from now on, whatever happens to the wheel.</summary>
    public void StartClaimDailySpinReward()
    {
        if (IsSpinSold)
            return;
        if (NextReward is not { } prize || DailySpinCost is not { } cost)
        {
            Log.Error(LogID.GAME_CORE, "Something went wrong");
            return;
        }

        var profile = ProfileManager.Instance!;
        using (profile.HoldSaves())
        {
            if (!profile.Wallet.SpendCurrency(cost, save: true, updateUI: true))
                return;
            profile.Wallet.AddPendingReward(prize);
            IsSpinSold = true;
        }

        // The wheel may still turn when the next day begins.
        LimitedTimeEventsManager.Instance!.DailyEventsManager.SpinningEvent = this;
        SceneStateManager.Instance?.Load(SceneName.DailySpin);
    }

    public void ClaimDailySpinReward()
    {
        if (!IsSpinSold)
            return;
        IsSpinSold = false;
        ProfileManager.Instance!.Wallet.ClaimPendingReward(m_nextReward!.ID, instant: false);
        m_nextReward = null;
    }

    private static Mission GetNewMission(MissionDefinition definition) => definition.MissionType switch
    {
        MissionType.PlayTime => new MissionPlayTime(),
        MissionType.Trophies => new MissionTrophies(),
        MissionType.ProgressionFood => new MissionProgressionFood(),
        MissionType.DailyDonutAttempts => new MissionDailyDonutAttempts(),
        MissionType.TapAndAutoTap => new MissionTapAndAutoTap(),
        MissionType.OutfitPhoto => new MissionOutfitPhoto(),
        MissionType.UnlockMissions => new MissionUnlockMissions(),
        _ => new Mission(),
    };

    private void Resume(MissionSaveData save)
    {
        if (App.DefinitionManager.GetMissionDatabase().GetDefinitionByID(save.ID ?? "") is not { } definition)
        {
            Log.Warning(LogID.GAME_CORE, "NULL!");
            return;
        }

        var mission = GetNewMission(definition);
        // Added first: some missions are completed by `Initialize`, and listeners to that read this list.
        Missions.Add(mission);
        mission.Initialize(definition, save);
    }
}
