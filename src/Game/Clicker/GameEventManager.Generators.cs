using CrumbClub.Engine;
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<BaseGenerator, bool, double, GenerateType>? OnGenerated;
    public void Generated(BaseGenerator generator, bool isCrit, double multiplier, GenerateType generateType) =>
        OnGenerated.Tell(generator, isCrit, multiplier, generateType);

    public event Action<BaseGenerator>? OnGeneratedVisuals;
    public void GeneratedVisuals(BaseGenerator generator) => OnGeneratedVisuals.Tell(generator);

    public event Action<IdleBaseGenerator>? OnIdleGeneratorPurchased;
    public void IdleGeneratorPurchased(IdleBaseGenerator generator) => OnIdleGeneratorPurchased.Tell(generator);

    public event Action<IdleBaseGenerator>? OnNewGeneratorRewarded;
    public void NewGeneratorRewarded(IdleBaseGenerator generator) => OnNewGeneratorRewarded.Tell(generator);

    public event Action? OnIdleGeneratorsRemoved;
    public void IdleGeneratorsRemoved() => OnIdleGeneratorsRemoved.Tell();

    public event Action? OnCloudSaveLoaded;
    public void CloudSaveLoaded() => OnCloudSaveLoaded.Tell();

    public event Action<BaseGenerator, double>? OnGeneratedLevelled;
    public void GeneratorLevelled(BaseGenerator generator, double levelledCount) =>
        OnGeneratedLevelled.Tell(generator, levelledCount);

    public event Action<BaseGenerator>? OnGeneratorLevelCapPurchased;
    public void GeneratorLevelCapPurchased(BaseGenerator generator) => OnGeneratorLevelCapPurchased.Tell(generator);

    public event Action<BaseGenerator>? OnGeneratorBuffPurchased;
    public void GeneratorBuffPurchased(BaseGenerator generator) => OnGeneratorBuffPurchased.Tell(generator);
}
