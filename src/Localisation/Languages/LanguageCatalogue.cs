/*
 * Deserialises the embedded languages.json with generated metadata, expecting camel-case names and
 * enums as words. LocalisationManager calls Read once, from a static initialiser.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace CrumbClub.Localisation;

/// <summary>Reads names, formats and directions of all known languages from languages.json.</summary>
[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true)]
[JsonSerializable(typeof(Dictionary<string, LocalisationManager.LanguageDetails>))]
internal sealed partial class LanguageCatalogue : JsonSerializerContext
{
    public static Dictionary<string, LocalisationManager.LanguageDetails> Read()
    {
        // If the resource is missing, the stream is null and Deserialize throws, so
        // LocalisationManager can't be initialised.
        using var file = typeof(LanguageCatalogue).Assembly.GetManifestResourceStream("languages.json")!;
        return JsonSerializer.Deserialize(file, Default.DictionaryStringLanguageDetails)!;
    }
}
