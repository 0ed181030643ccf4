using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Shows the part of the world around its object. The whole canvas is its screen.</summary>
public sealed class SceneCamera : Component
{
    private float m_size = Canvas.Height / 2;
    private int m_layers = ~0;
    private int m_depth;

    /// <summary>Half the height of what it shows, in units of the world.</summary>
    public float Size
    {
        get => m_size;
        set
        {
            m_size = value;
            Stage.MarkPictureChanged();
        }
    }

    /// <summary>One bit for each object layer it sees.</summary>
    public int LayerMask
    {
        get => m_layers;
        set
        {
            m_layers = value;
            Stage.MarkPictureChanged();
        }
    }

    /// <summary>Cameras of higher depth draw over those of lower.</summary>
    public int Depth
    {
        get => m_depth;
        set
        {
            m_depth = value;
            Stage.MarkTreeChanged();
        }
    }

    /// <summary>From the world to the canvas.</summary>
    public Matrix3x2 View =>
        Matrix3x2.CreateTranslation(-Transform.Position) * Matrix3x2.CreateScale(Canvas.Height / 2 / m_size);

    public Vector2 WorldToCanvas(Vector2 point) => Vector2.Transform(point, View);

    public Vector2 CanvasToWorld(Vector2 point) => point * (m_size * 2 / Canvas.Height) + Transform.Position;

    internal bool Sees(SceneObject sceneObject) => (m_layers & 1 << sceneObject.Layer) != 0;

    protected override void OnEnable() => Stage.MarkTreeChanged();

    protected override void OnDisable() => Stage.MarkTreeChanged();
}
