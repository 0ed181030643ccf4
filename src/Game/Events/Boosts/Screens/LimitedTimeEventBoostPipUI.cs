/*
 * Builds and colours one step in a boost's row of levels. Create assembles the picture, label and
 * sheen, and UpdateLevelPips then derives the look from the owned level alone, so it can be called
 * again after each change.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>One level of a boost: owned, next or further away.</summary>
internal sealed class LimitedTimeEventBoostPipUI : Component
{
    private static readonly Colour s_inactiveColour = Colour.Html("#F1DCCB");
    private static readonly Colour s_inactiveTextColour = Colour.Html("#B08A7C");

    private Image m_pipImage = null!;
    private GameText m_pipText = null!;
    private Sheen m_sheen = null!;

    public static LimitedTimeEventBoostPipUI Create(SceneObject parent, float x, float y)
    {
        // Drawn first and 5 units larger on each side, which leaves a rim around the 92 by 72 pip.
        PartyLook.Shape(parent, x - 5, y - 5, 102, 82, KitColours.OnWorld);
        var image = Kit.Piece(parent, x, y, 92, 72, "pill_white");
        var pip = image.Object.Add<LimitedTimeEventBoostPipUI>();
        pip.m_pipImage = image;
        pip.m_sheen = Sheen.Create(image.Object);
        pip.m_pipText = Kit.Label(image.Object, 4, 0, 84, 68, TextLook.Bold(36));
        return pip;
    }

    /// <param name="level">What is owned.</param>
    /// <param name="pipIndex">The level that this one stands for, from 1 on.</param>
    /// <param name="multiplier">The buff's multiplier at that level.</param>
    public void UpdateLevelPips(double level, int pipIndex, double multiplier)
    {
        // With level 2 owned, pips 1 and 2 are green, 3 is yellow with the sheen, and 4 is pale.
        // At level 4 no pip is next. The exact comparison relies on whole levels.
        var isNext = pipIndex == level + 1;
        m_pipImage.Colour = level >= pipIndex ? ColourManager.GetGreens(1) : isNext ? ColourManager.GetYellows(1) : s_inactiveColour;
        m_pipText.Colour = level >= pipIndex || isNext ? KitColours.Ink : s_inactiveTextColour;
        m_pipText.Text = $"x{UtilStringFormator.FormatClickerNumber(multiplier, 0, 0, true)}";
        m_sheen.Object.SetActive(isNext);
    }
}
