using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;

namespace CrumbClub.Play;

/// <summary>
/// How a player who likes clothes sews them: wherever a badge says so, two or three pieces become a better one, and the
/// own cat wears the best.
/// </summary>
internal sealed class Needle(PlayedGame game)
{
    private const int c_mostPieces = 8;
    private const double c_secondsToSee = 0.6;
    private const double c_secondsToCelebrate = 3;

    private static readonly string[] s_tabs = ["TabHats", "TabGlasses", "TabTops", "TabSpoons"];

    /// <summary>Something else wants the player.</summary>
    public required Func<bool> IsCalledAway { get; init; }

    /// <summary>Hears of every press.</summary>
    public Action<string>? Tell { get; init; }

    public void Sew()
    {
        if (!Press("/Buttons/outfits") || Find("/Tabs/TabMerge") is not { HasBadge: true })
            return;
        Press("/Tabs/TabMerge");
        for (var sewn = 0; sewn < c_mostPieces && !IsCalledAway()
            && Find(static control => control.Path.Contains("/Kinds/KindType", StringComparison.Ordinal) && control.HasBadge) is { } kind; sewn++)
        {
            Press(kind);
            if (!SewOne())
                break;
        }
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
        {
            // The best lies first.
            if (HasBetter(type) && Press($"/Tabs/{s_tabs[(int)type]}"))
                Press("row/Equip");
        }
    }

    private static bool HasBetter(ItemType type)
    {
        var worn = ClickerEngine.Instance!.BaseClickerGenerator.EquippedItems.FirstOrDefault(piece => piece.Type == type);
        return PlayerInventoryManager.Instance!.OwnedItems.Any(piece => piece.Type == type && piece.StarLevel > (worn?.StarLevel ?? -1));
    }

    private bool SewOne()
    {
        while (!IsCalledAway() && Find("/Chosen/MergeButton") is not { IsGolden: true })
        {
            if (game.Screen.Controls.Where(IsFree).MaxBy(Worth) is not { } piece)
                return false;
            Press(piece);
        }
        if (!Press("/Chosen/MergeButton") || !Press("/panel/MergeConfirmButton"))
            return false;
        game.Step(c_secondsToCelebrate, frame: 0.1);
        return Press("/MergeDone");
    }

    private static ItemSmallUI? CardOf(Control control) => control.Button.Object.GetInParents<ItemSmallUI>();

    private static bool IsFree(Control control) =>
        control.Path.Contains("/TabMergePage/", StringComparison.Ordinal) && CardOf(control) is { SelectedParent.ActiveSelf: false, CanMergeBadge.ActiveSelf: true };

    /// <summary>What is worn grows first, and what has the most stars.</summary>
    private static double Worth(Control control) =>
        CardOf(control)!.Item is { PlayerItem: var piece } ? piece.StarLevel + (piece.EquippedCount > 0 ? 0.5 : 0) : 0;

    private Control? Find(string path) => Find(control => control.Path.EndsWith(path, StringComparison.Ordinal));

    private Control? Find(Predicate<Control> predicate) => game.Screen.Controls.Find(predicate);

    private bool Press(string path)
    {
        if (IsCalledAway() || Find(path) is not { } control)
            return false;
        Press(control);
        return true;
    }

    private void Press(Control control)
    {
        Tell?.Invoke($"{game.Seconds:0} sews \"{control.Path}\" {control.Words}");
        game.Use(control);
        game.Step(c_secondsToSee, frame: 0.1);
    }
}
