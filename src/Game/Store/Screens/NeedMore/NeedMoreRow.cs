using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>A way to more of a currency, with a button that leads there.</summary>
internal sealed class NeedMoreRow : Component
{
    private NeedMoreCurrencyScreen m_screen = null!;
    private UberButton m_button = null!;
    private NeedMoreWay m_way = null!;

    public static void Create(SceneObject rows, float y, NeedMoreWay way, string currency, NeedMoreCurrencyScreen screen)
    {
        // Inactive until `m_button` is set, which `OnEnable` needs.
        var holder = Kit.Area(rows, 0, y, 824, 142, "Way");
        holder.SetActive(false);
        var card = Kit.Card(holder, 0, 0, 824, 142, way.IsFree ? "card_gold" : "card");
        Kit.Piece(card, 16, 16, 104, 102, "card_window");
        Kit.Icon(card, 68, 66, 92, way.Icon);
        LocalizationUtil.SetText(Kit.Label(card, 144, 8, 420, 116, TextLook.Bold(35), alignment: Alignment.MiddleLeft), way.Key, currency);
        var row = holder.Add<NeedMoreRow>();
        (row.m_screen, row.m_way) = (screen, way);
        row.m_button = Kit.Button(
            card, 580, 12, 230, 112, way.IsFree ? "MoreCurrencyGoFree" : "MoreCurrencyGo", way.IsFree ? ButtonState.CTA : ButtonState.Standard);
        holder.SetActive(true);
    }

    protected override void OnEnable() => m_button.OnButtonPressed += Go;

    protected override void OnDisable() => m_button.OnButtonPressed -= Go;

    private void Go()
    {
        m_screen.CloseScreen();
        // Also closes the screen on which the player couldn't pay.
        SceneStateManager.Instance!.CloseAllScreens();
        m_way.Go();
    }
}
