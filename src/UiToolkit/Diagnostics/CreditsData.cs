using CrumbClub.Core;

namespace CrumbClub.UiToolkit;

/// <summary>Who made the game, a line for each.</summary>
public sealed class CreditsData
{
    public const string ASSET_NAME = "Credits";

    public IReadOnlyList<string> CoreTeam { get; init; } = [];

    public IReadOnlyList<string> Management { get; init; } = [];

    public IReadOnlyList<string> SupportAndPublishing { get; init; } = [];

    public IReadOnlyList<string> SpecialThanks { get; init; } = [];

    /// <summary>The shipped credits, or null when there are none.</summary>
    public static CreditsData? LoadFromResources()
    {
        var credits = Resources.Load<CreditsData>(ASSET_NAME);
        if (credits is null)
            Log.Error(LogID.UI, "Unable to load credits assets!");
        return credits;
    }

    /// <summary>All lines, each with a line break behind it.</summary>
    public static string BlockFormat(IReadOnlyList<string> list)
    {
        using var scope = new SharedStringBuilderScope();
        foreach (var line in list)
            scope.Builder.Append(line).Append('\n');
        return scope.Builder.ToString();
    }
}
