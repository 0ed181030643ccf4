using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The sheet of the cats in a running game, before the camera.</summary>
internal sealed class FeastStudio : IDisposable
{
    public FeastStudio(int width = 540, int height = 960)
    {
        Studio = new ScreenStudio(width, height);
        Studio.Game.AddAllManagers();
    }

    public ScreenStudio Studio { get; }

    public ClickerEngine Engine => ClickerEngine.Instance!;

    public GeneratorsScreen Screen => GeneratorsScreen.Instance!;

    public double Coins
    {
        get => Studio.Game.Wallet.GetCurrency(CurrencyType.Soft).Value;
        set => Studio.Game.Wallet.SetCurrency(CurrencyType.Soft, value, save: false, updateUI: true);
    }

    /// <summary>Puts a cat to work without a word about it.</summary>
    public IdleBaseGenerator Hire(string id, double level = 1, int tricks = 0, int limit = 0)
    {
        var cat = new IdleBaseGenerator();
        cat.Initialize(
            App.DefinitionManager.GetIdleGeneratorDefinition(id)!,
            new GeneratorSave { ID = id, Level = level, BuffUnlockedCount = tricks, LevelCapIndex = limit });
        Engine.BaseIdleGenerators.Add(cat);
        return cat;
    }

    /// <summary>Builds the screens, with every feature up to that number of trophies, and opens the sheet.</summary>
    public void Open(double trophies)
    {
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = trophies;
        Studio.Game.Add<FeatureUnlockManager>().Initalize();
        Studio.Stage.LoadNow(new GeneratorsScene());
        Studio.Game.Play(0.1);
        App.UIEventManager.BottomBarButtonPressed(BottomBarButtonType.ClickerGeneratorTab);
        Studio.Game.Play(0.5);
    }

    public void Dispose() => Studio.Dispose();
}
