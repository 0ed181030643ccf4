/*
 * Plays a sound when a flying currency icon reaches its destination, chosen by SoundOf from the
 * currency's type, and one fixed sound when a change of progression theme starts. It listens on
 * two event buses, from OnEnable until OnDisable, and keeps no state.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>What is heard when earned currency lands, and when another district opens.</summary>
public sealed class ProgressionAudio : Component
{
    private const string c_district = "rewards/district";

    /// <summary>Null for currencies that land without a sound.</summary>
    internal static string? SoundOf(CurrencyType type) => type switch
    {
        CurrencyType.Soft or CurrencyType.SoftSubNodeValue => "rewards/coin",
        CurrencyType.Premium => "rewards/gem",
        CurrencyType.Prestige => "rewards/donut",
        CurrencyType.DailySpinTicket => "rewards/ticket",
        CurrencyType.LevelCapCurrency => "rewards/star",
        CurrencyType.SeedType1 or CurrencyType.SeedType2 or CurrencyType.SeedType3 or CurrencyType.SeedType4 => "rewards/seed",
        _ => null
    };

    protected override void OnEnable()
    {
        App.GameEventManager.OnCurrencyReachedDestination += OnCurrencyReachedDestination;
        App.UIEventManager.OnProgressionThemeChangeStart += OnFoodItemSpawned;
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnCurrencyReachedDestination -= OnCurrencyReachedDestination;
        App.UIEventManager.OnProgressionThemeChangeStart -= OnFoodItemSpawned;
    }

    /// <summary>
    /// For a type without a sound, the null from SoundOf goes on to PlayOneShot as it is.
    /// </summary>
    private static void OnCurrencyReachedDestination(FlyingCurrencyIcon icon) => AudioManager.PlayOneShot(SoundOf(icon.CurrencyType));

    /// <summary>
    /// Runs at the start of the theme change, not its end, and plays the same sound whichever theme
    /// comes.
    /// </summary>
    private static void OnFoodItemSpawned(ProgressionTheme theme) => AudioManager.PlayOneShot(c_district);
}
