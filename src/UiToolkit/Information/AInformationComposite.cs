using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Shows data in all matching views on its object and below it, except for those below another composite of the same type.
/// </summary>
public abstract class AInformationComposite<T> : Component
{
    private List<IInformationView<T>>? m_components;

    public virtual void Show(T data)
    {
        foreach (var view in m_components ??= GetInformationViews())
            view.Show(data);
    }

    protected override void OnCloned() => m_components = null;

    private List<IInformationView<T>> GetInformationViews()
    {
        var views = new List<IInformationView<T>>();
        Object.GetAllInChildren(views, includeInactive: true);
        views.FastRemoveAll(view => !ReferenceEquals(OwnerOf(view.Object), this));
        return views;
    }

    private Component? OwnerOf(SceneObject view)
    {
        for (var node = view; node is not null; node = node.Parent)
        {
            foreach (var component in node.Components)
            {
                if (component.GetType() == GetType() && !component.IsDestroyed)
                    return component;
            }
        }
        return null;
    }
}
