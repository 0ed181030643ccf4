namespace CrumbClub.Game.Progression;

/// <summary>A fight against a rival.</summary>
public sealed class BossProgression;
