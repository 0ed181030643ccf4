using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Invites to the tower. It opens over the map.</summary>
public sealed class TowerScreen : NestedPopup
{
    private UberButton? m_enter;
    private CatVisualSetupUI? m_cat;
    private CatVisualSetupUI? m_friend;

    /// <summary>Puts the closed popup on the canvas of another screen.</summary>
    public static TowerScreen Create(SceneObject canvas)
    {
        var (screen, panel) = CreateOnPanel<TowerScreen>(canvas, 80, 480, 920, 910, "TowerH");
        Kit.Glow(panel, 160, 40, 600, 560, ColourManager.GetBlues(0));
        Kit.Picture(panel, 60, 170, 206, 90, "fx/cloud");
        Kit.Picture(panel, 660, 90, 180, 78, "fx/cloud");
        Kit.Icon(panel, 460, 290, 470, "icon_tower");
        screen.m_cat = ScreenCats.Seat(panel, 210, 576, 230, CatClips.Joy);
        screen.m_friend = ScreenCats.Seat(panel, 712, 576, 200);
        Kit.Label(panel, 60, 600, 800, 110, TextLook.Reading(34).Soft, "TowerD");
        screen.m_enter = Kit.Button(panel, 220, 730, 480, 120, "TowerGo", ButtonState.CTA);
        return screen;
    }

    protected override void AddEvents() => m_enter!.OnButtonPressed += OnEnterButtonPressed;

    protected override void RemoveEvents() => m_enter!.OnButtonPressed -= OnEnterButtonPressed;

    protected override void RefreshScreen()
    {
        m_cat!.ShowDressed(null);
        var friend = ClickerEngine.Instance!.BaseIdleGenerators.FirstOrDefault(
            static friend => FanInventoryManager.Instance?.GetEquippedItem(friend.ID) is not null);
        m_friend!.Object.SetActive(friend is not null);
        if (friend is not null)
            m_friend.ShowDressed(friend);
    }

    private static void OnEnterButtonPressed() => ModeManager.Instance!.ChangeMode(ModeType.Tower);
}
