namespace CrumbClub.Engine;

/// <summary>Puts its children in a row, from the left.</summary>
public sealed class HorizontalLayoutGroup() : LinearLayoutGroup(Axis.Horizontal);
