using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    private const string c_pressSound = "ui/press";

    /// <summary>What is smaller than this is hard to hit.</summary>
    private const float c_leastPressArea = 96;

    /// <summary>A button with a text of the game. It can show a price and a second line when given one.</summary>
    public static UberButton Button(SceneObject parent, float x, float y, float width, float height,
        string text = "", ButtonState state = ButtonState.Standard)
    {
        var button = BareButton<UberButton>(parent, x, y, width, height, state, text.Length > 0 ? text : "Button");
        var look = button.ScaleParent!;
        button.BaseImage = Dress(Fill(look, "Body"), "button_standard");
        button.ButtonStyles = Styles(static state => Slices($"button_{state}"));
        button.Sheen = Sheen.Create(look);

        var size = height switch { < 90 => TextLook.Body, < 110 => 38, < 132 => 44, _ => 48 };
        button.PrimaryText = Label(look, 0, 0, width, height, TextLook.Bold(size), text);
        button.SecondaryText = Label(look, 0, 0, width, height, TextLook.Bold(TextLook.Least));
        button.CostParent = Piece(look, 0, 0, width, height, "price_plate").Object;
        button.CostParent.SetActive(false);
        button.CostText = Label(
            button.CostParent, 0, 0, width, height, TextLook.Bold(TextLook.Body) with { Colour = KitColours.CtaText });
        button.CostText.Rect.Stretch(12, 1, 12, 1);
        look.Add<ButtonFace>().Hold(button.PrimaryText, button.SecondaryText, button.CostText);
        button.Spinner = Icon(look, width / 2, height / 2 - 6, Math.Min(64, height * 0.5f), "spinner").Object.Add<LoadSpinner>();
        button.Spinner.Object.SetActive(false);
        button.SetButtonState(state);
        return button;
    }

    /// <summary>A picture at the left of a button's text, which stands in the middle of the rest or begins beside it.</summary>
    public static Image ButtonIcon(UberButton button, string icon, float size, bool isList = false)
    {
        if (isList)
        {
            KeepToSide(button.PrimaryText!, Alignment.MiddleLeft);
            KeepToSide(button.SecondaryText!, Alignment.MiddleLeft);
        }

        var look = button.ScaleParent!;
        look.Get<ButtonFace>()!.PictureRoom = size + 32;
        return Icon(look, size / 2 + 36, button.Rect.Size.Y / 2 - 6, size, icon);
    }

    /// <summary>A wide button with nothing but a picture.</summary>
    public static UberButton IconButton(SceneObject parent, float x, float y, float width, float height,
        string icon, float iconSize, ButtonState state = ButtonState.Standard)
    {
        var button = BareButton<UberButton>(parent, x, y, width, height, state, icon);
        button.BaseImage = Dress(Fill(button.ScaleParent!, "Body"), "button_standard");
        button.ButtonStyles = Styles(static state => Slices($"button_{state}"));
        Icon(button.ScaleParent!, width / 2, height / 2 - 6, iconSize, icon);
        button.SetButtonState(state);
        return button;
    }

    /// <summary>Says what a button is for when the mouse rests on it. Every button without a text needs it.</summary>
    public static void Explain(UberButton button, string title, string text = "")
    {
        var tooltip = button.Object.Add<Tooltip>();
        tooltip.Title = title;
        tooltip.Text = text;
    }

    /// <summary>Lets lessons point at a button by that name.</summary>
    public static void Teach(UberButton button, string id) => button.Object.Add<TutorialUberButtonID>().ID = id;

    /// <summary>A round button centred on a point.</summary>
    public static UberButton RoundButton(SceneObject parent, float centreX, float centreY, float size,
        string icon, ButtonState state = ButtonState.Standard)
    {
        var button = BareButton<UberButton>(
            parent, centreX - size / 2, centreY - size / 2, size, size, state, icon);
        button.BaseImage = Icon(button.ScaleParent!, size / 2, size / 2, size, "round_standard");
        button.ButtonStyles = Styles(state => SpriteFor($"ui/round_{state}", size, size));
        Icon(button.ScaleParent!, size / 2, size / 2 - 4, size * 0.66f, icon);
        button.SetButtonState(state);
        return button;
    }

    /// <summary>A button for the columns beside the table, with a picture of one or more layers and a few words or a time below it.</summary>
    public static UberButton SideButton(SceneObject parent, string title, params ReadOnlySpan<string> layers)
    {
        const float Size = 140;
        var button = BareButton<UberButton>(parent, 0, 0, Size, Size, ButtonState.Standard, title);
        var look = button.ScaleParent!;
        Icon(look, Size / 2, Size / 2, Size, "side_button");
        foreach (var layer in layers)
            Icon(look, Size / 2, Size / 2 - 8, 100, layer);
        button.PrimaryText = Pill(look, Size / 2, Size / 2 + 62, Size + 8);
        // Hours and minutes are long words in some languages.
        button.PrimaryText.MinSize = 16;
        button.ButtonStyles =
        [
            .. new[] { ButtonState.Standard, ButtonState.CTA, ButtonState.Disabled }.Select(static state => new ButtonStyle
            {
                State = state, SFXEvent = c_pressSound, TextOutline = KitColours.OnBar
            })
        ];
        Badges(button);
        Explain(button, title);
        return button;
    }

    /// <summary>A picture that can be pressed, such as a portrait or a card. What it shows goes on its scale parent.</summary>
    public static UberButton PictureButton(SceneObject parent, float x, float y, float width, float height, string name = "Button")
    {
        var button = BareButton<UberButton>(parent, x, y, width, height, ButtonState.Standard, name);
        button.ButtonStyles = [new ButtonStyle { SFXEvent = c_pressSound }];
        button.SetButtonState(ButtonState.Standard);
        return button;
    }

    /// <summary>A button without a body: it takes presses, shrinks while it is pressed and can have the focus.</summary>
    internal static T BareButton<T>(SceneObject parent, float x, float y, float width, float height, ButtonState state, string name)
        where T : UberButton, new()
    {
        var area = Area(parent, x, y, width, height, name);
        var reach = Fill(area, "Reach");
        var (wider, higher) = (Math.Max(0, c_leastPressArea - width) / 2, Math.Max(0, c_leastPressArea - height) / 2);
        reach.Rect.Stretch(-wider, -higher, -wider, -higher);
        reach.Add<HitArea>();
        area.Add<Button>();
        var button = area.Add<T>();
        button.DefaultButtonState = state;
        button.ScaleParent = Fill(area, "Look");
        area.Add<FocusRing>().Parent = button.ScaleParent;
        return button;
    }

    private static List<ButtonStyle> Styles(Func<string, Sprite> body) =>
    [
        new()
        {
            State = ButtonState.Standard, Base = body("standard"), SFXEvent = c_pressSound,
            TextOutline = KitColours.OnStandard
        },
        new()
        {
            State = ButtonState.CTA, Base = body("cta"), SFXEvent = c_pressSound,
            PrimaryTextColour = KitColours.CtaText, SecondaryTextColour = KitColours.CtaText
        },
        new()
        {
            State = ButtonState.Disabled, Base = body("disabled"),
            PrimaryTextColour = KitColours.DisabledText, SecondaryTextColour = KitColours.DisabledText
        }
    ];
}
