namespace CrumbClub.Game.Shell;

/// <summary>The picture of a currency.</summary>
public sealed class CurrencyVisualData
{
    public CurrencyType Type { get; init; }

    /// <summary>The art file.</summary>
    public string Sprite { get; init; } = "";
}
