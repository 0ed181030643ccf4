using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>A picture for a buff, a power or an event.</summary>
public sealed class IconSprite
{
    [JsonPropertyName("ID")]
    public string ID { get; init; } = "";

    /// <summary>The art file.</summary>
    [JsonPropertyName("Sprite")]
    public string Sprite { get; init; } = "";
}
