using System.Security.Cryptography;
using CrumbClub.Core;

namespace CrumbClub.ClubServer;

/// <summary>
/// Settings that can be changed without a new version of the game. Each file is one resource; its version is a hash of its content.
/// </summary>
internal sealed class Settings
{
    private readonly Lazy<List<object?>> m_resources = new(() => [.. Content.Settings.Select(Describe)]);

    public void AddTo(Endpoints endpoints) => endpoints.Add("/app_config/get", Access.Game, _ =>
        new JsonObject { ["resources"] = m_resources.Value });

    private static JsonObject Describe(string name)
    {
        var values = Content.Setting(name);
        return new JsonObject
        {
            ["resource_name"] = name,
            ["resource_version"] = Convert.ToHexStringLower(SHA256.HashData(JSON.SerialiseToUtf8(values)).AsSpan(0, 8)),
            ["key_values"] = values,
        };
    }
}
