/*
 * Builds the recipes for the game's particle effects and hangs them on scene objects. A recipe
 * method returns a new ParticleEffect at each call, with its sprites fetched from the ArtLibrary
 * through Pictures, Confetti or, for notes, directly. Recipes with a Burst throw out their pieces
 * at once, while those with a Rate and Loops keep emitting. Add or AddLasting then takes a recipe
 * and puts it on a child object by way of New, which hands the system back inactive: Add leaves it
 * so, AddLasting switches it on. The curves, gradients and paper colours at the top are shared by
 * several recipes, so changing one alters them all.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>The world's crumbs, sparks, hearts and confetti.</summary>
internal static class Sprays
{
    /// <summary>
    /// Passed with each picture fetched here, so this one number trades sharpness against size for
    /// all the sprays.
    /// </summary>
    private const float c_detail = 0.75f;

    /// <summary>
    /// Each name is used twice by Confetti: as the drawing's path below "fx/" and as the key of the
    /// tint. A new entry needs a drawing whose tintable part has the same name.
    /// </summary>
    private static readonly string[] s_papers = ["confetti", "confetti2", "star"];

    /// <summary>
    /// Used for the notes as well as the confetti, so one more colour means three more confetti
    /// sprites and one more note.
    /// </summary>
    private static readonly Colour[] s_paperColours =
        [.. new[] { "#FF6F91", "#FFC42E", "#63C8F2", "#8BD96B", "#A06BF0" }.Select(Colour.Html)];

    /// <summary>
    /// Has to stand above the gradients that use it. Static fields are initialised from top to
    /// bottom, so below them it would still hold its default value when they read it.
    /// </summary>
    private static readonly Colour s_gone = Colour.White.WithAlpha(0);

    /// <summary>
    /// Pairs of a share of the life and a scale. A star that lives 0.5 s starts at 0.3 of its size,
    /// is full at 0.075 s, begins to shrink at 0.3 s and is down to nothing at the end, so it
    /// doesn't vanish abruptly.
    /// </summary>
    private static readonly Curve s_popAndShrink = new(new(0, 0.3f), new(0.15f, 1), new(0.6f, 1), new(1, 0));
    /// <summary>
    /// Starts at full size, without the pop, and loses only a tenth in the first half of the life;
    /// the rest goes in the second half.
    /// </summary>
    private static readonly Curve s_shrink = new(new(0, 1), new(0.5f, 0.9f), new(1, 0));
    /// <summary>
    /// Opaque for the first 70% of the life. Confetti that lives 3 s starts to fade after 2.1 s.
    /// </summary>
    private static readonly Gradient s_fadeAtEnd = new((0, Colour.White), (0.7f, Colour.White), (1, s_gone));
    /// <summary>
    /// Transparent at both ends, for pieces without a size curve, which would otherwise appear and
    /// vanish at full strength.
    /// </summary>
    private static readonly Gradient s_glimmer = new((0, s_gone), (0.3f, Colour.White), (0.7f, Colour.White), (1, s_gone));

    private static readonly Gradient s_goldenGlimmer = new(
        (0, s_gone), (0.3f, Colour.Html("#FFE3A0")), (0.7f, Colour.Html("#FFE3A0")), (1, s_gone));

    /// <summary>
    /// Directions are in degrees with 90 pointing up, so 25 to 155 is a wide upward fan. The strong
    /// downward gravity turns the crumbs within their short life: at a speed of 1250 straight up,
    /// the top is reached after 1250 / 3200, about 0.39 s, and the shortest life is 0.5 s.
    /// </summary>
    public static ParticleEffect Crumbs(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "crumb"),
        Burst = (5, 8),
        Life = (0.5f, 0.8f),
        Area = new Vector2(190, 60),
        Direction = (25, 155),
        Speed = (620, 1250),
        Gravity = new Vector2(0, -3200),
        Rotation = (0, 360),
        Spin = (-400, 400),
        Size = (0.5f, 1.05f),
        SizeOverLife = s_shrink
    };

    /// <summary>Little stars where the cat bites.</summary>
    public static ParticleEffect Bite(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "spark", "star"),
        Burst = (2, 4),
        Life = (0.3f, 0.5f),
        Area = new Vector2(220, 80),
        Direction = (0, 360),
        Speed = (320, 700),
        Drag = 0.9f,
        Spin = (-120, 120),
        Size = (0.5f, 1),
        SizeOverLife = s_popAndShrink,
        ColourOverLife = new Gradient(Colour.White, ColourManager.GetYellows(0))
    };

    /// <summary>
    /// Shrinks and fades at the same time and is over after 0.36 s at the latest, so quick touches
    /// leave little behind.
    /// </summary>
    public static ParticleEffect Touch(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "dot", "spark"),
        Burst = 6,
        Life = (0.22f, 0.36f),
        Speed = (160, 360),
        Drag = 0.95f,
        Size = (0.2f, 0.42f),
        SizeOverLife = s_shrink,
        ColourOverLife = s_fadeAtEnd
    };

    /// <summary>Stars for a small success on a screen.</summary>
    public static ParticleEffect Stars(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "star", "spark"),
        Burst = 8,
        Life = (0.4f, 0.7f),
        Area = new Vector2(20),
        Speed = (220, 460),
        Drag = 0.9f,
        Gravity = new Vector2(0, -300),
        Rotation = (0, 360),
        Spin = (-180, 180),
        Size = (0.4f, 0.8f),
        SizeOverLife = s_popAndShrink,
        ColourOverLife = new Gradient(ColourManager.GetYellows(1), ColourManager.GetYellows(2))
    };

    /// <summary>A few stars over an area of the given size.</summary>
    public static ParticleEffect StarsAround(ArtLibrary art, Vector2 plate) => new()
    {
        Sprites = Pictures(art, "star"),
        Burst = 4,
        Life = (0.4f, 0.6f),
        Area = plate,
        Speed = (120, 260),
        Drag = 0.9f,
        Rotation = (0, 360),
        Size = (0.5f, 0.8f),
        SizeOverLife = s_popAndShrink,
        ColourOverLife = new Gradient(ColourManager.GetYellows(1), Colour.Html("#FF9A4D"))
    };

    /// <summary>
    /// The small starting tilt and slow spin keep the paws readable. With Spin in degrees per
    /// second, a paw turns at most 90 * 0.65 = 58.5 degrees beyond its first 30, so it never stands
    /// on its head.
    /// </summary>
    public static ParticleEffect TouchWithPaws(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "paw"),
        Burst = 5,
        Life = (0.4f, 0.65f),
        Speed = (220, 460),
        Drag = 0.9f,
        Rotation = (-30, 30),
        Spin = (-90, 90),
        Size = (0.5f, 0.9f),
        SizeOverLife = s_popAndShrink,
        ColourOverLife = new Gradient(ColourManager.GetYellows(1), Colour.Html("#FF9A4D"))
    };

    /// <summary>Falling confetti for as long as a party goes on.</summary>
    public static ParticleEffect Party(ArtLibrary art) => new()
    {
        Sprites = Confetti(art),
        Rate = 16,
        Duration = 1,
        Loops = true,
        Life = (3.2f, 4.6f),
        Area = new Vector2(1080, 40),
        Direction = (250, 290),
        Speed = (80, 260),
        Gravity = new Vector2(0, -160),
        Rotation = (0, 360),
        Spin = (-260, 260),
        Size = (0.5f, 0.95f),
        ColourOverLife = s_fadeAtEnd
    };

    /// <summary>
    /// Loops until it is stopped or hidden. At 14 a second and about one second of life, some 15
    /// pieces are in the air at a time; raising Rate or Life multiplies that number.
    /// </summary>
    public static ParticleEffect PowerPaws(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "paw", "spark"),
        Rate = 14,
        Duration = 1,
        Loops = true,
        Life = (0.8f, 1.3f),
        Area = new Vector2(560, 420),
        Direction = (80, 100),
        Speed = (120, 260),
        Rotation = (-25, 25),
        Size = (0.4f, 0.9f),
        SizeOverLife = s_popAndShrink,
        ColourOverLife = new Gradient(ColourManager.GetYellows(1), ColourManager.GetYellows(2))
    };

    /// <summary>
    /// The low rate goes with the large size: 1.6 a second with a life of 1 to 1.5 s leaves about
    /// two hearts in view.
    /// </summary>
    public static ParticleEffect Hearts(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "heart"),
        Rate = 1.6f,
        Duration = 1,
        Loops = true,
        Life = (1, 1.5f),
        Area = new Vector2(300, 60),
        Direction = (75, 105),
        Speed = (140, 240),
        Drag = 0.4f,
        Rotation = (-15, 15),
        Size = (1.6f, 2.6f),
        SizeOverLife = s_popAndShrink,
        ColourOverLife = new Gradient(ColourManager.GetPinks(2), ColourManager.GetPinks(1))
    };

    /// <summary>A few hearts around a happy cat on a screen.</summary>
    public static ParticleEffect HeartsAround(ArtLibrary art, float width = 640) => new()
    {
        Sprites = Pictures(art, "heart"),
        Burst = 5,
        Rate = 2.4f,
        Duration = 100,
        Life = (1.4f, 2.2f),
        Area = new Vector2(width, width * 0.4f),
        Direction = (80, 100),
        Speed = (50, 90),
        Rotation = (-15, 15),
        Size = (0.5f, 1),
        SizeOverLife = s_popAndShrink,
        ColourOverLife = new Gradient(ColourManager.GetPinks(2), ColourManager.GetPinks(1))
    };

    /// <summary>Rising musical notes.</summary>
    public static ParticleEffect Notes(ArtLibrary art) => new()
    {
        Sprites = [.. s_paperColours.Select(colour => art.Get(
            "fx/note", new DrawingOptions { Tints = new Dictionary<string, Colour> { ["note"] = colour } }, c_detail))],
        Rate = 2.6f,
        Duration = 1,
        Loops = true,
        Life = (1.4f, 2),
        Area = new Vector2(760, 260),
        Direction = (80, 100),
        Speed = (40, 60),
        Rotation = (-15, 15),
        Size = (0.8f, 1.3f),
        ColourOverLife = s_fadeAtEnd
    };

    /// <summary>Stars at the side of a stage.</summary>
    public static ParticleEffect Twinkle(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "spark", "star"),
        Rate = 9,
        Duration = 1,
        Loops = true,
        IsGentle = true,
        Life = (1.6f, 3),
        Area = new Vector2(64, 1100),
        Size = (0.3f, 0.8f),
        ColourOverLife = s_goldenGlimmer
    };

    /// <summary>
    /// A single burst without Rate or Loops, so it ends by itself once the longest life of 3 s is
    /// over. The fan of 50 to 130 degrees shoots upwards, and gravity brings the paper back down.
    /// No size curve is set; the pieces go by fading.
    /// </summary>
    public static ParticleEffect Celebration(ArtLibrary art) => new()
    {
        Sprites = Confetti(art),
        Burst = 90,
        Life = (1.8f, 3),
        Area = new Vector2(700, 60),
        Direction = (50, 130),
        Speed = (700, 1700),
        Gravity = new Vector2(0, -1300),
        Drag = 0.55f,
        Rotation = (0, 360),
        Spin = (-260, 260),
        Size = (0.5f, 0.95f),
        ColourOverLife = s_fadeAtEnd
    };

    /// <summary>A little confetti around something that has just opened.</summary>
    public static ParticleEffect Handful(ArtLibrary art) => new()
    {
        Sprites = Confetti(art),
        Burst = 16,
        Life = (0.9f, 1.5f),
        Area = new Vector2(60),
        Direction = (20, 160),
        Speed = (420, 860),
        Gravity = new Vector2(0, -900),
        Drag = 0.6f,
        Rotation = (0, 360),
        Spin = (-260, 260),
        Size = (0.5f, 0.9f),
        ColourOverLife = s_fadeAtEnd
    };

    /// <summary>More confetti, all around a prize.</summary>
    public static ParticleEffect Shower(ArtLibrary art) => new()
    {
        Sprites = Confetti(art),
        Burst = 46,
        Life = (1.6f, 2.8f),
        Area = new Vector2(420),
        Speed = (220, 760),
        Gravity = new Vector2(0, -340),
        Drag = 0.7f,
        Rotation = (0, 360),
        Spin = (-200, 200),
        Size = (0.5f, 0.95f),
        ColourOverLife = s_fadeAtEnd
    };

    /// <summary>Dust that glints in the light of the kitchen.</summary>
    public static ParticleEffect Dust(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "dot", "dot", "dot", "glint"),
        Rate = 2.4f,
        Duration = 1,
        Loops = true,
        IsGentle = true,
        Life = (4, 7),
        Area = new Vector2(1080, 900),
        Direction = (60, 120),
        Speed = (8, 30),
        Size = (0.12f, 0.26f),
        ColourOverLife = s_glimmer
    };

    /// <summary>A sparkle on a pile of coins now and then.</summary>
    public static ParticleEffect CoinGlint(ArtLibrary art) => new()
    {
        Sprites = Pictures(art, "spark"),
        Rate = 0.5f,
        Duration = 1,
        Loops = true,
        Life = (0.5f, 0.8f),
        Area = new Vector2(80, 50),
        Size = (0.5f, 0.9f),
        SizeOverLife = new Curve(new(0, 0), new(0.5f, 1), new(1, 0))
    };

    /// <summary>
    /// Adds an inactive effect below an object; activate it to play it. When a parent is hidden, the effect stays hidden
    /// afterwards.
    /// </summary>
    public static ParticleSystem Add(SceneObject parent, string name, ParticleEffect effect, int order = 60)
    {
        var system = New(parent, name, effect, order);
        // Switches the holder itself off along with a hidden parent. Otherwise its own active flag
        // would stay set, and showing the parent again would bring the effect back unasked.
        system.Object.Add<DisableOnHierarchyDisabled>();
        return system;
    }

    /// <summary>Adds an effect on an active object, for code to start and stop.</summary>
    public static ParticleSystem AddLasting(SceneObject parent, string name, ParticleEffect effect, int order = 60)
    {
        var system = New(parent, name, effect, order);
        // Must come before the activation below, or the system would still have its usual settings
        // when it is shown. With both off, showing the object doesn't start the effect and its end
        // doesn't hide the object, so code can start it again.
        system.PlaysWhenShown = system.HidesWhenOver = false;
        system.Object.SetActive(true);
        return system;
    }

    /// <summary>
    /// The common part of Add and AddLasting. The caller gets an inactive object and can finish its
    /// settings before anything plays.
    /// </summary>
    private static ParticleSystem New(SceneObject parent, string name, ParticleEffect effect, int order)
    {
        var holder = new SceneObject(name, parent);
        // Switched off before the component is added, so that the system can't wake and play while
        // it has no effect or sorting order yet.
        holder.SetActive(false);
        var system = holder.Add<ParticleSystem>();
        system.Effect = effect;
        system.SortingOrder = order;
        return system;
    }

    /// <summary>
    /// Pairs each paper with each colour: 3 papers and 5 colours give 15 sprites. The colours are
    /// in the sprites themselves, which leaves ColourOverLife free for the fade.
    /// </summary>
    private static Sprite[] Confetti(ArtLibrary art) =>
    [
        .. from name in s_papers
           from colour in s_paperColours
           select art.Get($"fx/{name}", new DrawingOptions { Tints = new Dictionary<string, Colour> { [name] = colour } }, c_detail)
    ];

    /// <summary>
    /// Names come without the "fx/" prefix, and repeated ones are kept. Dust relies on that: "dot"
    /// three times and "glint" once make four entries, so that glints are the rarer picture.
    /// </summary>
    private static Sprite[] Pictures(ArtLibrary art, params string[] names) =>
        [.. names.Select(name => art.Get($"fx/{name}", detail: c_detail))];
}
