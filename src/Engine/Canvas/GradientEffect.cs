using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Tints the graphic on its object from one colour to another, in any direction.</summary>
public sealed class GradientEffect : Component, IMeshModifier
{
    private Colour m_from = Colour.White;
    private Colour m_to = Colour.White;
    private float m_rotation;

    public Colour From
    {
        get => m_from;
        set => Set(ref m_from, value);
    }

    public Colour To
    {
        get => m_to;
        set => Set(ref m_to, value);
    }

    /// <summary>Degrees clockwise; 0 runs from the bottom to the top.</summary>
    public float Rotation
    {
        get => m_rotation;
        set => Set(ref m_rotation, value);
    }

    public void ModifyMesh(Mesh mesh)
    {
        if (mesh.VertexCount == 0)
            return;
        var (sine, cosine) = MathF.SinCos(m_rotation * (MathF.PI / 180));
        var direction = new Vector2(sine, cosine);
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var vertex in mesh.Vertices)
        {
            var along = Vector2.Dot(vertex.Position, direction);
            (low, high) = (Math.Min(low, along), Math.Max(high, along));
        }
        foreach (ref var vertex in mesh.Vertices)
        {
            var share = (Vector2.Dot(vertex.Position, direction) - low) / Math.Max(high - low, 0.001f);
            vertex.Colour = vertex.Colour * Colour.Lerp(m_from, m_to, share);
        }
    }

    protected override void OnEnable() => Get<Graphic>()?.MarkVerticesDirty();

    protected override void OnDisable() => Get<Graphic>()?.MarkVerticesDirty();

    private void Set<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        if (IsActiveAndEnabled)
            Get<Graphic>()?.MarkVerticesDirty();
    }
}
