/*
 * Adds one for each OnOutfitPhotoTaken while subscribed; the id that comes with it is ignored, so
 * the same id counts again.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts photos of outfits.</summary>
public sealed class MissionOutfitPhoto : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnOutfitPhotoTaken += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnOutfitPhotoTaken -= Count;
    }

    private void Count(string id) => IncreaseValue(1);
}
