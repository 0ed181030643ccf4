using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>Builds what stands around the cats: sky, town, walls and table, as drawn for a theme.</summary>
internal static class Scenery
{
    public const int WallCount = 8;

    private const string c_farLayer = "Backdrop";
    private const float c_townShare = 2 / 3f;
    private const float c_wallAboveFeet = 34;
    private const float c_tableTop = 1204;

    private static readonly DrawingOptions s_skyWithoutTint = new() { Hidden = ["sky-fill"] };
    private static readonly string[] s_clouds = ["cloud_0", "cloud_1", "cloud_2", "cloud_3", "cloud_4"];
    private static readonly DrawingOptions s_standing = new() { Hidden = [.. s_clouds, "balloon", "sails"] };

    /// <summary>Hub of the windmill in the backdrop of the theme that has one.</summary>
    private static readonly Vector2 s_mill = new(540, 372);

    public static SceneObject BuildBacking(string folder, SceneObject parent)
    {
        var backing = new SceneObject("Backing", parent);
        var sky = New("Sky", backing);
        sky.Add<Distance>().Share = 1;
        AddDrawing("Gradient", sky, $"{folder}/sky", Vector2.Zero, c_farLayer, -50, s_skyWithoutTint, detail: 0.25f);

        var town = New("Town", backing);
        town.Add<Distance>().Share = c_townShare;
        AddDrawing("Houses", town, $"{folder}/backdrop", Vector2.Zero, c_farLayer, 0, s_standing);
        for (var i = 0; i < s_clouds.Length; i++)
        {
            var cloud = AddDrawing(s_clouds[i], town, $"{folder}/backdrop", Vector2.Zero, c_farLayer, -10, Only(s_clouds[i]));
            Float(cloud, new Vector2(0.5f + i * 0.12f, 0.05f), 70 + i * 13);
        }
        Float(
            AddDrawing("Balloon", town, $"{folder}/backdrop", Vector2.Zero, c_farLayer, 10, Only("balloon")),
            new Vector2(0.35f, 0.22f), 34);
        if (folder.EndsWith("/bakery", StringComparison.Ordinal))
            AddMill(town, folder);

        AddDrawing("Table", backing, $"{folder}/table", new Vector2(0, c_tableTop), "Default", -100);
        return backing;
    }

    public static ThemeVisualsWalls BuildWalls(string folder, SceneObject parent)
    {
        var root = New("Walls", parent);
        var walls = root.Add<ThemeVisualsWalls>();
        for (var row = 0; row < WallCount; row++)
        {
            var top = Places.Feet(row) - c_wallAboveFeet;
            var wall = New($"Wall{row}", root);
            wall.SetActive(false);
            AddDrawing("Cake", wall, $"{folder}/wall_{row}", new Vector2(0, top), $"CatRow{row}", -100);
            var haze = wall.Add<ColourFill>();
            haze.SortingLayer = $"CatRow{row}";
            haze.SortingOrder = 100;
            wall.Add<MasterColourRenderer>().SetColour("districtGlow", 0.05f + 0.02f * row);
            // Nearer walls hide everything below.
            haze.Area = Rect.FromCorners(Places.At(0, top + 180), Places.At(Canvas.Width, top - 330));
            haze.Fade = 0.8f;
            walls.Walls.Add(wall);
        }
        return walls;
    }

    /// <summary>Places a drawing by its upper left corner on the canvas.</summary>
    public static SpriteRenderer AddDrawing(
        string name, SceneObject parent, string drawing, Vector2 corner, string layer, int order,
        DrawingOptions? options = null, float detail = 1)
    {
        var sprite = New(name, parent).Add<SpriteRenderer>();
        sprite.Sprite = parent.Stage.Art.Get(drawing, options, detail);
        sprite.Pivot = new Vector2(0, 1);
        sprite.Transform.LocalPosition = Places.At(corner.X, corner.Y);
        sprite.SortingLayer = layer;
        sprite.SortingOrder = order;
        return sprite;
    }

    public static SceneObject New(string name, SceneObject parent) => new(name, parent, hasArea: false);

    private static DrawingOptions Only(string part) => new() { Only = [part] };

    private static void Float(SpriteRenderer thing, Vector2 way, float seconds)
    {
        var drift = thing.Object.Add<Drift>();
        drift.Way = way;
        drift.Seconds = seconds;
    }

    private static void AddMill(SceneObject town, string folder)
    {
        var sails = AddDrawing("Sails", town, $"{folder}/backdrop", s_mill, c_farLayer, 10, Only("sails"));
        sails.Pivot = new Vector2(s_mill.X / sails.Sprite!.Size.X, 1 - s_mill.Y / sails.Sprite.Size.Y);
        sails.Object.Add<Drift>().Spin = -9;
    }
}
