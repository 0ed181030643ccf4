using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<BaseGenerator, bool, double, GenerateType>? OnGenerated;
    public void Generated(BaseGenerator generator, bool isCrit, double multiplier, GenerateType generateType) =>
        OnGenerated?.Invoke(generator, isCrit, multiplier, generateType);

    public event Action<BaseGenerator>? OnGeneratedVisuals;
    public void GeneratedVisuals(BaseGenerator generator) => OnGeneratedVisuals?.Invoke(generator);

    public event Action<IdleBaseGenerator>? OnIdleGeneratorPurchased;
    public void IdleGeneratorPurchased(IdleBaseGenerator generator) => OnIdleGeneratorPurchased?.Invoke(generator);

    public event Action<IdleBaseGenerator>? OnNewGeneratorRewarded;
    public void NewGeneratorRewarded(IdleBaseGenerator generator) => OnNewGeneratorRewarded?.Invoke(generator);

    public event Action? OnIdleGeneratorsRemoved;
    public void IdleGeneratorsRemoved() => OnIdleGeneratorsRemoved?.Invoke();

    public event Action? OnCloudSaveLoaded;
    public void CloudSaveLoaded() => OnCloudSaveLoaded?.Invoke();

    public event Action<BaseGenerator, double>? OnGeneratedLevelled;
    public void GeneratorLevelled(BaseGenerator generator, double levelledCount) =>
        OnGeneratedLevelled?.Invoke(generator, levelledCount);

    public event Action<BaseGenerator>? OnGeneratorLevelCapPurchased;
    public void GeneratorLevelCapPurchased(BaseGenerator generator) => OnGeneratorLevelCapPurchased?.Invoke(generator);

    public event Action<BaseGenerator>? OnGeneratorBuffPurchased;
    public void GeneratorBuffPurchased(BaseGenerator generator) => OnGeneratorBuffPurchased?.Invoke(generator);
}
