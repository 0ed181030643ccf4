using System.Globalization;
using System.Text.Json.Serialization;
using CrumbClub.Core;
using CrumbClub.UiToolkit;

namespace CrumbClub.Localisation;

public partial class LocalisationManager
{
    /// <summary>What the game knows of a language: its own name, its numbers, dates and durations, its direction.</summary>
    public sealed class LanguageDetails
    {
        private const string c_fallbackCulture = "en-US";

        private CultureInfo? m_cultureInfo;

        public string Title { get; init; } = "";

        public string AcceptHeader { get; init; } = "";

        public string CultureCode { get; init; } = "";

        /// <summary>Stands between the two units of a duration.</summary>
        public string TimeSpanDelimeter { get; init; } = "";

        public TimeSpanFormat TimeSpanFormatLong { get; init; }

        public TimeSpanFormat TimeSpanFormatShort { get; init; }

        public DateTimeFormat DateFormat { get; init; }

        public BidiMode BidiMode { get; init; }

        /// <summary>Writes the language's numbers.</summary>
        [JsonIgnore]
        public CultureInfo CultureInfo => m_cultureInfo ??= FindCulture();

        /// <summary>False for a language that only has texts.</summary>
        internal bool HasFormats => DateFormat.DateFormat != null;

        /// <summary>
        /// The game writes the digits 0 to 9 in all languages, and Arabic separators are hard to read between them. The
        /// narrow space of French is hardly visible in the game's letters.
        /// </summary>
        private static CultureInfo WithReadableNumbers(CultureInfo culture)
        {
            const string narrowSpace = "\u202F";
            var isArabic = culture.NumberFormat.NumberDecimalSeparator == "\u066B";
            if (!isArabic && culture.NumberFormat.NumberGroupSeparator != narrowSpace)
                return culture;
            culture = (CultureInfo)culture.Clone();
            culture.NumberFormat.NumberGroupSeparator = isArabic ? "," : "\u00A0";
            if (isArabic)
                culture.NumberFormat.NumberDecimalSeparator = ".";
            return culture;
        }

        private static CultureInfo? Find(string code)
        {
            try
            {
                return CultureInfo.GetCultureInfo(code, predefinedOnly: true);
            }
            catch (CultureNotFoundException)
            {
                return null;
            }
        }

        private CultureInfo FindCulture()
        {
            if (CultureCode.Length > 0 && Find(CultureCode) is { } culture)
                return WithReadableNumbers(culture);
            Log.Error(LogID.Localisation, "Failed to get culture info for: {0}, falling back to 'en-US'", CultureCode);
            // Without the system's culture data (ICU) even "en-US" is missing; the invariant culture writes numbers the same way.
            return Find(c_fallbackCulture) ?? CultureInfo.InvariantCulture;
        }
    }
}
