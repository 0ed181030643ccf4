namespace CrumbClub.Engine;

/// <summary>A way from one state, or from any, to another.</summary>
internal sealed record AnimatorTransition(string? From, string To, float Fade, bool AtEnd, AnimatorCondition[] Conditions);
