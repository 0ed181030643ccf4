using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Progression;

/// <summary>The cake walls that the hired cats sit on, one a row. They rise with the cats.</summary>
public sealed class ThemeVisualsWalls : Component
{
    private const float c_riseSeconds = 0.45f;
    private const float c_riseHeight = 1.4f;

    public List<SceneObject> Walls { get; } = [];

    /// <summary>The highest row whose wall has been raised.</summary>
    public int CurrentWallIndex { get; private set; }

    /// <summary>Raises the walls of all rows up to the farthest cat.</summary>
    public void TurnOnWalls()
    {
        var highest = 0;
        foreach (var generator in ClickerEngine.Instance?.BaseIdleGenerators ?? [])
            highest = Math.Max(highest, Places.Seat(generator.Definition.Index).Row);
        CurrentWallIndex = Math.Max(CurrentWallIndex, highest);
        for (var row = 0; row <= highest && row < Walls.Count; row++)
        {
            if (!Walls[row].ActiveSelf)
                Raise(Walls[row]);
        }
    }

    public void TurnOffWalls()
    {
        foreach (var wall in Walls)
            wall.SetActive(false);
    }

    public void ResetIndex() => CurrentWallIndex = 0;

    private void Raise(SceneObject wall)
    {
        wall.SetActive(true);
        wall.Transform.LocalPosition = new Vector2(0, -c_riseHeight);
        Stage.Motions.Play(
            wall, c_riseSeconds, way => wall.Transform.LocalPosition = new Vector2(0, -c_riseHeight * (1 - way)), Easing.OutBack);
    }
}
