/*
 * Builds a group's heading, a text with a line on either side, and a separate note for when the
 * group is empty. ItemFanUIManager words the heading, places both among the rows and shows the
 * note when there are no rows.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>A heading between two rules, and what stands below it while its group is empty.</summary>
public sealed class ItemFanGroup
{
    private const float c_width = 1032;
    private const float c_gap = 20;

    private static readonly Colour s_rule = Colour.Html("#E9B98C");

    private readonly GameText m_text;

    public ItemFanGroup(SceneObject list, string text)
    {
        Heading = Kit.Area(list, 0, 0, c_width, 44, text);
        var line = Heading.Add<HorizontalLayoutGroup>();
        (line.Spacing, line.Padding, line.ChildAlignment) = (c_gap, new Padding(14, 14, 0, 0), Alignment.MiddleCentre);
        line.ControlsChildWidth = true;
        AddRule();
        m_text = Kit.Label(Heading, 0, 0, 100, 44, TextLook.Bold(32).Soft, text);
        AddRule();
        // A child of the list, not of the heading, so the manager has to place and hide it on its
        // own.
        None = Kit.Label(list, 0, 0, c_width, 60, TextLook.Reading(TextLook.Small).Soft, "SetNone").Object;
    }

    public SceneObject Heading { get; }

    public SceneObject None { get; }

    public void SetHeading(string key, params object?[] arguments) => LocalizationUtil.SetText(m_text, key, arguments);

    private void AddRule()
    {
        var rule = Kit.Area(Heading, 0, 0, 100, 6, "Rule");
        var area = rule.Add<RoundedArea>();
        (area.Colour, area.Radius, area.IsRaycastTarget) = (s_rule, 3, false);
        // Both rules have the same share, so they split what the text leaves: 700 free units make
        // 350 each.
        rule.Add<LayoutElement>().FlexibleWidth = 1;
    }
}
