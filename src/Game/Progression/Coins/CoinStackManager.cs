/*
 * Keeps the coin stacks lying on the table and turns them into money when they are claimed. A
 * CoinStackEarned event adds a stack, or enlarges one if the table is full; each new stack's value
 * is also entered in the wallet as pending. All ways of claiming end in ClaimCoinStack, which
 * takes the stack off the table, withdraws the pending entry, pays and then announces it. The list
 * and the pending entries must change together, or coins would be lost or counted twice.
 */
using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Progression;

/// <summary>Coins earned by eating land on the table. The player sweeps them up; none stay there when the game closes.</summary>
public sealed class CoinStackManager : SingletonInstance<CoinStackManager>
{
    private const int c_maxStacksPerSection = 7;
    private const int c_maxStackSections = 2;
    private const int c_stacksOnTheLeftFirst = 6;
    /// <summary>
    /// Stacks below this size are preferred when a full table has to take more coins.
    /// </summary>
    private const int c_fullSize = 3;

    private readonly List<CoinStack> m_coinStacks = [];

    /// <summary>While the table is still empty, coins land on the left, where the first lesson points.</summary>
    public bool IsForceLeftStack { get; set; } = true;

    public IReadOnlyList<CoinStack> CoinStacks => m_coinStacks;

    /// <summary>
    /// Two sections of 7 make room for 14 stacks.
    /// </summary>
    public int GetMaxStackCount => c_maxStacksPerSection * c_maxStackSections;

    /// <summary>An early lesson is about these coins, so they must stay.</summary>
    public bool IsTutorialStack =>
        TutorialManager.IsInSequence && !FeatureUnlockManager.IsFeatureUnlocked(FeatureID.ItemCollection);

    public bool HasCoinsOnTable() => m_coinStacks.Count > 0;

    public bool CanSpawnStack(int section)
    {
        var count = 0;
        foreach (var stack in m_coinStacks)
        {
            if (stack.CoinStackSection == section)
                count++;
        }
        return count < c_maxStacksPerSection;
    }

    /// <summary>Claims all coins at once, except those that a lesson is about.</summary>
    public void ClaimInstantly(bool skipFlyingIcons)
    {
        WorldProgressionManager.Instance?.PayForTheWinAtOnce();
        // Coins of a running lesson stay on the table here, whereas ClaimBeforeClosing takes them
        // too.
        if (!IsTutorialStack)
            ClaimAllCoinStacks(skipFlyingIcons);
    }

    /// <summary>Pays all stacks, and what a won fight still owes, into the wallet before the game closes.</summary>
    public void ClaimBeforeClosing()
    {
        WorldProgressionManager.Instance?.PayForTheWinAtOnce();
        ClaimAllCoinStacks(skipFlyingIcons: true);
    }

    public void ClaimAllCoinStacks(bool skipFlyingIcons)
    {
        using var scope = new ListPoolScope<CoinStack>();
        var stacks = scope.List;
        // Works on a copy, because ClaimCoinStack removes from m_coinStacks and a foreach over
        // that list would throw.
        stacks.AddRange(m_coinStacks);
        foreach (var stack in stacks)
            ClaimCoinStack(stack, skipFlyingIcons, overrideIconCount: true, 1);
    }

    public void ClaimAllCoinStacksInSection(bool skipFlyingIcons, int section)
    {
        using var scope = new ListPoolScope<CoinStack>();
        var stacks = scope.List;
        stacks.AddRange(m_coinStacks);
        foreach (var stack in stacks)
        {
            // Unlike claiming everything, which shows one icon per stack, this lets each stack use
            // its own icon count.
            if (stack.CoinStackSection == section)
                ClaimCoinStack(stack, skipFlyingIcons, overrideIconCount: false, 0);
        }
    }

    public void ClaimCoinStack(
        CoinStack stack, bool skipFlyingIcons, bool overrideIconCount, int overrideIconCountNumber)
    {
        // Remove the stack before paying: a save made during the payment must not hold the coins twice.
        if (!m_coinStacks.Remove(stack))
            return;
        var wallet = ProfileManager.Instance!.Wallet;
        // Withdraws the same Saved object that AddCoinStack entered, before its value becomes real
        // money.
        wallet.RemovePendingCurrency(stack.Saved);
        // Without icons the wallet is paid directly; otherwise the amount goes out with the
        // CurrencyEarned event, together with the stack's place so the icons can start there.
        if (skipFlyingIcons)
        {
            wallet.AddCurrency(CurrencyType.Soft, stack.CurrencyValue, save: false, updateUI: true);
        }
        else
        {
            App.GameEventManager.CurrencyEarned(
                CurrencyType.Soft, stack.CurrencyValue, null, new Vector3(stack.CoinStackPosition, 0),
                overridePosition: true, CurrencyFlyingPositionConversionType.WorldSpaceToCanvas, stack.UseMaxIcons,
                overrideIconCount ? overrideIconCountNumber : stack.IconCount);
        }
        App.GameEventManager.CoinStackClaimed(stack);
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnCoinStackEarned += OnCoinStackEarned;
        App.GameEventManager.OnBossReady += OnBossReady;
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnCoinStackEarned -= OnCoinStackEarned;
        App.GameEventManager.OnBossReady -= OnBossReady;
    }

    private void OnCoinStackEarned(double value, bool useMaxIcons, int maxIcons)
    {
        // AddCoinStack needs a side with room, and this check guarantees one: fewer than 14 stacks
        // means at least one side has fewer than 7.
        if (m_coinStacks.Count >= GetMaxStackCount)
            AddCurrencyToARandomStack(value);
        else
            AddCoinStack(value, useMaxIcons, maxIcons);
    }

    private void OnBossReady(BossProgression boss) => ClaimAllCoinStacks(skipFlyingIcons: false);

    private void AddCoinStack(double value, bool useMaxIcons, int maxIcons)
    {
        var section = 0;
        // While the left is forced, the first 6 stacks go there, which stays within its limit of
        // 7. From then on, or when it is not forced, any side with room may be drawn.
        if (!IsForceLeftStack || m_coinStacks.Count >= c_stacksOnTheLeftFirst)
        {
            using var scope = new ListPoolScope<int>();
            var withRoom = scope.List;
            for (var i = 0; i < c_maxStackSections; i++)
            {
                if (CanSpawnStack(i))
                    withRoom.Add(i);
            }
            // With 7 stacks on the left and 6 on the right, only section 1 is in the list, so it
            // is sure to be chosen.
            section = withRoom[Stage.Random.Next(withRoom.Count)];
        }
        // The last two numbers bound the starting size: a stack with several icons starts at 2,
        // and a value below 2 leaves it at 0.
        var stack = new CoinStack(section, value, useMaxIcons, maxIcons, 0, 2);
        m_coinStacks.Add(stack);
        // Entered as pending before the stack is announced, so listeners already find it in the
        // wallet.
        ProfileManager.Instance!.Wallet.AddPendingCurrency(stack.Saved);
        App.GameEventManager.CoinStackSpawned(stack);
    }

    private void AddCurrencyToARandomStack(double value)
    {
        using var scope = new ListPoolScope<CoinStack>();
        var candidates = scope.List;
        foreach (var stack in m_coinStacks)
        {
            if (stack.CoinStackSize < c_fullSize)
                candidates.Add(stack);
        }
        // If every stack has reached full size, all of them take part again, so the payment still
        // finds a place and sizes can go past 3.
        if (candidates.Count == 0)
            candidates.AddRange(m_coinStacks);
        var chosen = candidates[Stage.Random.Next(candidates.Count)];
        // Raises the stack's saved value and its size by one, however small the payment. The stack
        // count stays the same.
        chosen.AddCurrency(value);
        App.GameEventManager.CoinStackSizeIncreased(chosen);
    }
}
