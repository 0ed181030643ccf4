/*
 * Builds two random cat looks and puts them on two cats in the world. GenerateCatStyle picks two
 * different positions in the pattern list, then two in the palette list, fills two fresh styles
 * and last hands them to whichever setups are present. Both lists need at least two entries before
 * it runs. The pattern positions stay readable through GetPatternIndex until the next run.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Makes the two cats between which a new player chooses. They never share markings or palette.</summary>
public sealed class CatGenerator : Component
{
    private readonly int[] m_patternIndex = new int[2];

    public CatVisualSetup? CatSetupOne { get; set; }

    public CatVisualSetup? CatSetupTwo { get; set; }

    public CatStyleDatabase PatternsDatabase { get; set; } = [];

    public CatStyleGeneratorColoursDatabase ColourPalleteDatabase { get; set; } = [];

    public CatStyle GetStyleOne { get; private set; } = NewStyle();

    public CatStyle GetStyleTwo { get; private set; } = NewStyle();

    /// <summary>Position of a candidate's markings in the pattern database.</summary>
    public int GetPatternIndex(int choice) => m_patternIndex[choice];

    /// <summary>
    /// Starts from new style objects, because a setup keeps the reference it was given and
    /// refilling the old ones would alter a look still in use.
    /// </summary>
    public void GenerateCatStyle()
    {
        (GetStyleOne, GetStyleTwo) = (NewStyle(), NewStyle());
        (m_patternIndex[0], m_patternIndex[1]) = PickTwo(PatternsDatabase.Count);
        EngineLog.Info($"Pattern Indexes: {m_patternIndex[0]} {m_patternIndex[1]}");
        var (first, second) = PickTwo(ColourPalleteDatabase.Count);
        SetColoursAndPatterns(GetStyleOne, PatternsDatabase[m_patternIndex[0]], ColourPalleteDatabase[first]);
        SetColoursAndPatterns(GetStyleTwo, PatternsDatabase[m_patternIndex[1]], ColourPalleteDatabase[second]);
        CatSetupOne?.SetCatStyle(GetStyleOne, null, "", false);
        CatSetupTwo?.SetCatStyle(GetStyleTwo, null, "", false);
    }

    /// <summary>Gives a cat a template's markings and a palette's colours.</summary>
    public void SetColoursAndPatterns(CatStyle style, CatStyle pattern, ColourPallete colourPallet)
    {
        style.SetPattern(pattern);
        style.SetColours(
            Pick(colourPallet.Primary), Pick(colourPallet.Secondary), Pick(colourPallet.Tertiary),
            Pick(colourPallet.InnerEarAndCheek), Pick(colourPallet.Lines));
    }

    private static CatStyle NewStyle() => new("CatChoice");

    /// <summary>
    /// Draws the second position from one value fewer and shifts it past the first, so the two
    /// differ without a retry. With count 5 and first 2, a second draw of 1 stays 1 and a draw of 2
    /// becomes 3.
    /// </summary>
    private (int First, int Second) PickTwo(int count)
    {
        var first = Stage.Random.Next(count);
        var second = Stage.Random.Next(count - 1);
        return (first, second < first ? second : second + 1);
    }

    private Colour Pick(List<Colour> colours) => colours[Stage.Random.Next(colours.Count)];
}
