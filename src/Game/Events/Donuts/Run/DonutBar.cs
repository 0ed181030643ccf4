using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Shows how much is left of the donut on the plate.</summary>
internal sealed class DonutBar : Component
{
    public FoodBar FoodBar { get; set; } = null!;

    protected override void OnEnable()
    {
        App.GameEventManager.OnProgressionMade += Refresh;
        Refresh(WorldProgressionManager.Instance!.CurrentProgressionData);
    }

    protected override void OnDisable() => App.GameEventManager.OnProgressionMade -= Refresh;

    private void Refresh(ProgressionData progression) => FoodBar.Show(
        progression.GetSubNodeProgressionPercentage(), progression.GetPreviousSubNodeProgressionPercentage(),
        progression.GetRemainingSubNodeProgression(), progression.LatestBaseGenerator);
}
