using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    private const string c_tabSound = "ui/tab";

    /// <summary>An open tab stands this much higher.</summary>
    private const float c_tabRise = 10;

    /// <summary>Adds a tab that stands on its panel. The panel is shown while the tab is open.</summary>
    /// <param name="look">"tab" for the pages of a sheet, "subtab" for capsules within one.</param>
    public static UberTab Tab(UberTabHandler bar, float x, float y, float width, float height,
        string text, SceneObject? panel, bool isDefault = false, string look = "tab")
    {
        var tab = BareButton<UberTab>(bar.Object, x, y, width, height, ButtonState.Standard, text.Length > 0 ? text : "Tab");
        var isPage = look == "tab";
        // The tab of a page shrinks towards its lower edge while it is pressed, so that it stays on its sheet.
        tab.ScaleParent!.Rect.Pivot = new Vector2(0.5f, isPage ? 0 : 0.5f);
        tab.ScaleParent.Rect.Stretch();
        var top = Fill(tab.ScaleParent, "Top");
        tab.TopRect = top.Rect;
        tab.OpenOffsetMax = new Vector2(0, isPage ? c_tabRise : 0);
        tab.CloseStateTabImageSprite = Slices($"{look}_closed");
        tab.OpenStateTabImageSprite = Slices($"{look}_open");
        tab.DisabledStateTabImageColour = KitColours.Disabled;
        tab.TabImage = Dress(top, $"{look}_closed");
        tab.PrimaryText = Label(top, 0, 0, width, height, TextLook.Bold(TextLook.Body), text);
        tab.PrimaryText.Rect.Stretch(12, 6, 12, isPage ? 14 : 6);

        tab.OpenTextColour = isPage ? KitColours.Ink : Colour.White;
        tab.OpenTextOutline = isPage ? null : KitColours.OnHeader;
        tab.ButtonStyles = TabStyles(
            isPage ? Colour.White : KitColours.Ink, isPage ? KitColours.OnWorld : null,
            isPage ? KitColours.DisabledText : KitColours.Cream);
        tab.TabPanel = panel;
        panel?.SetActive(isDefault);
        bar.AddTabToHandler(tab, isDefault);
        tab.SetButtonState(ButtonState.Standard);
        return tab;
    }

    /// <summary>
    /// One of several pictures to choose from. Place the picture on its scale parent, and set its panel to what is shown
    /// only while it is chosen.
    /// </summary>
    public static UberTab PictureTab(UberTabHandler choices, float x, float y, float width, float height, string name = "Choice")
    {
        var tab = BareButton<UberTab>(choices.Object, x, y, width, height, ButtonState.Standard, name);
        tab.ButtonStyles = [new ButtonStyle { SFXEvent = c_pressSound }];
        choices.AddTabToHandler(tab, isDefault: false);
        return tab;
    }

    /// <summary>How closed tabs write their texts.</summary>
    internal static List<ButtonStyle> TabStyles(Colour text, Colour? outline, Colour disabledText) =>
    [
        new() { State = ButtonState.Standard, SFXEvent = c_tabSound, PrimaryTextColour = text, TextOutline = outline },
        new() { State = ButtonState.Disabled, PrimaryTextColour = disabledText }
    ];
}
