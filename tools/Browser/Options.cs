using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Play;
using CrumbClub.Tools;

namespace CrumbClub.Browser;

/// <summary>What the command line asks for.</summary>
internal sealed class Options : ToolOptions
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

    private static readonly SceneName[] s_scenes = [.. SceneTable.All.Select(static row => row.Scene)];

    public static IReadOnlyList<string> AllLanguages { get; } = LocalisationBaseManifest.LoadResource()!.SupportedLanguages;

    public IReadOnlyList<SceneName> Scenes { get; private set; } = s_scenes;

    public PlayerState State { get; private set; } = PlayerState.Month;

    public IReadOnlyList<string> Languages { get; private set; } = ["english"];

    public IReadOnlyList<string> Presses { get; private set; } = [];

    protected override bool Take(string name, string value)
    {
        switch (name)
        {
            case "--scene":
                Scenes = Find(value, "screen", s_scenes, static scene => $"{scene}");
                return true;
            case "--state":
                State = FindOne(value, "state", PlayerState.All, static state => state.Name);
                return true;
            case "--language":
                Languages = Find(value, "language", AllLanguages, static language => language);
                return true;
            case "--press":
                Presses = value.Split(',', StringSplitOptions.TrimEntries);
                return true;
            default:
                return false;
        }
    }
}
