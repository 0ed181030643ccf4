using System.Text;

namespace CrumbClub.Game.Shell;

/// <summary>Who made the game, line by line. A line "%" ends a block; the line after it is a heading.</summary>
public sealed class CreditsDatabase
{
    public List<string> CreditsList { get; init; } = [];

    /// <summary>Replaces all lines.</summary>
    public void ImportData(IEnumerable<string> lines)
    {
        string[] read = [.. lines];
        CreditsList.Clear();
        CreditsList.AddRange(read);
    }

    /// <summary>The credits as marked-up text.</summary>
    public string GetCredits()
    {
        var credits = new StringBuilder("\n\n");
        var isHeading = true;
        foreach (var line in CreditsList)
        {
            var text = isHeading ? $"<size=+5><#FF6979>{line}</color></size>" : line;
            isHeading = !isHeading && line == "%";
            credits.Append(text.Replace('%', '\n').Replace('_', '\n')).Append('\n');
        }

        return credits.Append('\n', 6).ToString();
    }
}
