using System.Globalization;
using CrumbClub.Play;

// Usage: [name of the player] [days] [seed] [presses] [state]. Without a name all live their month, one after the other;
// "presses" has every press told, and the name of a player's state begins there. Or: lessons. Gives them all, with a
// power cut wherever it could leave another save.
if (args is ["lessons"])
{
    using var school = new School();
    foreach (var lesson in school.Teach(cutsEverywhere: true))
        Console.WriteLine(lesson);
    return 0;
}

var days = Number(1, 30);
var faults = 0;
var start = PlayerState.All.FirstOrDefault(state => args.Contains(state.Name));
foreach (var habits in Habits.All.Where(habits => args.Length == 0 || args[0] == habits.Name))
{
    using var month = new Month(habits, Number(2, 1), Complain, start, args.Contains("presses") ? Console.WriteLine : null);
    for (var day = 1; day <= days; day++)
    {
        foreach (var session in month.LiveADay())
            Console.WriteLine($"{habits.Name}, day {day}: {session}");
    }
}
Console.WriteLine($"{faults} faults");
return Math.Sign(faults);

void Complain(string fault)
{
    faults++;
    Console.WriteLine($"  ! {fault}");
}

int Number(int index, int otherwise) =>
    args.ElementAtOrDefault(index) is { } word ? int.Parse(word, CultureInfo.InvariantCulture) : otherwise;
