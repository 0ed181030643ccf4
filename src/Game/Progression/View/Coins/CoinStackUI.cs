using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>The invisible button over one side of the table. A press sweeps its coins up.</summary>
public sealed class CoinStackUI : Component
{
    public int Section { get; private set; }

    public UberButton? CoinstackButton { get; set; }

    public string ClaimSFX { get; set; } = "";

    public void SetSection(int section) => Section = section;

    protected override void OnEnable()
    {
        if (CoinstackButton is { } button)
            button.OnButtonPressed += OnPressed;
    }

    protected override void OnDisable()
    {
        if (CoinstackButton is { } button)
            button.OnButtonPressed -= OnPressed;
    }

    private void OnPressed()
    {
        AudioManager.PlayOneShot(ClaimSFX);
        CoinStackUIManager.Instance?.OnSectionPressed(this);
    }
}
