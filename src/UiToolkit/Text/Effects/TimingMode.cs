namespace CrumbClub.UiToolkit;

/// <summary>What the timing of a fade means.</summary>
public enum TimingMode
{
    CharactersPerSecond,
    CompleteInSeconds
}
