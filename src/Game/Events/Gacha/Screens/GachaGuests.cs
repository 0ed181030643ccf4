using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Events;

/// <summary>The player's cat and four hired cats, who watch the bowl and then try on its prize.</summary>
internal sealed class GachaGuests : Component
{
    private const float c_leanDegrees = 7;

    private static readonly float[] s_places = [116, 964, 300, 780, 540];

    private readonly List<CatVisualSetupUI> m_cats = [];

    public static GachaGuests Create(SceneObject canvas)
    {
        var guests = Kit.Fill(canvas, "Guests").Add<GachaGuests>();
        Kit.KeepFacing(guests.Object);
        foreach (var x in s_places)
        {
            var height = x == 540 ? 380 : 320;
            var cat = ScreenCats.Seat(guests.Object, x, 1580, height * ScreenCats.WidthOfHeight);
            cat.Get<CatDrawing>()!.DrawsAhead = true;
            guests.m_cats.Add(cat);
        }

        return guests;
    }

    /// <summary>Resets the cats to their own looks, without clothes.</summary>
    public void Gather()
    {
        for (var i = 0; i < m_cats.Count - 1; i++)
            m_cats[i].ShowFriend(i);
        m_cats[^1].SetCatStyle(generator: null, forceBaseCat: true);
        foreach (var cat in m_cats)
        {
            cat.ResetItems();
            var player = cat.Get<ClipPlayer>()!;
            player.RestClip = CatClips.Idle;
            player.Play(CatClips.Idle);
        }
    }

    /// <summary>Leans all cats towards the bowl; 0 is upright and 1 the full angle.</summary>
    public void Lean(float share)
    {
        foreach (var cat in m_cats)
            cat.Transform.LocalRotation = (cat.Rect.AnchoredPosition.X - Canvas.Width / 2) / (Canvas.Width / 2) * c_leanDegrees * share;
    }

    /// <summary>All eyes and mouths open.</summary>
    public void Gasp() => Move(CatClips.Skill1);

    public void TryOn(ItemDefinition item)
    {
        for (var i = 0; i < m_cats.Count; i++)
        {
            m_cats[i].SetCatItem(item);
            m_cats[i].Get<ClipPlayer>()!.RestClip = i is 1 or 2 ? CatClips.Dancing : CatClips.Joy;
        }

        Lean(0);
        Move(CatClips.Cheer2);
    }

    private void Move(string clip)
    {
        foreach (var cat in m_cats)
            cat.Get<ClipPlayer>()!.CrossFade(clip, 0.06f);
    }
}
