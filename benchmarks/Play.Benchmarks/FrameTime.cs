namespace CrumbClub.Play.Benchmarks;

/// <summary>Milliseconds that a frame cost.</summary>
/// <param name="Used">On processors, one after the other: what is judged.</param>
/// <param name="Own">The part of it that its own thread used.</param>
/// <param name="Wall">By the clock, with all that others did meanwhile.</param>
internal readonly record struct FrameTime(double Used, double Own, double Wall);
