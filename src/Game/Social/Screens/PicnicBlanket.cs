/*
 * Seats the player's cat and up to four friends on a picnic picture and makes them cheer. Create
 * builds the seats once; Show fills them from the friend list, hides the vacant ones and writes
 * the bonus line. The seat index ties s_seats, m_friends and m_seated together, so the three must
 * keep the same order. OnUpdate lets a random visible cat cheer every few seconds, while Cheer and
 * CentreOf find a seat by the friend's ID.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>The player's cat among its first friends, who can be pressed.</summary>
internal sealed class PicnicBlanket : Component
{
    private const float c_ownHeight = 372;
    private const float c_secondsBetweenCheers = 5;

    /// <summary>Where friends sit: middle, feet and height; the first ones sit nearest.</summary>
    private static readonly (float X, float Feet, float Height)[] s_seats =
        [(322, 676, 300), (766, 676, 300), (150, 640, 252), (938, 640, 252)];

    private readonly List<(UberButton Button, CatVisualSetupUI Cat)> m_friends = [];
    /// <summary>
    /// The friend's ID for each seat. Show writes only the occupied seats, so an entry can outlast
    /// its friend; Cheer therefore checks that the seat's button is active, too.
    /// </summary>
    private readonly long[] m_seated = new long[s_seats.Length];
    private CatVisualSetupUI m_own = null!;
    private GameText m_bonus = null!;
    private SceneObject m_cushions = null!;
    private ParticleSystem m_hearts = null!;
    private float m_secondsToCheer = c_secondsBetweenCheers;

    /// <summary>Raised with the friend whose card should open.</summary>
    public event Action<long>? FriendPressed;

    public static PicnicBlanket Create(SceneObject parent)
    {
        var area = Kit.Area(parent, 0, 0, Canvas.Width, 830, "Blanket");
        var blanket = area.Add<PicnicBlanket>();
        Kit.Picture(area, 80, 548, 920, 260, "ui/picnic_blanket");
        blanket.m_cushions = Kit.Fill(area, "Cushions");
        Kit.Picture(blanket.m_cushions, 130, 600, 270, 76, "world/cushion");
        Kit.Picture(blanket.m_cushions, 680, 600, 270, 76, "world/cushion");
        // Adds the far seats first so that nearer friends are drawn over them. The list then holds
        // seats 3, 2, 1, 0, and the Reverse below brings seat i back to index i.
        for (var i = s_seats.Length - 1; i >= 0; i--)
            blanket.AddSeat(area, i);
        blanket.m_friends.Reverse();
        blanket.m_own = ScreenCats.Seat(area, 540, 700, c_ownHeight * ScreenCats.WidthOfSheet, CatClips.Joy);
        blanket.m_own.Get<ClipPlayer>()!.Play(CatClips.Blink, layer: 1);
        Kit.Picture(area, 344, 650, 120, 120, "foods/cupcake_0");
        Kit.Picture(area, 616, 660, 120, 110, "foods/choc_donut_0");
        blanket.m_hearts = Sprays.Add(area, "Hearts", Sprays.HeartsAround(area.Stage.Art, 260));

        var plate = Kit.Piece(area, 24, 116, 1000, 58, "pill_dark").Object;
        // The pivot goes to the left edge so that the plate, which hugs its text, grows to the
        // right only. It is placed again because its position is measured from the pivot.
        plate.Rect.Pivot = new Vector2(0, 0.5f);
        plate.Rect.PlaceFromTop(24, 116, 1000, 58);
        blanket.m_bonus = Kit.Label(plate, 0, 0, 1000, 54, TextLook.White(32, KitColours.OnBar));
        Kit.Hug<HorizontalLayoutGroup>(plate, new Padding(26, 26, 0, 6));
        return blanket;
    }

    public void Show(SocialManager friends)
    {
        ClubCats.DressOwn(m_own);
        var count = friends.FriendIDs.Count;
        m_cushions.SetActive(count == 0);
        for (var i = 0; i < s_seats.Length; i++)
        {
            var (button, cat) = m_friends[i];
            // With 2 friends, seats 0 and 1 are filled and the others hidden. A fifth friend gets
            // no seat but still counts in the bonus text.
            button.Object.SetActive(i < count);
            if (i >= count)
                continue;
            m_seated[i] = friends.FriendIDs[i];
            ClubCats.Dress(cat, friends.Cards.Of(m_seated[i]));
        }
        if (count == 0)
            LocalizationUtil.SetText(m_bonus, "NoSocialBuff");
        else
        {
            var multiplier = SocialBuffManager.Multiplier(SocialBuffManager.Level);
            LocalizationUtil.SetText(m_bonus, "SocialBuff", count, multiplier.ToString("0.00", LocalizationUtil.Culture));
        }
    }

    /// <summary>Makes a friend's cat cheer, if it sits here.</summary>
    public void Cheer(long friend)
    {
        var seat = Array.IndexOf(m_seated, friend);
        if (seat >= 0 && m_friends[seat].Button.Object.ActiveSelf)
            m_friends[seat].Cat.Get<ClipPlayer>()!.Play(CatClips.Cheer);
    }

    /// <summary>Where a gift for that friend flies to: beyond the upper edge for one who doesn't sit here.</summary>
    public Vector2 CentreOf(long friend)
    {
        var seat = Array.IndexOf(m_seated, friend);
        return seat < 0 ? Transform.Position + new Vector2(0, Canvas.Height / 2) : m_friends[seat].Cat.Transform.Position;
    }

    protected override void OnUpdate()
    {
        m_secondsToCheer -= Stage.Time.Delta;
        if (m_secondsToCheer > 0)
            return;
        // A random wait of 0.6 to just under 1.6 times 5 seconds, so between 3 and 8 seconds.
        m_secondsToCheer = c_secondsBetweenCheers * (0.6f + Stage.Random.NextSingle());
        var guests = m_friends.FindAll(static friend => friend.Button.Object.ActiveSelf);
        // The extra number in the draw stands for the player's cat: with 2 guests, 0 and 1 pick a
        // guest and 2 picks m_own. Without guests the draw can only be 0, which picks m_own too.
        var cat = Stage.Random.Next(guests.Count + 1) is var next && next < guests.Count ? guests[next].Cat : m_own;
        var player = cat.Get<ClipPlayer>()!;
        player.Play(CatClips.Cheer);
        // Swaps the pose the cat rests in, so it looks different after each of these cheers.
        player.RestClip = player.RestClip == CatClips.Joy ? CatClips.Idle : CatClips.Joy;
        m_hearts.Transform.Position = cat.Transform.Position;
        m_hearts.Object.SetActive(false);
        m_hearts.Object.SetActive(true);
    }

    private void AddSeat(SceneObject area, int seat)
    {
        var (x, feet, height) = s_seats[seat];
        var width = height * ScreenCats.WidthOfSheet;
        // A seat gives the middle and the feet, the button wants its upper left corner: seat 0
        // begins 676 - 300 = 376 from the top.
        var button = Kit.PictureButton(area, x - width / 2, feet - height, width, height, $"Friend{seat + 1}");
        var cat = ScreenCats.Seat(button.ScaleParent!, width / 2, height, width, seat % 2 == 0 ? CatClips.Joy : CatClips.Idle);
        cat.Get<ClipPlayer>()!.Play(CatClips.Blink, layer: 1);
        // Looks up the ID when pressed, not when built, so this one handler reports whoever Show
        // seated last.
        button.OnButtonPressed += () => FriendPressed?.Invoke(m_seated[seat]);
        m_friends.Add((button, cat));
    }
}
