using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A component that shows one kind of data, or a part of it.</summary>
public interface IInformationView<in T>
{
    SceneObject Object { get; }

    void Show(T value);
}
