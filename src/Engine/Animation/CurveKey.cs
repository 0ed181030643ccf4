namespace CrumbClub.Engine;

/// <summary>A value at a time. The easing shapes the way to the next key; without one it starts and ends softly.</summary>
public readonly record struct CurveKey(float Time, float Value, Func<float, float>? Easing = null);
