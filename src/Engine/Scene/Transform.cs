using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Where an object stands: position, rotation and scale in its parent's space. Up is positive y.</summary>
public class Transform
{
    private Vector2 m_position;
    private Vector2 m_scale = Vector2.One;
    private float m_rotation;
    private Matrix3x2 m_toWorld = Matrix3x2.Identity;
    private bool m_isStale = true;
    private int m_version;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; private set; }

    /// <summary>Differs from a remembered value once the place in the world has changed.</summary>
    public int Version
    {
        get
        {
            Refresh();
            return m_version;
        }
    }

    /// <summary>Position of the pivot in the parent's space.</summary>
    public Vector2 LocalPosition
    {
        get => m_position;
        set
        {
            if (m_position == value)
                return;
            MovedBy(value - m_position);
            PlaceAt(value);
        }
    }

    /// <summary>Degrees, anticlockwise.</summary>
    public float LocalRotation
    {
        get => m_rotation;
        set
        {
            if (m_rotation == value)
                return;
            m_rotation = value;
            MarkMoved();
        }
    }

    public Vector2 LocalScale
    {
        get => m_scale;
        set
        {
            if (m_scale == value)
                return;
            m_scale = value;
            MarkMoved();
        }
    }

    public Vector2 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = ParentTransform is { } parent ? parent.WorldToLocal(value) : value;
    }

    /// <summary>Degrees in the world, anticlockwise.</summary>
    public float Rotation
    {
        get => m_rotation + (ParentTransform?.Rotation ?? 0);
        set => LocalRotation = value - (ParentTransform?.Rotation ?? 0);
    }

    /// <summary>Scale in the world, exact as long as no turned parent is scaled unevenly.</summary>
    public Vector2 WorldScale => m_scale * (ParentTransform?.WorldScale ?? Vector2.One);

    /// <summary>From this object's space into its parent's.</summary>
    public Matrix3x2 ToParent
    {
        get
        {
            var matrix = Matrix3x2.CreateScale(m_scale);
            if (m_rotation != 0)
                matrix *= Matrix3x2.CreateRotation(m_rotation * (MathF.PI / 180));
            matrix.Translation = m_position;
            return matrix;
        }
    }

    public Matrix3x2 ToWorld
    {
        get
        {
            Refresh();
            return m_toWorld;
        }
    }

    /// <summary>All zero for an object that is scaled to zero, since its matrix has no inverse.</summary>
    public Matrix3x2 FromWorld => Matrix3x2.Invert(ToWorld, out var inverse) ? inverse : default;

    private Transform? ParentTransform => Object.Parent?.Transform;

    /// <summary>Sets the scale but keeps the signs, so that a mirrored object stays mirrored.</summary>
    public void ScaleTo(Vector2 scale) =>
        LocalScale = new Vector2(MathF.CopySign(scale.X, m_scale.X), MathF.CopySign(scale.Y, m_scale.Y));

    public void ScaleTo(float scale) => ScaleTo(new Vector2(scale));

    public Vector2 LocalToWorld(Vector2 point) => Vector2.Transform(point, ToWorld);

    public Vector2 WorldToLocal(Vector2 point) => Vector2.Transform(point, FromWorld);

    /// <summary>Told when the position is set from outside, before it changes.</summary>
    private protected virtual void MovedBy(Vector2 distance)
    {
    }

    private protected void PlaceAt(Vector2 position)
    {
        if (m_position == position)
            return;
        m_position = position;
        MarkMoved();
    }

    internal void MarkMoved()
    {
        // Reading a child's place refreshes its parents first, so everything below a stale object is stale already.
        if (m_isStale)
            return;
        m_isStale = true;
        Object.Stage.MarkPictureChanged();
        foreach (var child in Object.ChildList)
            child.Transform.MarkMoved();
    }

    internal virtual void ParentChanged()
    {
    }

    internal Transform CopyFor(SceneObject owner)
    {
        var copy = (Transform)MemberwiseClone();
        copy.Object = owner;
        copy.m_isStale = true;
        return copy;
    }

    private void Refresh()
    {
        if (!m_isStale)
            return;
        m_toWorld = ParentTransform is { } parent ? ToParent * parent.ToWorld : ToParent;
        m_isStale = false;
        m_version++;
    }
}
