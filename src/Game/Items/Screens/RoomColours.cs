using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>How the dressing room is painted, so that players see at once whom or what it is for.</summary>
/// <param name="Curtains">From the front to the wall.</param>
/// <param name="Name">The cat's name on its plate.</param>
internal sealed record RoomColours(Colour[] Curtains, Colour Rug, Colour Wood, Colour Pennant, Colour Name)
{
    public static RoomColours Player { get; } = Of("#FF7A88 #FF9DB3 #FFB9C4 #FFE3C4", "#FF9DB3", "#F0B98A", "#FFC42E", "#8A2F5B");

    public static RoomColours Friend { get; } = Of("#2FB8AE #7FD3CB #A9E3DA #D9EEF6", "#7FD3CB", "#C9B7E8", "#A77BF3", "#1C6F86");

    public static RoomColours Sewing { get; } = Of("#A77BF3 #C3A3F7 #DCC8FB #FFF0DC", "#C3A3F7", "#F0C79A", "#FFC42E", "#8A2F5B");

    private static RoomColours Of(string curtains, string rug, string wood, string pennant, string name) => new(
        [.. curtains.Split(' ').Select(Colour.Html)],
        Colour.Html(rug), Colour.Html(wood), Colour.Html(pennant), Colour.Html(name));
}
