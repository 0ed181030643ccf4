/*
 * Builds the screen on which a new player picks one of two cats. The world comes first, with its
 * shades and light cones, so that the logo, the header and the cats lie over it. AddCandidate is
 * called once for each cat and sets up rug, seat, cat, hearts and button as one CatCandidate. Both
 * cats then go to the CatGenerator, together with the patterns and palettes from the definitions.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Two cats in the limelight, at a table by night.</summary>
public sealed class CatSelectionScene : SceneBuilder
{
    private const int c_order = 400;
    private const string c_world = "world/dessert";

    /// <summary>The world lies lower than in the game.</summary>
    private const float c_lowered = 90;
    /// <summary>
    /// Height of the ground under the cats; rug and seat are both placed from it.
    /// </summary>
    private const float c_feet = 1462;

    private static readonly Colour s_night = Colour.Html("#3A1470");
    /// <summary>
    /// The 600 by 700 drawing reduced to 670 high, which makes it about 574 wide.
    /// </summary>
    private static readonly Vector2 s_catSize = new Vector2(600, 700) * (670 / 700f);
    /// <summary>
    /// Row 0 is the lowest. These heights are still without c_lowered, which Lower adds: row 0 ends
    /// up at 1126.
    /// </summary>
    private static readonly float[] s_wallTops = [1036, 866, 704, 560];

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, c_order);
        AddWorld(Kit.Fill(canvas, "World"));
        var screen = root.AddScreen<CatSelectionScreen>(SceneName.CatSelection, canvas);
        screen.IsClosable = true;
        screen.Logo = Kit.Logo(canvas, 207, 50, 666, 474);
        Kit.Header(canvas, 120, 560, 840, 132, "WhichCat");

        // Not mirrored in right-to-left languages: the tails are always on the right and need more room there.
        var cats = Kit.Fill(canvas, "Cats");
        Kit.KeepFacing(cats);
        screen.CandidateOne = AddCandidate(cats, 262, 44);
        screen.CandidateTwo = AddCandidate(cats, 784, 556);
        // Comes after the candidates, as it takes over the cats that they have created.
        screen.CatGenerator = root.Add<CatGenerator>();
        screen.CatGenerator.CatSetupOne = screen.CandidateOne.Cat;
        screen.CatGenerator.CatSetupTwo = screen.CandidateTwo.Cat;
        var looks = App.DefinitionManager.GetCatStyleDatabases();
        screen.CatGenerator.PatternsDatabase = looks.PatternTemplates;
        screen.CatGenerator.ColourPalleteDatabase = looks.ColourPalletes;
    }

    private static void AddWorld(SceneObject world)
    {
        Kit.KeepFacing(world);
        var ground = Kit.Fill(world, "Sky").Add<Image>();
        ground.Colour = ColourManager.GetBlues(0);
        Kit.Picture(world, 0, 0, Canvas.Width, Canvas.Height, $"{c_world}/sky");
        Lower("backdrop", 0);
        // Counts down to draw the highest row first, so that each lower row covers the foot of the
        // one above it.
        for (var row = s_wallTops.Length - 1; row >= 0; row--)
            Lower($"wall_{row}", s_wallTops[row]);
        Lower("table", 1204);

        // The first two shades meet at 1300 with the same opacity, 0.24, and the last two at 1850
        // with 1, so no edge shows between them. Changing one of these values means changing its
        // neighbour too.
        Shade(0, 1300, s_night, 0.56f, 0.24f);
        Shade(1300, 620, s_night, 0.24f, 0.24f);
        Shade(1540, 310, KitColours.Dusk, 0, 1);
        Shade(1850, 70, KitColours.Dusk, 1, 1);
        Kit.Area(world, 56, 0, 460, 1400, "Light").Add<LightCone>().IsRaycastTarget = false;
        Kit.Area(world, 572, 0, 460, 1400, "Light").Add<LightCone>().IsRaycastTarget = false;

        void Lower(string drawing, float top)
        {
            // Takes the size from the drawing itself, so a caller only has to give the height at
            // which it starts.
            var size = world.Stage.Art.SizeOf($"{c_world}/{drawing}");
            Kit.Picture(world, 0, top + c_lowered, size.X, size.Y, $"{c_world}/{drawing}");
        }

        void Shade(float top, float height, Colour colour, float above, float below)
        {
            var shade = Kit.Area(world, 0, top, Canvas.Width, height, "Shade").Add<Image>();
            // The shade covers the full width but is only for looks, so it must not catch touches.
            shade.IsRaycastTarget = false;
            shade.Colour = colour;
            // White leaves the shade's own colour as it is, and only the opacity fades. From takes
            // the value for the lower edge and To the one for the upper.
            var fading = shade.Object.Add<GradientEffect>();
            (fading.From, fading.To) = (Colour.White.WithAlpha(below), Colour.White.WithAlpha(above));
        }
    }

    private static CatCandidate AddCandidate(SceneObject cats, float x, float buttonX)
    {
        // Added before the seat, so that the cat stands on the rug and not behind it.
        CatRoom.AddRug(cats, x - 405, c_feet - 487, 0.75f);
        var seat = Kit.Area(cats, 0, 0, 0, 0, "Cat");
        // The pivot lies at the feet, so that the squash after the landing leaves them on the ground.
        seat.Rect.Pivot = new Vector2(0.5f, 0);
        // Puts the feet, at 674/700 of the height, on c_feet: 670 * 674 / 700 is about 645, so the
        // top is at about 817. This has to happen before CatCandidate is added, because its
        // OnEnable takes the current position as the landing place.
        seat.Rect.PlaceFromTop(x - s_catSize.X / 2, c_feet - s_catSize.Y * 674 / 700, s_catSize.X, s_catSize.Y);
        var candidate = seat.Add<CatCandidate>();
        // Each cat waits on its own side. The left one, centred on 262, moves to -358; with half
        // its width of about 287 its right edge is at -71, outside the screen.
        candidate.Offstage = x < Canvas.Width / 2 ? -620 : 620;
        candidate.Cat = CatBuilder.CreateBigCat<CatAnimator>(seat);
        candidate.Cat.Get<CatDrawing>()!.DrawsAhead = true;
        // Fills the seat, so the cat follows when the candidate moves the seat during the hop.
        candidate.Cat.Object.Rect.Stretch();
        candidate.Cat.Object.SetActive(true);
        candidate.Animator = candidate.Cat.Get<CatAnimator>();
        candidate.Hearts = AddHearts(seat);
        candidate.Button = Kit.Button(cats, buttonX, 1590, 480, 140, "ThisCat", ButtonState.CTA);
        var text = candidate.Button.PrimaryText!;
        text.FontData = text.FontData with { MaxSize = TextLook.Button };
        return candidate;
    }

    private static ParticleSystem AddHearts(SceneObject seat)
    {
        var place = Kit.Fill(seat, "Hearts");
        // Stays off until Cheer switches it on, which keeps the hearts from appearing before a cat
        // cheers.
        place.SetActive(false);
        var hearts = place.Add<ParticleSystem>();
        hearts.StartColour = Colour.Html("#FF5C84");
        hearts.Effect = new ParticleEffect
        {
            Sprites = [seat.Stage.Art.Get("fx/heart")],
            Burst = 8,
            Rate = 14,
            Duration = 0.7f,
            Life = (0.7f, 1.1f),
            Area = s_catSize * 0.7f,
            Direction = (70, 110),
            Speed = (160, 320),
            Rotation = (-20, 20),
            Size = (0.4f, 0.9f),
            SizeOverLife = new Curve(new(0, 0.2f), new(0.2f, 1.1f), new(0.4f, 1), new(1, 0.7f)),
            ColourOverLife = new Gradient(Colour.White, Colour.White, Colour.White.WithAlpha(0))
        };
        return hearts;
    }
}
