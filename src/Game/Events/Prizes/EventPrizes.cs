using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Events;

/// <summary>The currencies won at one step of a party's prize track. Steps are claimed in order, each once.</summary>
/// <param name="Step">Position on the track.</param>
/// <param name="Main">None if it is clothes, which are paid at the end, or was fetched already.</param>
/// <param name="Bonus">The same on the second row.</param>
public sealed record EventPrizes(int Step, RewardDefinition? Main, RewardDefinition? Bonus)
{
    private const string c_doubled = "party:doubled";

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    public IEnumerable<RewardDefinition> All => new[] { Main, Bonus }.OfType<RewardDefinition>();

    /// <summary>The player has doubled them for a cat break or a ticket.</summary>
    public bool IsDoubled => DefaultSave.Instance.GetString(c_doubled) == Mark;

    private string Mark => FormattableString.Invariant($"{ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents.CurrentEventID} {Step}");

    /// <summary>The lowest step that is reached and has something to fetch, or none.</summary>
    public static EventPrizes? FindNext(
        LimitedTimeEventDefinition definition, ClickerPlayerProfileProgression progress, double trophies)
    {
        var (main, bonus) = (progress.LastClaimedProgressionReward, progress.LastClaimedProgressionSubsReward);
        var earned = LimitedTimeEventsManager.GetEarnedProgressionIndex(trophies, definition, false);
        for (var step = Math.Max(0, Math.Min(main, bonus) + 1); step <= earned; step++)
        {
            var reward = definition.RewardsDefinitions[step];
            var prizes = new EventPrizes(
                step, step > main ? Find(reward.RewardId) : null, step > bonus ? Find(reward.SubsRewardId) : null);
            if (prizes.All.Any())
                return prizes;
        }

        return null;

        static RewardDefinition? Find(string id) =>
            LimitedTimeEventDefinition.IsOutfitID(id) ? null : App.DefinitionManager.GetRewardByID(id);
    }

    /// <summary>Doubles both prizes. Saved at once, so that they can't be doubled again after a restart.</summary>
    public void Double()
    {
        DefaultSave.Instance.SetString(c_doubled, Mark);
        ProfileManager.SaveProfile(instant: true);
    }

    /// <summary>What is left of them after the party. Its coins end with it, fetched or not.</summary>
    public EventPrizes WithoutCoins()
    {
        return this with { Main = Remove(Main), Bonus = Remove(Bonus) };

        static RewardDefinition? Remove(RewardDefinition? prize) => prize is null
            ? null
            : RewardDefinition.DuplicateWithNewID(prize, prize.ID) with { SoftCurrencyValue = 0, SoftCurrencySubNodeValue = 0 };
    }

    public void Claim(ClickerPlayerProfileProgression progress, bool instant)
    {
        var profile = ProfileManager.Instance!;
        var times = IsDoubled ? 2 : 1;
        using (profile.HoldSaves())
        {
            DefaultSave.Instance.SetString(c_doubled, null);
            progress.LastClaimedProgressionReward = Math.Max(progress.LastClaimedProgressionReward, Step);
            progress.LastClaimedProgressionSubsReward = Math.Max(progress.LastClaimedProgressionSubsReward, Step);
            foreach (var prize in All)
            {
                for (var i = 0; i < times; i++)
                    Wallet.ClaimReward(prize, instant);
                if (instant)
                    Wallet.ShowPaid(prize);
            }

            ProfileManager.SaveProfile(instant: true);
        }
    }
}
