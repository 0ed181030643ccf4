using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Play;

namespace CrumbClub.Browser;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Usage = """
        dotnet watch --project tools/Browser                      a window to choose in; F1 opens the choices
        dotnet run --project tools/Browser -- --pictures FOLDER   pictures without a display

          --scene NAME,NAME        screens of SceneTable; all of them unless given
          --state NAME             dayone, friends, month or everything
          --language NAME,NAME     english, german, arabic and so on, or all
          --press NAME,NAME        buttons to press on the screen, by name or by their text;
                                   a number turns the wheel down so often
          --size 540x960           of the window
        """;

    public static IReadOnlyList<string> AllLanguages { get; } = LocalisationBaseManifest.LoadResource()!.SupportedLanguages;

    public string? Pictures { get; private set; }

    public IReadOnlyList<SceneName> Scenes { get; private set; } = [.. SceneTable.All.Select(static row => row.Scene)];

    public PlayerState State { get; private set; } = PlayerState.Month;

    public IReadOnlyList<string> Languages { get; private set; } = ["english"];

    public IReadOnlyList<string> Presses { get; private set; } = [];

    public (int Width, int Height) Size { get; private set; } = (540, 960);

    /// <summary>Throws a <see cref="FormatException"/> that names what isn't understood.</summary>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i += 2)
            options.Take(words[i], i + 1 < words.Length ? words[i + 1] : throw new FormatException($"{words[i]} needs a value."));
        return options;
    }

    private static SceneName ReadScene(string name) =>
        SceneTable.All.FirstOrDefault(row => row.Scene.ToString().Equals(name, StringComparison.OrdinalIgnoreCase))?.Scene
        ?? throw new FormatException($"SceneTable has no {name}, only {string.Join(", ", SceneTable.All.Select(static row => row.Scene))}.");

    private void Take(string name, string value)
    {
        var values = value.Split(',', StringSplitOptions.TrimEntries);
        switch (name)
        {
            case "--pictures":
                Pictures = Directory.CreateDirectory(value).FullName;
                break;
            case "--scene":
                Scenes = [.. values.Select(ReadScene)];
                break;
            case "--state":
                State = PlayerState.All.FirstOrDefault(state => state.Name == value)
                    ?? throw new FormatException($"There is no state {value}.");
                break;
            case "--language":
                Languages = value == "all" ? AllLanguages : values;
                break;
            case "--press":
                Presses = values;
                break;
            case "--size" when value.Split('x') is [var width, var height] && int.TryParse(width, out var x) && int.TryParse(height, out var y):
                Size = (x, y);
                break;
            default:
                throw new FormatException($"{name} {value} isn't understood.");
        }
    }
}
