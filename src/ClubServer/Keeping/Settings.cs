using System.Security.Cryptography;
using CrumbClub.Core;

namespace CrumbClub.ClubServer;

/// <summary>
/// Settings that can be changed without a new version of the game. Each file is one resource; its version is a hash of its content.
/// </summary>
internal sealed class Settings(string? updateAddress)
{
    private const string c_small = "game_settings";

    private readonly Lazy<List<object?>> m_resources = new(() => [.. Content.Settings.Select(name => Describe(name, updateAddress))]);

    /// <summary>Games that are too old ask as well, since the settings say where the newest one is.</summary>
    public void AddTo(Endpoints endpoints) => endpoints.Add("/app_config/get", Access.AnyVersion, _ =>
        new JsonObject { ["resources"] = m_resources.Value });

    private static JsonObject Describe(string name, string? updateAddress)
    {
        var values = Content.Setting(name);
        if (name == c_small && updateAddress is not null)
            values["update_address"] = updateAddress;
        return new JsonObject
        {
            ["resource_name"] = name,
            ["resource_version"] = Convert.ToHexStringLower(SHA256.HashData(JSON.SerialiseToUtf8(values)).AsSpan(0, 8)),
            ["key_values"] = values,
        };
    }
}
