using CrumbClub.Core;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>The reward track of the main game: a reward every few trophies, without end.</summary>
public sealed class ProgressionRewardManager : SingletonInstance<ProgressionRewardManager>
{
    private const string c_isDoubled = "map:doubled";
    private const string c_doublerName = "map_earnings";

    /// <summary>Upper limit for the claimed step, since a damaged save may hold any number.</summary>
    private const int c_mostSteps = 1_000_000;

    private ProgressionRewardDefinition? m_nextGeneratedDefinition;

    public event Action? OnEarningsDoubled;

    public int LastClaimedRewardIndex { get; private set; } = -1;

    /// <summary>The step made up past the end of the track, or none.</summary>
    public ProgressionRewardDefinition? NextGeneratedDefinition => m_nextGeneratedDefinition;

    /// <summary>Saved, since the player may have paid a ticket for it.</summary>
    public bool EarningsDoubled
    {
        get => DefaultSave.Instance.GetBool(c_isDoubled);
        private set => DefaultSave.Instance.SetBool(c_isDoubled, value);
    }

    public bool HasEarnedAllDatabaseRewards => LastClaimedRewardIndex + 1 >= Track.Definitions.Count;

    internal static CTAOffer Doubler { get; } = new(c_doublerName, "double_earnings", c_doublerName);

    private static ProgressionRewardsDatabase Track => App.DefinitionManager.GetProgressionRewardsDatabase();

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    private static ProgressionData Progression =>
        WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode);

    private static List<string> SavedChoice =>
        ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileProgression.NextProgressionRewardIDs ??= [];

    private static double LastThreshold => Track.Definitions[^1].WorldProgressionThreshold;

    private double StepsPastTheEnd => Math.Floor((Progression.WorldProgression - LastThreshold) / GetStepSize());

    public double GetStepSize() => Track.GetStepSize();

    public double GetCurrentRewardThreshold() => HasEarnedAllDatabaseRewards
        ? LastThreshold + GetStepSize() * (StepsPastTheEnd + 1)
        : Track.Definitions[LastClaimedRewardIndex + 1].WorldProgressionThreshold;

    public double GetPreviousRewardThreshold() => HasEarnedAllDatabaseRewards
        ? LastThreshold + GetStepSize() * StepsPastTheEnd
        : Track.Definitions[LastClaimedRewardIndex < 2 ? LastClaimedRewardIndex + 1 : LastClaimedRewardIndex]
            .WorldProgressionThreshold;

    public double GetCurrentUnclaimedRewardThreshold() => HasEarnedAllDatabaseRewards
        ? LastThreshold + GetStepSize() * (LastClaimedRewardIndex - Track.Definitions.Count + 2)
        : Track.Definitions[LastClaimedRewardIndex + 1].WorldProgressionThreshold;

    public double GetProgressionPercentage() => HasEarnedAllDatabaseRewards
        ? (Progression.WorldProgression - (GetCurrentRewardThreshold() - GetStepSize())) / GetStepSize()
        : Track.GetProgressionPercentage(Progression);

    public double GetProgressionRemaining() => HasEarnedAllDatabaseRewards
        ? GetCurrentRewardThreshold() - Progression.WorldProgression
        : Track.GetProgressionRemaining(Progression);

    /// <summary>The next step if it can be claimed now, or none.</summary>
    public ProgressionRewardDefinition? GetNextAvailableRewardDefinition()
    {
        var next = HasEarnedAllDatabaseRewards
            ? m_nextGeneratedDefinition ??= GenerateStep()
            : Track.Definitions[LastClaimedRewardIndex + 1];
        return next.WorldProgressionThreshold <= Progression.WorldProgression ? next : null;
    }

    /// <summary>Grants one of the step's pieces.</summary>
    public RewardDefinition? ClaimNextAvailableReward(int index)
    {
        if (GetNextAvailableRewardDefinition()?.ItemIDs.ElementAtOrDefault(index) is not { } itemID
            || App.DefinitionManager.GetItemDatabase().GetDefinitionByID(itemID) is not { } item)
            return null;
        var reward = RewardDefinition.CreateItemReward(
            $"{item.StartingStarLevel}_Progression_Reward_{itemID}", itemID, -1);
        Advance();
        Grant(reward);
        Finish();
        return reward;
    }

    /// <summary>Grants the currency that the map shows for this step.</summary>
    public void ClainNextCurrencyReward(RewardDefinition reward)
    {
        // One save for both halves of a doubled reward.
        ProfileManager.Instance!.Change(() =>
        {
            Advance();
            Grant(reward);
            if (EarningsDoubled)
                Grant(RewardDefinition.CurrenciesOf(reward, reward.ID + "_doubled"));
            EarningsDoubled = false;
        });
        Finish();
    }

    public void StartRewardDoubler() =>
        RewardedBreak.Offer("MapEarnings", c_doublerName, Doubler, MultplyEarnings);

    public void MultplyEarnings()
    {
        EarningsDoubled = true;
        OnEarningsDoubled?.Invoke();
    }

    protected override void OnWake() => LastClaimedRewardIndex = Math.Clamp(
        ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileProgression.LastClaimedProgressionReward, -1, c_mostSteps);

    private static void Grant(RewardDefinition reward)
    {
        Wallet.AddPendingReward(reward);
        Wallet.ClaimPendingReward(reward, false);
    }

    private static void Finish()
    {
        ProfileManager.SaveProfile(false);
        App.UIEventManager.WorldProgressionUIRefresh();
    }

    private void Advance()
    {
        LastClaimedRewardIndex++;
        m_nextGeneratedDefinition = null;
        SavedChoice.Clear();
    }

    /// <summary>Past the end of the track: two pieces to choose from, the same ones after a restart.</summary>
    private ProgressionRewardDefinition GenerateStep()
    {
        var choice = SavedChoice;
        // A newer game may have drawn pieces that this one doesn't know and can't give.
        if (choice.Count < 2 || !choice.TrueForAll(static id => App.DefinitionManager.GetItemDatabase().GetDefinitionByID(id) is not null))
        {
            choice.Clear();
            DrawChoice(choice);
        }
        return new ProgressionRewardDefinition
        {
            WorldProgressionThreshold = GetCurrentUnclaimedRewardThreshold(),
            ItemIDs = [.. choice],
        };
    }

    private void DrawChoice(List<string> choice)
    {
        var trophies = Progression.WorldProgression;
        using var scope = new ListPoolScope<ItemDefinition>();
        var candidates = scope.List;
        PlayerInventoryManager.Instance!.GetUnownedUnlockedItemDefinitions(false, trophies, candidates);
        if (candidates.Count == 0)
            App.DefinitionManager.GetItemDatabase().GetNonEventDefinitionsByProgression(trophies, candidates);
        for (var i = 0; i < 2 && candidates.Count > 0; i++)
        {
            var drawn = Stage.Random.Next(candidates.Count);
            choice.Add(candidates[drawn].ID);
            // The last one left is offered twice rather than alone.
            if (candidates.Count > 1)
                candidates.FastEraseAt(drawn);
        }
    }
}
