namespace CrumbClub.CatStudio;

/// <summary>What is being chosen for a new look.</summary>
internal enum GenerationState
{
    ColourState,
    PatternState,
    FinishedState,
}
