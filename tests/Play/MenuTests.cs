/*
 * Builds a game folder with an awkward name in a temporary home, puts a stub in place of the game
 * and lets add-to-menu.sh write its desktop entry there. Then the entry is read back: Icon must
 * name the picture in that folder, and Exec, run by a shell, must start the stub, which answers
 * with its own path.
 */
using System.Diagnostics;

namespace CrumbClub.Play;

/// <summary>The entry that the published game adds to the menu of a Linux desktop.</summary>
public sealed class MenuTests
{
    [Theory]
    [InlineData("Crumb Club")]
    [InlineData("100% %f $HOME `id`")]
    [InlineData("""a "cat's" back\slash=x""")]
    public void AnEntryStartsTheGameWhateverItsFolderIsCalled(string name)
    {
        if (!OperatingSystem.IsLinux())
            return;
        var home = Directory.CreateTempSubdirectory("menu").FullName;
        var folder = Directory.CreateDirectory(Path.Combine(home, name)).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Release")))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        var game = Path.Combine(folder, "CrumbClub");
        // Prints the path it was started by, without a newline, so that the output can be compared
        // as it is.
        File.WriteAllText(game, "#!/bin/sh\nprintf %s \"$0\"\n");
        File.SetUnixFileMode(game, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Run(home, Path.Combine(folder, "add-to-menu.sh"));

        var entry = File.ReadAllLines(Path.Combine(home, "applications", "club.crumb.game.desktop"));
        Assert.Equal(Path.Combine(folder, "club.crumb.game.png"), Read("Icon"));
        // Within double quotes, a command of an entry and one of the shell mean the same.
        Assert.Equal(game, Run(home, "-c", Read("Exec").Replace("%%", "%")));
        Directory.Delete(home, recursive: true);

        // Exactly one line may carry the key. Only the first equals sign is cut off, so the one in
        // "slash=x" stays.
        string Read(string key) =>
            Assert.Single(entry, line => line.StartsWith(key + "=", StringComparison.Ordinal))[(key.Length + 1)..].Replace(@"\\", @"\");
    }

    private static string Run(string home, params string[] options)
    {
        var start = new ProcessStartInfo("sh", options) { RedirectStandardOutput = true };
        start.Environment["XDG_DATA_HOME"] = home;
        using var shell = Process.Start(start)!;
        // Read before waiting: a child that fills the pipe would block, and both would wait for
        // ever.
        var said = shell.StandardOutput.ReadToEnd();
        shell.WaitForExit();
        return said;
    }
}
