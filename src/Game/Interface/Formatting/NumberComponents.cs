namespace CrumbClub.Game.Interface;

/// <summary>A number for the player in its parts: "1.23" and "K", and the whole of it.</summary>
public sealed class NumberComponents(string number, string suffix, bool isNegative)
{
    private const char c_noBreakSpace = '\u00A0';

    /// <summary>The digits without a sign.</summary>
    public string Number { get; } = number;

    /// <summary>Empty for numbers that need none.</summary>
    public string Suffix { get; } = suffix;

    public string Full { get; } =
        $"{(isNegative ? "-" : "")}{number}{(suffix.Length > 0 ? c_noBreakSpace + suffix : "")}";
}
