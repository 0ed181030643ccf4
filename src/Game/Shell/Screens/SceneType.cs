using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>Which scene serves a screen.</summary>
public sealed record SceneType(SceneName Scene, Func<SceneBuilder> CreateBuilder);
