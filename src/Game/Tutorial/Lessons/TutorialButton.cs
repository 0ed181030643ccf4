using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Where a button stands that a lesson can point at.</summary>
public sealed class TutorialButton
{
    /// <summary>One screen, or several with a comma between them.</summary>
    [JsonPropertyName("screen")]
    public string Screen { get; init; } = "";

    /// <summary>The screen that it leads to, if that is another one.</summary>
    [JsonPropertyName("opens")]
    public SceneName? Opens { get; init; }

    /// <summary>The game has the button, and what lies behind it.</summary>
    public bool CanAppear => (Opens is not { } target || Exists(target))
        && Screen.Split(',', StringSplitOptions.TrimEntries).Any(static name => Exists(Enum.Parse<SceneName>(name)));

    private static bool Exists(SceneName screen) => SceneStateManager.Instance?.GetScene(screen) is not null;
}
