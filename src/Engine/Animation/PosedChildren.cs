using System.Numerics;

namespace CrumbClub.Engine;

/// <summary>Moves scene objects by their paths, starting from where they stood at first.</summary>
internal sealed class PosedChildren : IPosed
{
    private readonly (Transform? Place, Vector2 Position, float Rotation, Vector2 Scale)[] m_parts;

    public PosedChildren(SceneObject root, IEnumerable<AnimationClip> clips)
    {
        Layout = new PoseLayout(clips.SelectMany(clip => clip.Curves).Select(track => track.Part).Distinct());
        m_parts = new (Transform?, Vector2, float, Vector2)[Layout.Parts.Length];
        for (var i = 0; i < m_parts.Length; i++)
        {
            var path = Layout.Parts[i];
            var place = path.Length == 0 ? root.Transform : root.Find(path)?.Transform;
            if (place is not null)
                m_parts[i] = (place, place.LocalPosition, place.LocalRotation, place.LocalScale);
        }
    }

    public PoseLayout Layout { get; }

    public void Show(Pose pose)
    {
        for (var i = 0; i < m_parts.Length; i++)
        {
            var (place, position, rotation, scale) = m_parts[i];
            if (place is null)
                continue;
            place.LocalPosition = position + new Vector2(pose[i, PoseChannel.X], pose[i, PoseChannel.Y]);
            place.LocalRotation = rotation + pose[i, PoseChannel.Rotation];
            place.LocalScale = scale * new Vector2(pose[i, PoseChannel.ScaleX], pose[i, PoseChannel.ScaleY]);
        }
    }
}
