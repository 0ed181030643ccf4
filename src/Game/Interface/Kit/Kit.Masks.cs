using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>Largest corner radius of a <see cref="Spotlight"/>.</summary>
    private const float c_holeRadius = 70;

    private const float c_darkness = 0.68f;

    /// <summary>
    /// Fades the content of an area out at its upper and lower edge. Call it after the content was added: later objects
    /// need a <see cref="SoftMaskable.AddTo"/>, as do the templates of rows.
    /// </summary>
    public static SoftMask SoftEdges(SceneObject area) => SoftShape(area, "soft_edges");

    /// <summary>Cuts all that stands in an area by a drawing that stretches, such as "card_window" with its round corners.</summary>
    public static SoftMask SoftShape(SceneObject area, string drawing)
    {
        var mask = area.Add<SoftMask>();
        mask.Sprite = Slices(drawing);
        mask.SpriteBorderMode = BorderMode.Sliced;
        mask.HasOpaqueCentre = true;
        SoftMaskable.AddTo(area);
        return mask;
    }

    /// <summary>Darkens everything behind except for a rounded area, which is returned and can be moved, sized and scaled.</summary>
    public static RoundedArea Spotlight(SceneObject parent, float x, float y, float width, float height)
    {
        var hole = Area(parent, x, y, width, height, "Hole").Add<RoundedArea>();
        hole.Rect.Pivot = new Vector2(0.5f);
        hole.Colour = Colour.Clear;
        hole.Radius = c_holeRadius;
        hole.IsRaycastTarget = false;
        hole.Object.Add<InverseStencilMaskHole>();
        var dark = Fill(parent, "Dark").Add<InverseStencilMaskFill>();
        dark.Colour = KitColours.Veil with { A = c_darkness };
        dark.IsRaycastTarget = false;
        return hole;
    }

    /// <summary>Makes a label appear letter by letter, like speech, whenever the returned controller shows it.</summary>
    public static SmartTextFadeController Speech(GameText label)
    {
        const float LettersPerSecond = 36;
        var speech = label.Object.Add<SmartTextFadeController>();
        speech.ShowTiming = LettersPerSecond;
        speech.StopFade(showAllText: true);
        return speech;
    }
}
