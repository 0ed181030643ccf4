namespace CrumbClub.UiToolkit;

/// <summary>The partner of a bracket, and whether the bracket itself is the opening one.</summary>
public readonly record struct BracketData(char MatchingBracket, bool Opening);
