namespace CrumbClub.UiToolkit;

/// <summary>A part of a button's piece that shows one type of content.</summary>
public interface ISuperButtonContentHandler
{
    bool HaveExpectedContent(List<ISuperButtonContent> contents);

    void ApplyContent(List<ISuperButtonContent> contents);
}
