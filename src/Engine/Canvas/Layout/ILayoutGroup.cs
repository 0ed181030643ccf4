namespace CrumbClub.Engine;

/// <summary>Arranges the children of its object.</summary>
public interface ILayoutGroup : ILayoutController;
