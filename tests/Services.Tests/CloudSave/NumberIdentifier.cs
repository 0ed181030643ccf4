using System.Globalization;

namespace CrumbClub.Services.Tests;

/// <summary>Tells saved games apart by one number.</summary>
internal sealed class NumberIdentifier : ICloudSaveIdentifier
{
    public int Number { get; set; }

    public string Moment { get; set; } = "";

    public int CompareTo(ICloudSaveIdentifier other) => Number.CompareTo(((NumberIdentifier)other).Number);

    public bool IsSameCopy(ICloudSaveIdentifier other) =>
        CompareTo(other) == 0 && Moment == ((NumberIdentifier)other).Moment;

    public Dictionary<string, object?> ToDictionary() => new() { ["Number"] = Number, ["Moment"] = Moment };

    public void PopulateFromData(Dictionary<string, object?> data)
    {
        Number = Convert.ToInt32(data["Number"], CultureInfo.InvariantCulture);
        Moment = data.GetValueOrDefault("Moment") as string ?? "";
    }
}
