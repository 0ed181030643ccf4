using System.Globalization;
using CrumbClub.Core;

namespace CrumbClub.UiToolkit;

/// <summary>What right-to-left text and word breaking need to know about characters.</summary>
public sealed class UnicodeData
{
    public const char ALM = '\u061C';
    public const char ZWNJ = '\u200C';
    public const char ZWJ = '\u200D';

    /// <summary>The left-to-right mark: invisible, and what follows runs left to right.</summary>
    public const char LRM = '\u200E';

    /// <summary>The same for right to left.</summary>
    public const char RLM = '\u200F';

    public const char NonChar = '\uFFFF';

    private const string c_assetName = "UnicodeData";

    private static UnicodeData? s_instance;

    private readonly StaticCompactGapArray<BidiType> m_unicodeData = new();
    private readonly StaticCompactGapArray<ArabicLetterVariant> m_letterLookup = new();
    private readonly StaticCompactGapArray<BracketData> m_bracketLookup = new();

    private UnicodeData(TextReader table)
    {
        using var classes = m_unicodeData.GetPopulatorScope();
        using var letters = m_letterLookup.GetPopulatorScope();
        using var brackets = m_bracketLookup.GetPopulatorScope();

        while (table.ReadLine() is { } line)
        {
            var fields = line.Split(' ');
            switch (fields[0])
            {
                case "class":
                    var type = Enum.Parse<BidiType>(fields[3]);
                    for (int code = Code(fields[1]), last = Code(fields[2]); code <= last; code++)
                        classes.AddItem(code, type);
                    break;
                case "letter":
                    letters.AddItem(Code(fields[1]),
                        new ArabicLetterVariant(Code(fields[2]), Code(fields[3]), Code(fields[4]), Code(fields[5])));
                    break;
                case "bracket":
                    brackets.AddItem(Code(fields[1]), new BracketData(Code(fields[2]), fields[3] == "o"));
                    break;
            }
        }
    }

    public static UnicodeData Instance => s_instance ??= Load();

    /// <summary>The class of a character; left to right when nothing else is known.</summary>
    public BidiType GetBidiType(char character) =>
        m_unicodeData.TryGetValue(character, out var type) ? type : BidiType.L;

    public bool GetVariants(char character, out ArabicLetterVariant variants) =>
        m_letterLookup.TryGetValue(character, out variants);

    public bool TryGetBracketData(char character, out BracketData data) =>
        m_bracketLookup.TryGetValue(character, out data);

    /// <summary>Whether the character's script puts spaces between words, so that a word should stay whole.</summary>
    public static bool IsWordSpacingCharacter(char character) =>
        character is not (>= '\u2E80' and <= '\uABFF' or >= '\uF900' and <= '\uFAFF');

    /// <summary>Whether the character is an East Asian punctuation mark, which must not start a line.</summary>
    public static bool IsCJKPunctuation(char character) => character is >= '\u3001' and <= '\u303F';

    private static UnicodeData Load()
    {
        var asset = typeof(UnicodeData).Assembly.GetManifestResourceStream(c_assetName)
            ?? throw new InvalidOperationException($"The table {c_assetName} is missing from the program");
        using var table = new StreamReader(asset);
        return new UnicodeData(table);
    }

    private static char Code(string text) => (char)ushort.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
