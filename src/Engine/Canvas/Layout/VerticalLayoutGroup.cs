namespace CrumbClub.Engine;

/// <summary>Puts its children in a column, from the top.</summary>
public sealed class VerticalLayoutGroup() : LinearLayoutGroup(Axis.Vertical);
