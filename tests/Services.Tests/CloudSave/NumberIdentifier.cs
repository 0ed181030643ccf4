using System.Globalization;

namespace CrumbClub.Services.Tests;

/// <summary>Tells saved games apart by their account and one number.</summary>
internal sealed class NumberIdentifier : ICloudSaveIdentifier
{
    public int Account { get; set; }

    public int Number { get; set; }

    public double Progress => Number;

    public string Moment { get; set; } = "";

    public int CompareTo(ICloudSaveIdentifier other) =>
        (Account, Number).CompareTo((((NumberIdentifier)other).Account, ((NumberIdentifier)other).Number));

    public Dictionary<string, object?> ToDictionary() => new()
    {
        ["Account"] = Account,
        ["Number"] = Number,
        ["Moment"] = Moment,
    };

    public void PopulateFromData(Dictionary<string, object?> data)
    {
        Account = Convert.ToInt32(data.GetValueOrDefault("Account"), CultureInfo.InvariantCulture);
        Number = Convert.ToInt32(data["Number"], CultureInfo.InvariantCulture);
        Moment = data.GetValueOrDefault("Moment") as string ?? "";
    }
}
