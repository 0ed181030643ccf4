using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>
/// How a cat's parts hang together on the sheet it is drawn on. As there, y runs down and turns go clockwise.
/// </summary>
internal sealed class CatSkeleton
{
    public static readonly Vector2 s_sheet = new(600, 700);

    /// <summary>The point of the sheet that stands on the cat's place.</summary>
    public static readonly Vector2 s_ground = new(300, 674);

    public static readonly PoseLayout s_layout = new(
        Enumerable.Range(0, (int)CatPart.Count).Select(part => NameOf((CatPart)part)), CatFace.s_switches);

    private static readonly Vector2[] s_pivots =
    [
        s_ground, new(300, 664), new(300, 660), new(300, 420), new(222, 462), new(378, 462), new(388, 556),
        new(300, 300), new(300, 345), new(400, 612), new(175, 200), new(425, 200), new(300, 664), new(300, 300)
    ];

    private static readonly CatPart[] s_parents =
    [
        CatPart.Ground, CatPart.Ground, CatPart.Root, CatPart.Root, CatPart.Root, CatPart.Root, CatPart.HandR, CatPart.Head,
        CatPart.Head, CatPart.Root, CatPart.Head, CatPart.Head, CatPart.Root, CatPart.Eyes
    ];

    private readonly Matrix3x2[] m_places = new Matrix3x2[(int)CatPart.Count];

    public CatSkeleton() => Array.Fill(m_places, Matrix3x2.Identity);

    /// <summary>Where a part's place on the sheet has moved to.</summary>
    public ref readonly Matrix3x2 this[CatPart part] => ref m_places[(int)part];

    public void Take(Pose pose)
    {
        for (var i = 0; i < m_places.Length; i++)
        {
            var pivot = s_pivots[i];
            var place = Matrix3x2.CreateScale(pose[i, PoseChannel.ScaleX], pose[i, PoseChannel.ScaleY], pivot);
            var turn = pose[i, PoseChannel.Rotation];
            if (turn != 0)
                place *= Matrix3x2.CreateRotation(turn * (MathF.PI / 180), pivot);
            place.Translation += new Vector2(pose[i, PoseChannel.X], pose[i, PoseChannel.Y]);
            // Parents come before their children, so theirs is already up to date.
            m_places[i] = i == 0 ? place : place * m_places[(int)s_parents[i]];
        }
    }

    private static string NameOf(CatPart part)
    {
        var name = part.ToString();
        return char.ToLowerInvariant(name[0]) + name[1..];
    }
}
