using CrumbClub.Engine;
using CrumbClub.Tools;

namespace CrumbClub.CatStudio;

/// <summary>Takes pictures of the pages without a display.</summary>
internal static class Photographer
{
    /// <summary>Tells what went wrong and where; returns 1 if anything did.</summary>
    public static int Fill(Options options)
    {
        var album = new Album(options.Pictures!);
        using var studio = new Studio(options, isOffScreen: true, Environment.TickCount);
        foreach (var page in options.Pages)
        {
            studio.Scene.Open(page);
            switch (page)
            {
                case Page.Looks:
                    MakeLook(studio);
                    Keep($"{page}");
                    break;
                case Page.Sheet:
                    foreach (var table in options.Tables)
                    {
                        studio.Click(table.Name);
                        Keep($"{page}-{table.Name}");
                    }
                    break;
                case Page.Outfits:
                    var tool = studio.Stage.Find<CatItemTool>()!;
                    foreach (var outfit in options.Outfits)
                    {
                        tool.ItemFanDropDown.Value = tool.ItemFanDatabase.Definitions.FindIndex(row => row.ID == outfit);
                        tool.SetFanItems();
                        Keep(outfit);
                    }
                    break;
                default:
                    Keep($"{page}");
                    break;
            }
        }
        return album.Faults > 0 ? 1 : 0;

        void Keep(string place)
        {
            album.Place = place.ToLowerInvariant();
            album.Keep(studio.Photograph(), studio.Screen);
        }
    }

    /// <summary>Takes markings and colours as they come.</summary>
    private static void MakeLook(Studio studio)
    {
        for (var step = 0; step < 5; step++)
        {
            studio.Step(1.7);
            studio.Press(Key.Space);
        }
    }
}
