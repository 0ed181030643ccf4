namespace CrumbClub.UiToolkit;

/// <summary>Something that a button shows, such as a text or a picture. A button has at most one of each type.</summary>
public interface ISuperButtonContent;
