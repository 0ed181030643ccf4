/*
 * Turns the text of single fields into values and moves the caller's column on by one per call, so
 * that calls in a row walk through a line from left to right. The number readers share Number and
 * the enum readers share Name, which differ in how they treat bad input.
 */
using System.Globalization;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>
/// Reads the fields of a sheet one after the other, counting columns. An invalid number is read as 0, an unknown enum
/// name throws.
/// </summary>
public static class StringParseUtil
{
    public static string TryGetStringValue(string data, ref int column)
    {
        column++;
        return data;
    }

    /// <summary>
    /// The invariant culture makes the point the decimal sign on any machine: "1.5" is 1.5, but a
    /// comma counts as a group separator, so "1,5" becomes 15.
    /// </summary>
    public static float TryGetFloatValue(string data, ref int column) => Number<float>(data, ref column);

    /// <summary>
    /// Whole numbers only: "2.5" gives 0, and so does "3000000000", which is too large for an int.
    /// </summary>
    public static int TryGetIntValue(string data, ref int column) => Number<int>(data, ref column);

    public static double TryGetDoubleValue(string data, ref int column) => Number<double>(data, ref column);

    public static long TryGetLongValue(string data, ref int column) => Number<long>(data, ref column);

    /// <summary>
    /// Takes "true" and "false" in any case. Other text, such as "1" or an empty field, is false.
    /// </summary>
    public static bool TryGetBoolValue(string data, ref int column) =>
        bool.TryParse(TryGetStringValue(data, ref column), out var value) && value;

    /// <summary>Also takes a name that begins with a small letter.</summary>
    public static CurrencyType TryGetCurrencyTypeValue(string data, ref int column) =>
        Name<CurrencyType>(data.Length > 0 ? char.ToUpperInvariant(data[0]) + data[1..] : data, ref column);

    public static BuffType TryGetBuffTypeValue(string data, ref int column) => Name<BuffType>(data, ref column);

    public static ItemCategory TryGetCategoryTypeValue(string data, ref int column) => Name<ItemCategory>(data, ref column);

    public static ItemType TryGetItemTypeValue(string data, ref int column) => Name<ItemType>(data, ref column);

    public static ModeType TryGetModeTypeValue(string data, ref int column) => Name<ModeType>(data, ref column);

    public static MissionType TryGetMissionTypeValue(string data, ref int column) => Name<MissionType>(data, ref column);

    public static BuffValueIncreaseType TryGetBuffValueIncreaseTypeValue(string data, ref int column) =>
        Name<BuffValueIncreaseType>(data, ref column);

    public static FeatureID TryGetFeatureIDValue(string data, ref int column) => Name<FeatureID>(data, ref column);

    public static FoodTag TryGetFoodTagValue(string data, ref int column) => Name<FoodTag>(data, ref column);

    /// <summary>
    /// TryGetStringValue does the counting, so the column moves on even when the number is invalid.
    /// </summary>
    private static T Number<T>(string data, ref int column) where T : struct, ISpanParsable<T> =>
        T.TryParse(TryGetStringValue(data, ref column), CultureInfo.InvariantCulture, out var value) ? value : default;

    private static T Name<T>(string data, ref int column) where T : struct, Enum
    {
        // Counted before the check, so when this throws, the caller's column is already one past
        // the bad field.
        column++;
        // Enum.Parse alone would also accept a number such as "7" or a list of names, so the text
        // must first match a declared name exactly, including its case.
        return Enum.GetNames<T>().Contains(data)
            ? Enum.Parse<T>(data)
            : throw new FormatException($"There is no {typeof(T).Name} called \"{data}\".");
    }
}
