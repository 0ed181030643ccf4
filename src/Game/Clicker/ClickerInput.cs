using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The play area: every press on it is a bite.</summary>
public sealed class ClickerInput : Component, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent pointer)
    {
        pointer.IsUsed = ClickerBaseGenerator.CanBite;
        App.GameEventManager.PlayerClicked(pointer.Position);
    }
}
