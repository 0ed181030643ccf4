using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Splits what is earned into a few icons and credits each share when its icon lands, at the latest at the next start.</summary>
public sealed class CurrencyFlyingManager : SingletonInstance<CurrencyFlyingManager>
{
    private const int c_leastIcons = 3;
    private const double c_lifeTime = 0.75;
    private const double c_lifeTimeVariation = 0.15;

    private readonly List<FlyingCurrencyIcon> m_icons = [];
    private readonly Dictionary<CurrencyType, List<Transform>> m_destinations = [];

    /// <summary>Told when an icon sets out.</summary>
    public event Action<FlyingCurrencyIcon>? IconSpawned;

    public IReadOnlyList<FlyingCurrencyIcon> Icons => m_icons;

    private static Wallet? Wallet => ProfileManager.Instance?.Wallet;

    /// <summary>Sets the counter at which icons of this currency land; null brings the previous one back.</summary>
    public void SetDestinationLocation(CurrencyType type, Transform? locator)
    {
        if (!HasOwnDestination(type))
            return;
        if (!m_destinations.TryGetValue(type, out var counters))
            m_destinations.Add(type, counters = []);
        if (locator is not null)
            counters.Add(locator);
        else if (counters.Count > 0)
            counters.RemoveAt(counters.Count - 1);
    }

    /// <summary>Removes a counter that is no longer shown, even if another one was set after it.</summary>
    public void RemoveDestinationLocation(CurrencyType type, Transform locator) =>
        m_destinations.GetValueOrDefault(type)?.Remove(locator);

    /// <summary>The counter at which icons of this currency land, which is the coins' for most. Null when no counter is shown.</summary>
    public Transform? GetDestinationByType(CurrencyType type) =>
        m_destinations.GetValueOrDefault(HasOwnDestination(type) ? type : CurrencyType.Soft) is [.., var last] ? last : null;

    /// <summary>Credits everything in flight at once. The caller has to save.</summary>
    public void ClaimInstantly()
    {
        while (m_icons.Count > 0)
        {
            var icon = m_icons[0];
            m_icons.RemoveAt(0);
            Credit(icon);
        }
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnCurrencyEarned += Spawn;
        App.GameEventManager.OnPrestige += ClaimInstantly;
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnCurrencyEarned -= Spawn;
        App.GameEventManager.OnPrestige -= ClaimInstantly;
    }

    protected override void OnUpdate()
    {
        if (m_icons.Count == 0 || App.GameStateManager.IsPrestiging)
            return;
        // A listener may spend at once, which credits all other icons and empties the list.
        for (var i = m_icons.Count - 1; i >= 0; i = Math.Min(i, m_icons.Count) - 1)
        {
            var icon = m_icons[i];
            if (!icon.UpdateTime(Stage.Time.Delta))
                continue;
            m_icons.RemoveAt(i);
            Credit(icon);
            ProfileManager.SaveProfile(instant: false);
            App.GameEventManager.CurrencyReachedDestination(icon);
        }
    }

    private static bool HasOwnDestination(CurrencyType type) => type
        is CurrencyType.Soft or CurrencyType.Premium or CurrencyType.Prestige or CurrencyType.DailySpinTicket
        or CurrencyType.LevelCapCurrency;

    private static void Credit(FlyingCurrencyIcon icon)
    {
        icon.HasLanded = true;
        Wallet?.RemovePendingCurrency(icon.Pending);
        Wallet?.AddCurrency(icon.Pending.Type, icon.CurrencyValue, save: false, updateUI: true);
    }

    /// <summary>What the save file keeps of a share: the currency of the mode that earned it, and the amount.</summary>
    private static WalletCurrency Record(CurrencyType type, double share) =>
        // The value of a win depends on the mode, and the game may restart in another one, so store the party's coins.
        type == CurrencyType.SoftSubNodeValue && ModeManager.Current == ModeType.EventMode
            ? new WalletCurrency { Type = CurrencyType.EventSoft, Value = Math.Ceiling(share * RewardUtil.BossValue) }
            : new WalletCurrency { Type = Wallet.CheckSoftModeType(type), Value = share };

    private void Spawn(
        CurrencyType type,
        double value,
        string? sourceID,
        Vector3 position,
        bool overridePosition,
        CurrencyFlyingPositionConversionType conversion,
        bool useMaxIcons,
        int maxIcons)
    {
        if (!(value > 0) || !double.IsFinite(value))
            return;
        var cap = maxIcons <= value ? maxIcons : (int)value;
        var least = c_leastIcons < cap ? c_leastIcons : 1;
        var count = Math.Max(1, useMaxIcons ? cap : Stage.Random.Next(least, cap + 1));
        var share = Math.Floor(value / count);
        for (var i = 0; i < count; i++)
        {
            var carried = i == 0 ? share + (value - (count * share)) : share;
            Launch(type, carried, overridePosition ? position : null, conversion);
        }

        if (type is not (CurrencyType.Soft or CurrencyType.SoftSubNodeValue))
            ProfileManager.SaveProfile(instant: true);
    }

    private void Launch(
        CurrencyType type, double share, Vector3? start, CurrencyFlyingPositionConversionType conversion)
    {
        var pending = Record(type, share);
        var lifeTime = c_lifeTime + (((Stage.Random.NextDouble() * 2) - 1) * c_lifeTimeVariation);
        var icon = new FlyingCurrencyIcon(pending, start, lifeTime)
        {
            CurrencyType = type,
            StartConversion = conversion,
        };
        Wallet?.AddPendingCurrency(pending);
        m_icons.Add(icon);
        IconSpawned.Tell(icon);
    }
}
