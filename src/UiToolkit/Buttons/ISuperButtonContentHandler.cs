namespace CrumbClub.UiToolkit;

/// <summary>A component of a <see cref="SuperButtonVisual"/> that shows one type of content.</summary>
public interface ISuperButtonContentHandler
{
    bool HaveExpectedContent(List<ISuperButtonContent> contents);

    void ApplyContent(List<ISuperButtonContent> contents);
}
