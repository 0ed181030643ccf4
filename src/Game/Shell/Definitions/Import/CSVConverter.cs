using System.Text;
using System.Text.RegularExpressions;

namespace CrumbClub.Game.Shell;

/// <summary>Reads sheets of balancing numbers, for whoever fills the tables from a spreadsheet.</summary>
public static partial class CSVConverter
{
    /// <summary>All fields by column and row. There is one column and one row more than the sheet has.</summary>
    public static string?[,] GetConvertedCSV(string csv)
    {
        var lines = csv.Split('\n');
        var fields = new string?[GetCSVWidth(lines) + 1, lines.Length + 1];
        for (var row = 0; row < lines.Length; row++)
        {
            var column = 0;
            foreach (var field in SplitCsvLine(lines[row]))
                fields[column++, row] = field.Replace("\"\"", "\"", StringComparison.Ordinal);
        }
        return fields;
    }

    public static string[] SplitCsvLine(string line) => [.. Fields().Matches(line).Select(static match => match.Groups["x"].Value)];

    /// <summary>The number of fields in the longest line.</summary>
    public static int GetCSVWidth(string[] lines) => lines.Max(static line => SplitCsvLine(line).Length);

    /// <summary>The fields of a row. A separator between quotes belongs to the field; the quotes don't.</summary>
    public static string[] RowToStringArray(string line, char separator, char quote)
    {
        var fields = new List<string>();
        var field = new StringBuilder();
        var isQuoted = false;
        foreach (var character in line)
        {
            if (character == quote)
            {
                isQuoted = !isQuoted;
            }
            else if (character == separator && !isQuoted)
            {
                fields.Add(field.ToString());
                field.Clear();
            }
            else
            {
                field.Append(character);
            }
        }
        return [.. fields, field.ToString()];
    }

    // An empty field, one in quotes or a plain one, each up to its comma.
    [GeneratedRegex("""((?<x>(?=[,\r\n]))|"(?<x>([^"]|"")+)"|(?<x>[^,\r\n]+)),?""", RegexOptions.ExplicitCapture)]
    private static partial Regex Fields();
}
