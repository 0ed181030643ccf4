using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>
/// The friend code: the player's number and cat in 32 letters. Colours are stored as their index in the table plus one,
/// clothes as their <see cref="ItemDefinition.AnalyticsId"/>, and 0 stands for none.
/// </summary>
/// <param name="ID">The player's number in the club.</param>
/// <param name="Colours">Fur, socks, spots and cheeks.</param>
/// <param name="Pieces">Hat, glasses, top and spoon.</param>
public sealed record PlayerCode(uint ID, byte Pattern, byte[] Colours, ushort[] Pieces)
{
    public const int Length = 32;

    private const int c_version = 1;
    private const int c_bytes = 20;
    private const int c_group = 8;
    private const int c_checkedBytes = c_bytes - 2;

    /// <summary>No letter in it can be taken for a digit.</summary>
    private const string c_letters = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";

    private static CatCreatorColoursDatabase ColourTable => App.DefinitionManager.GetCatStyleDatabases().CreatorColours;

    private static List<ItemDefinition> PieceTable => App.DefinitionManager.GetItemDatabase().Definitions;

    /// <summary>The code of a player with that cat; none for somebody the club doesn't know yet.</summary>
    public static PlayerCode? Of(long id, GamePublicUserStorage cat)
    {
        if (id is <= 0 or > uint.MaxValue)
            return null;
        var colours = new byte[4];
        for (var role = 0; role < colours.Length; role++)
        {
            if (cat.CatColours?.GetValueOrDefault($"{(CatColourStyle)role}") is { } text && Colour.TryParseHtml(text, out var colour))
                colours[role] = (byte)(NearestColour(colour) + 1);
        }

        var pieces = new ushort[(int)ItemType.Count];
        foreach (var worn in cat.ItemStarIds?.Keys ?? Enumerable.Empty<string>())
        {
            if (PieceTable.Find(piece => piece.ID == worn) is { } piece)
                pieces[(int)piece.Type] = (ushort)piece.AnalyticsId;
        }
        return new PlayerCode((uint)id, (byte)Math.Clamp(cat.CatPattern, 0, byte.MaxValue), colours, pieces);
    }

    /// <summary>Reads a typed code. Blanks, dashes and case don't matter.</summary>
    public static bool TryParse(string text, [NotNullWhen(true)] out PlayerCode? code)
    {
        code = null;
        var number = BigInteger.Zero;
        var letters = 0;
        foreach (var letter in text)
        {
            if (char.IsWhiteSpace(letter) || letter == '-')
                continue;
            var value = c_letters.IndexOf(char.ToUpperInvariant(letter) switch { 'O' => '0', 'I' or 'L' => '1', var same => same });
            if (value < 0 || ++letters > Length)
                return false;
            number = (number << 5) | value;
        }

        Span<byte> bytes = stackalloc byte[c_bytes];
        var used = number.GetByteCount(isUnsigned: true);
        if (letters != Length || !number.TryWriteBytes(bytes[(c_bytes - used)..], out _, isUnsigned: true, isBigEndian: true))
            return false;
        if (bytes[0] != c_version || BinaryPrimitives.ReadUInt16LittleEndian(bytes[c_checkedBytes..]) != Check(bytes[..c_checkedBytes]))
            return false;
        var pieces = new ushort[(int)ItemType.Count];
        for (var i = 0; i < pieces.Length; i++)
            pieces[i] = BinaryPrimitives.ReadUInt16LittleEndian(bytes[(10 + 2 * i)..]);
        code = new PlayerCode(BinaryPrimitives.ReadUInt32LittleEndian(bytes[1..]), bytes[5], bytes[6..10].ToArray(), pieces);
        return true;
    }

    /// <summary>The cat inside, as far as this game knows its looks.</summary>
    public GamePublicUserStorage ToCat()
    {
        var usual = VisualDatabasesManager.Instance!.BaseCatStyleDatabase[0];
        var colours = new Dictionary<string, string>
        {
            [nameof(CatColourStyle.LineColour)] = ToHtml(usual.LineColour),
        };
        for (var role = 0; role < Colours.Length; role++)
        {
            var isKnown = ColourTable.GetColourByIndex(Colours[role] - 1, out var colour);
            colours[$"{(CatColourStyle)role}"] = ToHtml(isKnown ? colour : usual.GetColour((CatColourStyle)role));
        }
        return new GamePublicUserStorage
        {
            CatColours = colours,
            CatPattern = Pattern,
            ItemStarIds = PieceTable
                .Where(piece => piece.AnalyticsId > 0 && Pieces.Contains((ushort)piece.AnalyticsId))
                .ToDictionary(static piece => piece.ID, static _ => 0),
        };
    }

    /// <summary>Four groups of eight letters.</summary>
    public override string ToString()
    {
        Span<byte> bytes = stackalloc byte[c_bytes];
        bytes[0] = c_version;
        BinaryPrimitives.WriteUInt32LittleEndian(bytes[1..], ID);
        bytes[5] = Pattern;
        Colours.CopyTo(bytes[6..]);
        for (var i = 0; i < Pieces.Length; i++)
            BinaryPrimitives.WriteUInt16LittleEndian(bytes[(10 + 2 * i)..], Pieces[i]);
        BinaryPrimitives.WriteUInt16LittleEndian(bytes[c_checkedBytes..], Check(bytes[..c_checkedBytes]));

        var number = new BigInteger(bytes, isUnsigned: true, isBigEndian: true);
        var letters = new char[Length];
        for (var i = Length - 1; i >= 0; i--, number >>= 5)
            letters[i] = c_letters[(int)(number & 31)];
        return string.Join('-', letters.Chunk(c_group).Select(static group => new string(group)));
    }

    private static string ToHtml(Colour colour) => $"#{colour.ToHtml()[..6]}";

    private static int NearestColour(Colour colour)
    {
        var (nearest, least) = (0, float.MaxValue);
        for (var i = 0; i < ColourTable.Count; i++)
        {
            var other = ColourTable[i];
            var distance = new Vector3(colour.R - other.R, colour.G - other.G, colour.B - other.B).LengthSquared();
            if (distance < least)
                (nearest, least) = (i, distance);
        }
        return nearest;
    }

    /// <summary>CRC-16 of the code, to catch typing mistakes.</summary>
    private static ushort Check(ReadOnlySpan<byte> bytes)
    {
        const int Polynomial = 0x1021;
        var check = 0xFFFF;
        foreach (var part in bytes)
        {
            check ^= part << 8;
            for (var bit = 0; bit < 8; bit++)
                check = ((check & 0x8000) != 0 ? (check << 1) ^ Polynomial : check << 1) & 0xFFFF;
        }
        return (ushort)check;
    }
}
