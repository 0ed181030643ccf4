/*
 * Tells shared layout code whether to work on widths or heights.
 */
namespace CrumbClub.Engine;

public enum Axis
{
    Horizontal,
    Vertical
}
