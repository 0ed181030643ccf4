namespace CrumbClub.UiToolkit;

/// <summary>Something that a button shows. It holds one of each type.</summary>
public interface ISuperButtonContent;
