using CrumbClub.Engine;

namespace CrumbClub.Game;

/// <summary>Photographs of the world for people to look at. Set CRUMB_PICTURES to a folder to get them.</summary>
public sealed class WorldPictures
{
    private static readonly string? s_folder = Environment.GetEnvironmentVariable("CRUMB_PICTURES");

    [Theory]
    [InlineData(0)]
    [InlineData(13)]
    [InlineData(28)]
    public void TheTableWithSoManyHiredCats(int cats)
    {
        if (s_folder is null)
            return;
        using var studio = new WorldStudio(1080, 1920);
        studio.Hire(cats);
        studio.Game.Play(2);
        Save(studio, $"cats{cats}");
    }

    private static void Save(WorldStudio studio, string name) =>
        studio.Photograph().SavePng(Path.Combine(s_folder!, $"{name}.png"));
}
