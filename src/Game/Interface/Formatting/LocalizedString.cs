namespace CrumbClub.Game.Interface;

/// <summary>A text beside the id it is translated by.</summary>
public sealed record LocalizedString(string LocalizationID, string String = "")
{
    /// <summary>The text, or the id behind a "#" if there is none.</summary>
    public string GetLocalizedString() => String.Length > 0 ? String : $"#{LocalizationID}";
}
