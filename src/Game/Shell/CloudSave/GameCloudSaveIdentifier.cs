using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Localisation;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Whose saved game it is and how far it has come.</summary>
public sealed class GameCloudSaveIdentifier : ICloudSaveIdentifier
{
    private const string c_timestamp = "Timestamp";
    private const string c_dunvelId = "DunvelID";
    private const string c_progress = "Progress";
    private const string c_currency = "Currency";

    /// <summary>The local time at which it was taken.</summary>
    public DateTime SaveTimestamp { get; private set; }

    public long DunvelId { get; private set; }

    /// <summary>The trophies that were won.</summary>
    public double Progress { get; private set; }

    public double PremiumCurrency { get; private set; }

    /// <summary>Which is ahead. When they were taken doesn't matter.</summary>
    public static int Compare(GameCloudSaveIdentifier first, GameCloudSaveIdentifier second)
    {
        var order = first.DunvelId.CompareTo(second.DunvelId);
        if (order == 0)
            order = first.Progress.CompareTo(second.Progress);
        return order == 0 ? first.PremiumCurrency.CompareTo(second.PremiumCurrency) : order;
    }

    public void PopulateValuesFromGame()
    {
        SaveTimestamp = Stage.Current.Clock.UtcNow.ToLocalTime();
        DunvelId = GameDunvelManager.GetDunvelId();
        if (WorldProgressionManager.Instance?.GetModeProgressionData(ModeType.MainMode) is { } progression)
            Progress = progression.WorldProgression;
        // Rounded as in the file, or the game would take its own copy for another one.
        PremiumCurrency = ToDouble(ToText(ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.Premium).Value));
    }

    public int CompareTo(ICloudSaveIdentifier other) => Compare(this, (GameCloudSaveIdentifier)other);

    public Dictionary<string, object?> ToDictionary() => new()
    {
        [c_timestamp] = SaveTimestamp.ToBinary().ToString(CultureInfo.InvariantCulture),
        [c_dunvelId] = DunvelId.ToString(CultureInfo.InvariantCulture),
        [c_progress] = ToText(Progress),
        [c_currency] = ToText(PremiumCurrency),
    };

    public void PopulateFromData(Dictionary<string, object?> data)
    {
        if (data.TryGetValue(c_timestamp, out var timestamp))
            SaveTimestamp = DateTime.FromBinary(Convert.ToInt64(timestamp, CultureInfo.InvariantCulture));
        if (data.TryGetValue(c_progress, out var progress))
            Progress = ToDouble(progress);
        if (data.TryGetValue(c_dunvelId, out var dunvelId))
            DunvelId = Convert.ToInt64(dunvelId, CultureInfo.InvariantCulture);
        if (data.TryGetValue(c_currency, out var currency))
            PremiumCurrency = ToDouble(currency);
    }

    public string GetFormattedCurrency() => RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
        CurrencyType.Premium, UtilStringFormator.FormatNumber(PremiumCurrency));

    public string GetFormattedProgress() =>
        RichTextIconFormatter.FormatTrophyIcon(UtilStringFormator.FormatNumber(Progress));

    public string GetFormattedTimeStamp() => Format(SaveTimestamp);

    public static string Format(DateTime localTime) =>
        DateFormatter.ToFormatedDate(localTime, FormatStyle.DateAndTime, shortMonth: true);

    public override string ToString() => FormattableString.Invariant($"GameCloudSaveIdentifier:{DunvelId}");

    private static string ToText(double value) => value.ToString("G15", CultureInfo.InvariantCulture);

    /// <summary>double.MaxValue rounds up when it is written, and is read as infinity.</summary>
    private static double ToDouble(object? value)
    {
        var number = Convert.ToDouble(value, CultureInfo.InvariantCulture);
        return double.IsPositiveInfinity(number) ? double.MaxValue : number;
    }
}
