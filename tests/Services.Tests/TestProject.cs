/*
 * Registers the project's configuration from a module initializer, which runs before other code of
 * this assembly, so tests find it without any setup.
 */
using System.Runtime.CompilerServices;
using CrumbClub.Core;

namespace CrumbClub.Services.Tests;

/// <summary>The game that all tests here belong to.</summary>
internal static class TestProject
{
    public const string Bundle = "club.cats";

    [ModuleInitializer]
    internal static void Register() => Resources.Register(ProjectConfig.ASSET_NAME, static () => new ProjectConfig
    {
        AppShortName = "cats",
        BuildVersion = "1.0.0",
        BuildBundleIdentifier = Bundle,
    });
}
