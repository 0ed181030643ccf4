using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Output multipliers by level, lowest level first.</summary>
public sealed class GeneratorLevelMultipliersDatabase : Database<GeneratorLevelMultiplierDefinition>
{
    /// <summary>The last row whose level is reached; the first row if none is.</summary>
    public GeneratorLevelMultiplierDefinition GetDefinitionByLevel(double level, bool clicker)
    {
        var (low, high) = (0, Definitions.Count - 1);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (Bracket(middle, clicker) > level)
                high = middle - 1;
            else
                low = middle;
        }
        return Definitions[low];
    }

    public double GetMultiplierByLevel(double level, bool clicker)
    {
        var row = GetDefinitionByLevel(level, clicker);
        return clicker ? row.GeneratorClickerMultiplier : row.GeneratorMultiplier;
    }

    /// <summary>How much of the way to the next row is done, 0 to 1.</summary>
    public double GetMultiplierProgressionPercentageByLevel(double level, bool clicker)
    {
        if (level == 0)
            return 0;
        var (lower, upper) = (0.0, Bracket(Definitions.Count - 1, clicker));
        for (var i = 0; i < Definitions.Count - 1; i++)
        {
            if (level >= Bracket(i, clicker))
                continue;
            lower = i >= 2 ? Bracket(i - 1, clicker) : 0;
            upper = Bracket(i, clicker);
            break;
        }
        return (level - lower) / (upper - lower);
    }

    private double Bracket(int row, bool clicker) => clicker
        ? Definitions[row].GeneratorClickerLevelBracket
        : Definitions[row].GeneratorLevelBracket;
}
