using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Shows the content of one type. If the button has none, the whole visual isn't shown.</summary>
public abstract class SuperButtonContentHandler<T> : Component, ISuperButtonContentHandler
    where T : ISuperButtonContent
{
    public bool HaveExpectedContent(List<ISuperButtonContent> contents) => contents.Exists(static content => content is T);

    public void ApplyContent(List<ISuperButtonContent> contents)
    {
        if (contents.Find(static content => content is T) is T found)
            ApplyContent(found);
    }

    protected abstract void ApplyContent(T content);
}
