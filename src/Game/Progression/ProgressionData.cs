using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>How far the player has come in one mode.</summary>
public sealed class ProgressionData
{
    public ModeType ModeType { get; set; }

    /// <summary>Districts finished.</summary>
    public double WorldProgression { get; set; }

    /// <summary>Food items finished in this district.</summary>
    public double Node { get; set; }

    /// <summary>How much of the current food item is eaten.</summary>
    public double SubNode { get; set; }

    /// <summary>The district repeats until the player takes on the rival again.</summary>
    public bool IsLooping { get; set; }

    public bool IsBossReady { get; set; }

    public int CurrentBossAttempts { get; set; }
}
