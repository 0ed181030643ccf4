using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Moves the rival: it eats when it is told to, cries when it falls behind, and cheers when the player loses.</summary>
public sealed class CatOpponentAnimator : CatAnimator
{
    public void PlayEatAnimation() => Animator.SetTrigger(CatMovements.EatTrigger);

    protected override void AddEvents() => App.GameEventManager.OnBossEnded += OnBossEnded;

    protected override void RemoveEvents() => App.GameEventManager.OnBossEnded -= OnBossEnded;

    protected override void OnBossEnded(BossResult result)
    {
        if (result != BossResult.Lost)
            return;
        SetCryingAnimation(false);
        TriggerRejoicing();
    }
}
