using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Silhouettes of cats in the empty space below a short list. They move down as it grows, and vanish when it is full.</summary>
internal sealed class WaitingGuests : Component
{
    private const float c_gap = 56;
    private const float c_barTop = 1714;
    private const float c_leastSeen = 100;

    /// <summary>Highest position, at which the cats sit on the lower bar.</summary>
    private const float c_highest = 1232;

    private static readonly Colour s_shadow = Colour.Html("#F7DFBC");
    private static readonly (float X, float Feet, float Width)[] s_guests = [(196, 464, 372), (884, 464, 372), (540, 483, 430)];

    private SceneObject m_seats = null!;
    private ScrollGrid? m_grid;
    private float m_listTop;
    private float m_rowsEnd;

    /// <summary>Lies behind what is put on the sheet later.</summary>
    public static WaitingGuests Create(SceneObject sheet)
    {
        var guests = Kit.Fill(sheet, "Guests").Add<WaitingGuests>();
        guests.m_seats = Kit.Fill(guests.Object, "Seats");
        foreach (var (x, feet, width) in s_guests)
        {
            var guest = ScreenCats.Seat(guests.m_seats, x, feet, width);
            guest.SetCatStyle(VisualDatabasesManager.Instance!.BaseCatStyleDatabase[0]);
            var cat = guest.Get<CatDrawing>()!;
            cat.IsShadow = true;
            cat.Colour = s_shadow;
        }
        return guests;
    }

    /// <param name="rowsEnd">Where the list's last row ends on the canvas.</param>
    public void StandBelow(float rowsEnd)
    {
        m_seats.SetActive(rowsEnd + c_gap + c_leastSeen < c_barTop);
        Rect.SetTop(Math.Max(rowsEnd + c_gap, c_highest));
    }

    /// <summary>Keeps the cats below the rows of a list from now on.</summary>
    /// <param name="listTop">Where it begins on the canvas.</param>
    public void Follow(ScrollGrid grid, float listTop)
    {
        (m_grid, m_listTop) = (grid, listTop);
        m_seats.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (m_grid?.IsInitialised != true)
            return;
        var end = m_listTop + m_grid.ScrollRect.Content.Size.Y - m_grid.PaddingBottom;
        if (end == m_rowsEnd)
            return;
        m_rowsEnd = end;
        StandBelow(end);
    }
}
