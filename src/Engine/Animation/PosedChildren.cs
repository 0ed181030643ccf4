using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Moves scene objects by their paths, relative to where they stood at first, or where other code has placed them since.</summary>
internal sealed class PosedChildren : IPosed
{
    private readonly Part[] m_parts;

    public PosedChildren(SceneObject root, IEnumerable<AnimationClip> clips)
    {
        Layout = new PoseLayout(clips.SelectMany(clip => clip.Curves).Select(track => track.Part).Distinct());
        m_parts = new Part[Layout.Parts.Length];
        for (var i = 0; i < m_parts.Length; i++)
        {
            var path = Layout.Parts[i];
            if ((path.Length == 0 ? root.Transform : root.Find(path)?.Transform) is { } place)
                m_parts[i] = new Part(place);
        }
    }

    public PoseLayout Layout { get; }

    public void Show(Pose pose)
    {
        for (var i = 0; i < m_parts.Length; i++)
        {
            if (m_parts[i].Place is null)
                continue;
            m_parts[i].Move(new Vector2(pose[i, PoseChannel.X], pose[i, PoseChannel.Y]));
            m_parts[i].Turn(pose[i, PoseChannel.Rotation], new Vector2(pose[i, PoseChannel.ScaleX], pose[i, PoseChannel.ScaleY]));
        }
    }

    private struct Part(Transform place)
    {
        private readonly float m_rotation = place.LocalRotation;
        private readonly Vector2 m_scale = place.LocalScale;
        private Vector2 m_start = place.LocalPosition;
        private Vector2 m_shown = place.LocalPosition;

        public Transform? Place { get; } = place;

        public void Move(Vector2 way)
        {
            if (Place!.LocalPosition != m_shown)
                m_start = Place.LocalPosition;
            Place.LocalPosition = m_start + way;
            m_shown = Place.LocalPosition;
        }

        public readonly void Turn(float rotation, Vector2 stretch)
        {
            Place!.LocalRotation = m_rotation + rotation;
            Place.LocalScale = m_scale * stretch;
        }
    }
}
