/*
 * Owns both boosts, sells their levels and switches their buffs with the game mode. SetUpBoosts
 * replaces the boost objects for a new or a restored party, but doesn't apply them; that happens
 * when a change to event mode starts, or when a level is bought. Anyone holding a boost must
 * therefore fetch it again after a setup.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The two boosts of a party. They help only there, and are gone with it.</summary>
public sealed class LimitedTimeEventBoostManager
{
    private const string c_fpsBoostID = "event_boost_fps";
    private const string c_coinBoostID = "event_boost_coins";
    private const string c_costID = "event_boost_cost";
    private const double c_maxLevel = 4;

    private readonly GameEventManager m_bus = App.GameEventManager;

    public LimitedTimeEventBoostManager()
    {
        BoostFPS = SetUpBoost(c_fpsBoostID, 0);
        BoostCoins = SetUpBoost(c_coinBoostID, 0);
        m_bus.OnModeChangeStarted += OnModeChangeStarted;
    }

    public LimitedTimeEventBoost BoostFPS { get; private set; }

    public LimitedTimeEventBoost BoostCoins { get; private set; }

    public CostDefinition? LevelUpCost => App.DefinitionManager.GetCostByID(c_costID);

    /// <summary>False until the current party is known. Until then the saved levels must not be overwritten.</summary>
    public bool IsSetUp { get; private set; }

    /// <summary>Starts a new party at level 0, or restores the levels that were bought for the current one.</summary>
    public void SetUpBoosts(bool isNewEvent)
    {
        // A new party ignores the saved levels; a missing profile also leads to level 0.
        var saved = isNewEvent ? null : ProfileManager.Instance?.PlayerProfile.ClickerProfileEvents;
        // The old objects must drop their buffs before they are replaced, since nothing else
        // remembers which buffs were theirs.
        ResetBoosts();
        BoostFPS = SetUpBoost(c_fpsBoostID, saved?.EventBoostLevelFPS ?? 0);
        BoostCoins = SetUpBoost(c_coinBoostID, saved?.EventBoostLevelCoins ?? 0);
    }

    public bool TryPurchaseBoost(LimitedTimeEventBoost? boost)
    {
        // A full boost or an unknown cost is refused before any money moves.
        if (boost is null or { IsMaxLevel: true } || LevelUpCost is not { } cost)
            return false;
        var profile = ProfileManager.Instance!;
        // The payment asks for a save before the level has risen. The hold spans both steps, so
        // that they belong to one save.
        using (profile.HoldSaves())
        {
            if (!profile.Wallet.SpendCurrency(cost, save: true, updateUI: true))
                return false;
            boost.LevelUpBoost();
            return true;
        }
    }

    public void ResetBoosts()
    {
        BoostFPS.Reset();
        BoostCoins.Reset();
        // Set here rather than in the constructor, whose level 0 boosts are only placeholders for
        // the saved levels.
        IsSetUp = true;
    }

    public void RemoveEvents() => m_bus.OnModeChangeStarted -= OnModeChangeStarted;

    private LimitedTimeEventBoost SetUpBoost(string buffID, double level) => new(buffID, level, c_maxLevel, this);

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        foreach (var boost in (ReadOnlySpan<LimitedTimeEventBoost>)[BoostFPS, BoostCoins])
        {
            // ApplyBuff skips level 0 and replaces an earlier buff, so entering the event mode
            // again doesn't stack anything.
            if (mode == ModeType.EventMode)
                boost.ApplyBuff();
            else if (mode == ModeType.MainMode)
                boost.RemoveBuff();
        }
    }
}
