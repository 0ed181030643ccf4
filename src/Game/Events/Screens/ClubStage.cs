/*
 * Builds a layered scene once and dresses it each time it is enabled. Create makes the clipped
 * area, and Build adds the layers from far to near: sky colour, sky, backdrop, then each wall with
 * its cats, and a dusk gradient over them. The images have no sprite until OnEnable picks the
 * folder of the current theme. The same call seats the player's generators on the places made by
 * Build.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Events;

/// <summary>The picture above the tabs of daily missions and donut runs: hired cats in a district, under an awning.</summary>
internal sealed class ClubStage : Component
{
    private const float c_height = 836;

    /// <summary>Feet of each row, farthest first, and where its cats sit.</summary>
    private static readonly (float Feet, float Height, float[] Places)[] s_rows =
    [
        (402, 236, [210, 366, 530]),
        (588, 250, [76, 236]),
        (790, 262, [64, 232]),
    ];

    /// <summary>
    /// Leaves the fill out of the sky drawing, so that the tinted image behind it can show.
    /// </summary>
    private static readonly DrawingOptions s_withoutTint = new() { Hidden = ["sky-fill"] };

    private readonly List<(Image Picture, string Name, DrawingOptions? Options)> m_pictures = [];
    private readonly List<CatVisualSetupUI> m_friends = [];
    private Func<ProgressionTheme?> m_theme = null!;
    private string m_folder = "";

    /// <param name="theme">The district whose world it shows.</param>
    public static ClubStage Create(SceneObject stage, Colour awning, Colour shade, Func<ProgressionTheme?> theme)
    {
        var area = Kit.Area(stage, 0, 0, Canvas.Width, c_height, "Club");
        Kit.KeepFacing(area);
        area.Add<RectMask>();
        var club = area.Add<ClubStage>();
        club.m_theme = theme;
        club.Build(shade);
        Kit.Picture(area, 0, 0, Canvas.Width, 270, "ui/event_banner").Colour = awning;
        return club;
    }

    /// <summary>Sets the pictures here rather than in <c>Build</c>, so that none is rendered before the tab is opened.</summary>
    protected override void OnEnable()
    {
        // Before Build has run, there is no picture to tint and m_theme may still be null.
        if (m_pictures.Count == 0)
            return;
        var theme = m_theme();
        m_pictures[0].Picture.Colour = theme?.SkyboxTintColour ?? Colour.White;
        var folder = ThemeFolders.Of(theme);
        // Drawings are fetched again only when the folder changes; the tint and the cats are set
        // on each opening.
        if (folder != m_folder)
        {
            m_folder = folder;
            foreach (var (picture, name, options) in m_pictures.Skip(1))
                picture.Sprite = Stage.Art.Get($"{folder}/{name}", options);
        }

        var friends = ClickerEngine.Instance!.BaseIdleGenerators;
        // Seats fill in the order of s_rows, so the farthest row comes first. Of the seven seats,
        // five generators would leave the last two hidden, and an eighth generator would have no
        // seat.
        for (var i = 0; i < m_friends.Count; i++)
        {
            m_friends[i].Object.SetActive(i < friends.Count);
            if (i < friends.Count)
                m_friends[i].ShowDressed(friends[i]);
        }
    }

    private void Build(Colour shade)
    {
        var sky = Kit.Fill(Object, "Sky").Add<Image>();
        sky.IsRaycastTarget = false;
        // Has to be the first entry: OnEnable tints index 0 and skips it when it loads drawings.
        m_pictures.Add((sky, "", null));
        Add("sky", 0, s_withoutTint);
        Add("backdrop", -110, null);
        var wall = 3;
        foreach (var (feet, height, places) in s_rows)
        {
            // Walls count down from 3 at the back to 1 in front. Each is added before the cats of
            // its row, so they sit in front of it and behind the next wall.
            Add($"wall_{wall--}", feet - 34, null);
            foreach (var x in places)
                m_friends.Add(ScreenCats.Seat(Object, x, feet, height * ScreenCats.WidthOfHeight));
        }

        var dusk = Kit.Fill(Object, "Dusk").Add<Image>();
        dusk.IsRaycastTarget = false;
        var fading = dusk.Object.Add<GradientEffect>();
        (fading.From, fading.To) = (shade with { A = 0.62f }, shade with { A = 0.25f });
    }

    private void Add(string name, float y, DrawingOptions? options)
    {
        // Measured from the dessert world whatever the theme, and the area keeps this size when
        // OnEnable changes the sprite.
        var size = Stage.Art.SizeOf($"world/dessert/{name}");
        var picture = Kit.Area(Object, 0, y, size.X, size.Y, name).Add<Image>();
        picture.IsRaycastTarget = false;
        m_pictures.Add((picture, name, options));
    }
}
