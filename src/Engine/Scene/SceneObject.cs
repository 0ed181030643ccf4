using System.Numerics;
using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>A node of the scene tree: a name, a place, components and children.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<SceneObject> m_children = [];
    private readonly List<Component> m_components = [];
    private SceneObject? m_parent;
    private bool m_activeSelf = true;

    /// <summary>A new object; below a parent with an area it has an area, too.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool? hasArea = null)
    {
        Name = name;
        Stage = parent?.Stage ?? Stage.Current;
        Transform = hasArea ?? parent?.Transform is RectTransform ? new RectTransform(this) : new Transform(this);
        if (parent is null)
        {
            ActiveInHierarchy = true;
            Stage.RootList.Add(this);
        }
        else
        {
            SetParent(parent, keepWorldPlace: false);
        }
    }

    private SceneObject(SceneObject original)
    {
        Name = original.Name;
        Stage = original.Stage;
        Layer = original.Layer;
        m_activeSelf = original.m_activeSelf;
        Transform = original.Transform.CopyFor(this);
    }

    public string Name { get; set; }

    public Stage Stage { get; }

    public Transform Transform { get; }

    /// <summary>The object's rectangle; only objects with an area have one.</summary>
    public RectTransform Rect => Transform as RectTransform
        ?? throw new InvalidOperationException($"\"{Name}\" has no area.");

    /// <summary>Which cameras see it: a camera draws the layers of its mask.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent => m_parent;

    public ReadOnlySpan<SceneObject> Children => CollectionsMarshal.AsSpan(m_children);

    public ReadOnlySpan<Component> Components => CollectionsMarshal.AsSpan(m_components);

    public int ChildCount => m_children.Count;

    /// <summary>The object's own switch; it is active only if all above it are on as well.</summary>
    public bool ActiveSelf => m_activeSelf;

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Place among its siblings; later ones are drawn on top. Out of range means first or last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            m_parent?.Tell(ObjectNotice.ChildrenChanged);
            Stage.MarkTreeChanged();
        }
    }

    internal List<SceneObject> ChildList => m_children;

    private List<SceneObject> Siblings => m_parent is null ? Stage.RootList : m_parent.m_children;

    /// <summary>Wakes and enables, or disables, everything that depends on this switch before it returns.</summary>
    public void SetActive(bool active)
    {
        if (m_activeSelf == active || IsEnding)
            return;
        m_activeSelf = active;
        FollowParentState();
        m_parent?.Tell(ObjectNotice.ChildrenChanged);
    }

    /// <summary>Adds a component; on an active object it wakes and is enabled at once.</summary>
    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        component.Attach(this);
        m_components.Add(component);
        if (ActiveInHierarchy)
        {
            component.WakeUp();
            component.FollowState();
        }
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in m_components)
        {
            if (component is T match && !component.IsDestroyed)
                return match;
        }
        return null;
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node is not null; node = node.m_parent)
        {
            if (node.Get<T>() is { } match)
                return match;
        }
        return null;
    }

    /// <summary>The first one on this object or below it, parents before children.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in m_children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } match)
                return match;
        }
        return null;
    }

    /// <summary>Adds all of a kind on this object and below it to the list, parents before children.</summary>
    public void GetAllInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        foreach (var component in m_components)
        {
            if (component is T match && !component.IsDestroyed)
                found.Add(match);
        }
        foreach (var child in m_children)
            child.GetAllInChildren(found, includeInactive);
    }

    /// <summary>The child at a path of names such as "Panel/Header", or null.</summary>
    public SceneObject? Find(string path)
    {
        var node = this;
        foreach (var name in path.Split('/'))
        {
            node = node.m_children.Find(child => child.Name == name);
            if (node is null)
                return null;
        }
        return node;
    }

    /// <summary>Hangs the object elsewhere, as the last child. Null makes it a root that outlives scenes.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (IsEnding)
            return;
        for (var node = parent; node is not null; node = node.m_parent)
        {
            if (ReferenceEquals(node, this))
                throw new InvalidOperationException($"\"{Name}\" cannot hang below itself.");
        }

        var transform = Transform;
        var (position, rotation, scale) = (transform.Position, transform.Rotation, transform.WorldScale);
        Siblings.Remove(this);
        var oldParent = m_parent;
        m_parent = parent;
        Siblings.Add(this);
        transform.MarkMoved();
        transform.ParentChanged();
        if (keepWorldPlace)
        {
            transform.LocalScale = Divide(scale, parent?.Transform.WorldScale ?? Vector2.One, transform.LocalScale);
            transform.Rotation = rotation;
            transform.Position = position;
        }

        FollowParentState();
        oldParent?.Tell(ObjectNotice.ChildrenChanged);
        parent?.Tell(ObjectNotice.ChildrenChanged);
        TellDown(ObjectNotice.ParentChanged);
        Stage.MarkTreeChanged();
    }

    /// <summary>A deep copy of the object and all below it, hung under the parent. See <see cref="Cloner"/>.</summary>
    public SceneObject Clone(SceneObject? parent = null, bool keepWorldPlace = false)
    {
        var copy = Cloner.Copy(this);
        copy.Enter(parent, keepWorldPlace);
        return copy;
    }

    /// <summary>The object goes at the end of the frame.</summary>
    public void Destroy() => Stage.DestroyLater(this);

    /// <summary>The object, its components and all below it are gone when this returns.</summary>
    public void DestroyNow()
    {
        if (IsEnding)
            return;
        End();
        Siblings.Remove(this);
        m_parent?.Tell(ObjectNotice.ChildrenChanged);
        Stage.MarkTreeChanged();
    }

    public override string ToString() => Name;

    internal SceneObject CopyAlone() => new(this);

    internal void Adopt(SceneObject child)
    {
        child.m_parent = this;
        m_children.Add(child);
    }

    internal void Adopt(Component component) => m_components.Add(component);

    internal void Tell(ObjectNotice notice)
    {
        for (var i = 0; i < m_components.Count; i++)
            m_components[i].Tell(notice);
    }

    internal void Remove(Component component)
    {
        component.End();
        m_components.Remove(component);
        Stage.MarkTreeChanged();
    }

    /// <summary>Keeps the own scale where the old or the new parent is scaled to zero, or the object would stay invisible.</summary>
    private static Vector2 Divide(Vector2 value, Vector2 by, Vector2 own) =>
        new(value.X == 0 || by.X == 0 ? own.X : value.X / by.X, value.Y == 0 || by.Y == 0 ? own.Y : value.Y / by.Y);

    // A copy hangs nowhere yet, so it must not leave an old parent.
    private void Enter(SceneObject? parent, bool keepWorldPlace)
    {
        Stage.RootList.Add(this);
        if (parent is null)
            FollowParentState();
        else
            SetParent(parent, keepWorldPlace);
    }

    private void TellDown(ObjectNotice notice)
    {
        Tell(notice);
        for (var i = 0; i < m_children.Count; i++)
            m_children[i].TellDown(notice);
    }

    private void FollowParentState()
    {
        var shouldBeActive = m_activeSelf && (m_parent is null || m_parent.ActiveInHierarchy);
        if (shouldBeActive == ActiveInHierarchy)
            return;
        var affected = Stage.BorrowBatch();
        Spread(shouldBeActive, affected);
        // One order for the whole tree, so that early ones wake before any ordinary one.
        if (shouldBeActive)
            affected.Sort();
        foreach (var component in affected.Items)
        {
            if (component.IsDestroyed)
                continue;
            if (component.Object.ActiveInHierarchy)
                component.WakeUp();
            component.FollowState();
            if (!component.Object.ActiveInHierarchy)
                Stage.Sequences.StopAll(component);
        }
        Stage.Return(affected);
        Stage.MarkTreeChanged();
    }

    private void Spread(bool active, ComponentBatch affected)
    {
        ActiveInHierarchy = active;
        affected.Items.AddRange(m_components);
        foreach (var child in m_children)
        {
            if (child.m_activeSelf && child.ActiveInHierarchy != active)
                child.Spread(active, affected);
        }
    }

    private void End()
    {
        if (!BeginEnd())
            return;
        ActiveInHierarchy = false;
        while (m_children.Count > 0)
        {
            var child = m_children[^1];
            child.End();
            m_children.Remove(child);
        }
        for (var i = m_components.Count - 1; i >= 0; i--)
            m_components[i].End();
        MarkDestroyed();
    }
}
