/*
 * Pins down how a KVSDictionary turns into bytes and back, when it counts as modified, and how it
 * treats a value of another type. The expected bytes are written out in hexadecimal because saves
 * that already exist must stay readable, so a changed line in the table means a changed format.
 * Read goes the other way and feeds handwritten bytes to the same serializer. Loading is forgiving
 * about some deviations and strict about others, and the tests draw that line.
 */
using System.Numerics;
using CrumbClub.Engine;
using MessagePack;
using MessagePack.Resolvers;

namespace CrumbClub.SaveStore.Tests;

public sealed class KVSValueTests
{
    /// <summary>
    /// Without compression the bytes can be compared with the table by eye. KVSResolver stands
    /// first, so its formatters are asked before the standard ones.
    /// </summary>
    private static readonly MessagePackSerializerOptions s_uncompressed = MessagePackSerializerOptions.Standard
        .WithResolver(CompositeResolver.Create(KVSResolver.Instance, StandardResolver.Instance));

    private static readonly DateTime s_newYear = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Take 9181A16192D2000000049105: an array of one (91) holds a map of one entry (81), its key
    /// is "a" (A161), and its value is a pair (92) of the type number 4 as a full int (D200000004)
    /// and an array of one (91) with the 5. Type numbers take five bytes, but the values use the
    /// shortest form: -1 is the single byte FF, while -33 needs D0DF because one byte reaches down
    /// to -32. Decimals are text, which keeps the last zero of 1.50.
    /// </summary>
    public static TheoryData<Action<KVSDictionary>, string> Encodings => new()
    {
        { _ => { }, "9180" },
        { values => values.SetBool("a", true), "9181A16192D20000000091C3" },
        { values => values.SetByte("a", 200), "9181A16192D20000000191CCC8" },
        { values => values.SetShort("a", -200), "9181A16192D20000000291D1FF38" },
        { values => values.SetUShort("a", 65535), "9181A16192D20000000391CDFFFF" },
        { values => values.SetInt("a", 5), "9181A16192D2000000049105" },
        { values => values.SetInt("a", -1), "9181A16192D20000000491FF" },
        { values => values.SetInt("a", -33), "9181A16192D20000000491D0DF" },
        { values => values.SetUInt("a", 128), "9181A16192D20000000591CC80" },
        { values => values.SetLong("a", 1L << 32), "9181A16192D20000000691CF0000000100000000" },
        { values => values.SetULong("a", 127), "9181A16192D200000007917F" },
        { values => values.SetFloat("a", 0.5f), "9181A16192D20000000891CA3F000000" },
        { values => values.SetDouble("a", 1), "9181A16192D20000000991CB3FF0000000000000" },
        { values => values.SetDecimal("a", 1.50m), "9181A16192D20000000A91A4312E3530" },
        { values => values.SetString("a", null), "9181A16192D20000000B91C0" },
        { values => values.SetDateTime("a", s_newYear), "9181A16192D20000000C91D6FF5E0BE100" },
        { values => values.SetDateTime("a", DateTime.UnixEpoch.AddSeconds(0.5)), "9181A16192D20000000C91D7FF7735940000000000" },
        { values => values.SetDateTime("a", default), "9181A16192D20000000C91C70CFF00000000FFFFFFF1886E0900" },
        { values => values.SetDictionary("a", new KVSDictionary()), "9181A16192D20000000D9180" },
        { values => values.GetList("a", true)!.AddString("b"), "9181A16192D20000000E919192D20000000B91A162" },
    };

    [Theory]
    [MemberData(nameof(Encodings))]
    public void EveryTypeHasItsBytesAndComesBackFromThem(Action<KVSDictionary> fill, string bytes)
    {
        var values = new KVSDictionary();
        fill(values);

        var saved = KVSSerializer.Instance.Serialize(values);
        Assert.Equal(bytes, Convert.ToHexString(MessagePackSerializer.Serialize(values, s_uncompressed)));
        // The second comparison is between bytes and not objects: what was read must give the same
        // save again, in the form that KVSSerializer itself writes.
        Assert.Equal(saved, KVSSerializer.Instance.Serialize(KVSSerializer.Instance.Deserialize<KVSDictionary>(saved)));
    }

    [Fact]
    public void ValuesOfTheEngineAreSavedToo()
    {
        Assert.Equal(new Colour(0.1f, 0.2f, 0.3f, 0.4f), SaveAndRead(new Colour(0.1f, 0.2f, 0.3f, 0.4f)));
        Assert.Equal(new Rect(1, 2, 3, 4), SaveAndRead<Rect?>(new Rect(1, 2, 3, 4)));
        // The type argument decides which formatter is used, so the nullable Rect and the list of
        // vectors are tested as such.
        Assert.Equal([Vector2.One], SaveAndRead<List<Vector2>>([Vector2.One]));

        static T SaveAndRead<T>(T value) => KVSSerializer.Instance.Deserialize<T>(KVSSerializer.Instance.Serialize(value));
    }

    /// <summary>
    /// In order: a type number in short form is understood, a surplus second element is skipped and
    /// the 5 kept, and an empty array gives the 0 of the type. Type 0F, one past the last in the
    /// table above, and a bare nil count as missing, so the fallback -1 comes back.
    /// </summary>
    [Theory]
    [InlineData("9204" + "9105", 5)]
    [InlineData("92D200000004" + "920506", 5)]
    [InlineData("92D200000004" + "90", 0)]
    [InlineData("920F" + "91920102", -1)]
    [InlineData("C0", -1)]
    public void ValuesWrittenOtherwiseAreUnderstoodOrPassedOver(string value, int expected)
    {
        var values = Read("9182" + "A161" + value + "A162" + "92049107");

        Assert.Equal(expected, values.GetInt("a", -1));
        // The key behind the odd value is still read, which shows that the reader skipped exactly
        // as many bytes as the value had.
        Assert.Equal(7, values.GetInt("b"));
    }

    [Fact]
    public void BrokenValuesFailTheReadingAndDeepNestingDoesNotKillTheGame()
    {
        // A value of three elements instead of two is refused, and so is the type number of an int
        // with a text in it.
        Assert.Throws<MessagePackSerializationException>(() => Read("9181A161" + "93D2000000049105C0"));
        Assert.Throws<MessagePackSerializationException>(() => Read("9181A161" + "920491A162"));
        // Each repetition opens one more dictionary inside the last, 100,000 deep. Plain recursion
        // would overflow the stack, which .NET can't catch, so an ordinary exception has to come
        // first.
        var nested = string.Concat(Enumerable.Repeat("9181A161920D", 100_000));
        Assert.Throws<MessagePackSerializationException>(() => Read(nested + "9180"));
    }

    [Fact]
    public void OnlyAChangeMarksTheValuesModified()
    {
        var values = new KVSDictionary();
        IKVSTrackModifications tracked = values;
        // Writing 0 under a new key is a change, although reading the missing key would also give
        // 0.
        Assert.True(Changes(() => values.SetInt("int", 0)));
        Assert.False(Changes(() => values.SetInt("int", 0)));
        Assert.True(Changes(() => values.SetInt("int", 1)));
        Assert.True(Changes(() => values.SetDouble("nan", double.NaN)));
        // NaN isn't equal to itself under the == operator, so this needs a comparison that treats
        // two NaN as the same. Otherwise every such write would mark the save.
        Assert.False(Changes(() => values.SetDouble("nan", double.NaN)));
        Assert.True(Changes(() => values.SetDecimal("price", 1.00m)));
        // 1.0 and 1.00 are equal as decimals, so nothing is written and the stored value keeps its
        // two decimal places.
        Assert.False(Changes(() => values.SetDecimal("price", 1.0m)));
        Assert.Equal("1.00", FormattableString.Invariant($"{values.GetDecimal("price")}"));
        Assert.True(Changes(() => values.SetDateTime("when", s_newYear)));
        // A key that has a date already keeps it: the later one neither marks the dictionary nor
        // replaces the first.
        Assert.False(Changes(() => values.SetDateTime("when", s_newYear.AddDays(1).ToLocalTime())));
        Assert.Equal(s_newYear, values.GetDateTime("when"));
        // A key with null differs from no key at all, and null differs from an empty text.
        Assert.True(Changes(() => values.SetString("text", null)));
        Assert.True(Changes(() => values.SetString("text", "")));
        Assert.False(Changes(() => values.RemoveKey("missing")));
        // Asking for a missing dictionary changes nothing, but asking with true creates it and
        // does.
        Assert.False(Changes(() => values.GetDictionary("inner")));
        Assert.True(Changes(() => values.GetDictionary("inner", true)));
        // A change deep inside marks the outer dictionary too. After RemoveKey the inner one is
        // cut loose, and writing to it no longer reaches its former owner.
        Assert.True(Changes(() => values.GetDictionary("inner")!.SetInt("deep", 1)));
        var inner = values.GetDictionary("inner")!;
        Assert.True(Changes(() => values.RemoveKey("inner")));
        Assert.False(Changes(() => inner.SetInt("deep", 2)));
        Assert.True(Changes(() => values.GetList("list", true)));
        // Clear on a list counts as a change even when the list is empty, while a second Clear on
        // the dictionary doesn't.
        Assert.True(Changes(() => values.GetList("list")!.Clear()));
        Assert.True(Changes(values.Clear));
        Assert.False(Changes(values.Clear));

        // Resets the mark, runs the action and returns the mark, so each check sees its own
        // action. The values carry over from one check to the next, which makes their order
        // matter.
        bool Changes(Action action)
        {
            tracked.IsModified = false;
            action();
            return tracked.IsModified;
        }
    }

    [Fact]
    public void AValueIsNeverReadOrWrittenAsAnotherType()
    {
        var values = new KVSDictionary();
        values.SetString("a", "text");

        var error = Assert.Throws<KVSTypeException>(() => values.GetInt("a"));
        Assert.Equal(
            "KVS expected type CrumbClub.SaveStore.KVSValueInt but found type CrumbClub.SaveStore.KVSValueString!",
            error.Message);
        // Writing an int over a text throws as reading does, and the text stays. SetDictionary
        // further down does replace it.
        Assert.Throws<KVSTypeException>(() => values.SetInt("a", 1));
        Assert.Throws<KVSTypeException>(() => values.GetList("a"));
        Assert.Equal("text", values.GetString("a"));

        values.SetDictionary("a", new KVSDictionary());
        Assert.NotNull(values.GetDictionary("a"));
    }

    /// <summary>
    /// The bytes are given without compression, which the serializer reads as well as its own
    /// packed form.
    /// </summary>
    private static KVSDictionary Read(string bytes)
        => KVSSerializer.Instance.Deserialize<KVSDictionary>(Convert.FromHexString(bytes));
}
