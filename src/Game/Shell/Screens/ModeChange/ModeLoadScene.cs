using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed class ModeLoadScene : SceneBuilder
{
    private const int c_rows = 9;
    private const float c_rowHeight = 215;
    private const float c_columnWidth = 215;
    private const float c_pawSize = 88;

    private static readonly Colour s_top = Colour.Html("#B4477A");

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.ModeChange);
        var cover = Kit.Fill(canvas, "Cover");
        AddGround(cover);
        Kit.Rays(cover, 540, 980, 1000, Colour.White with { A = 0.3f });
        var cat = ScreenCats.Seat(cover, 540, 1240, 560, CatClips.Cheer);

        var screen = root.AddScreen<ModeLoadScreen>(SceneName.ModeLoad, canvas);
        screen.IsPermanent = true;
        screen.ModeLoadParent = cover;
        screen.Cat = cat;
        screen.HeaderText = Kit.CentredLine(cover, 540, 510, 960, TextLook.White(92, KitColours.OnBar));
        screen.LoadingBar = Kit.ProgressBar(cover, 160, 1370, 760, 84);
        screen.LoadingBarText = Kit.Label(cover, 160, 1370, 760, 84, TextLook.White(48, KitColours.OnBar));
    }

    /// <summary>A berry-coloured background with pale paws, for screens that cover the whole window.</summary>
    internal static void AddGround(SceneObject cover)
    {
        var ground = Kit.Fill(cover, "Ground").Add<Image>();
        var fading = ground.Object.Add<GradientEffect>();
        (fading.From, fading.To) = (KitColours.Dusk, s_top);
        for (var row = 0; row < c_rows; row++)
        {
            for (var x = 110 + (row % 2 * c_columnWidth / 2); x < Canvas.Width + c_pawSize; x += c_columnWidth)
            {
                var paw = Kit.Picture(cover, x - (c_pawSize / 2), 66 + (row * c_rowHeight), c_pawSize, c_pawSize, "fx/paw");
                paw.Colour = Colour.White with { A = 0.08f };
                paw.Transform.LocalRotation = row % 2 == 0 ? -8 : 8;
            }
        }
    }
}
