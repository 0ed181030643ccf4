using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

/// <summary>Asks whether the game may send notifications while it isn't open.</summary>
public sealed class EnableNotificationsScreen : ScreenBase
{
    public UberButton OKButton { get; set; } = null!;

    public UberButton NoButton { get; set; } = null!;

    public CatVisualSetupUI Cat { get; set; } = null!;

    public CatPortrait Portrait { get; set; } = null!;

    public override bool BackButtonPressed()
    {
        OnOKButtonPressed();
        return true;
    }

    public override void MakeWay() => CloseScreen();

    protected override void AddEvents()
    {
        OKButton.OnButtonPressed += OnOKButtonPressed;
        NoButton.OnButtonPressed += OnNoButtonPressed;
    }

    protected override void RemoveEvents()
    {
        OKButton.OnButtonPressed -= OnOKButtonPressed;
        NoButton.OnButtonPressed -= OnNoButtonPressed;
    }

    protected override void RefreshScreen()
    {
        if (ClickerEngine.Instance is not { } engine)
            return;
        Cat.ShowDressed(engine.BaseClickerGenerator);
        Portrait.Show(engine.BaseClickerGenerator);
    }

    private void OnOKButtonPressed() => Answer(isWanted: true);

    private void OnNoButtonPressed() => Answer(isWanted: false);

    private void Answer(bool isWanted)
    {
        GameNotifications.RegisterForNotifications(isWanted);
        ProfileManager.SaveProfile(instant: true);
        CloseScreen();
    }
}
