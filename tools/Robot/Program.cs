using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.Robot;
using CrumbClub.SaveStore;

// Only milestones belong on the output.
EngineLog.Output = static (channel, line) =>
{
    if (channel == LogChannel.Error)
        Console.Error.WriteLine(line);
};
var days = Option("--days", 30);
var folder = Directory.CreateTempSubdirectory("crumb-club-robot-");
DefaultSave.Restart(folder.FullName);
try
{
    using var game = new HeadlessGame((int)Option("--seed", 1));
    new RobotPlayer(game, new RobotHabits(), Print).Play(days);
}
finally
{
    folder.Delete(recursive: true);
}

static void Print(string name, double seconds, double days) => Console.WriteLine(string.Create(
    CultureInfo.InvariantCulture, $"{name}\t{seconds:0}\t{days:0.00}"));

double Option(string name, double otherwise)
{
    var index = Array.IndexOf(args, name);
    return index >= 0 && index + 1 < args.Length
        ? double.Parse(args[index + 1], CultureInfo.InvariantCulture)
        : otherwise;
}
