using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    private const float c_badgeSize = 60;
    private const float c_widestWord = 160;

    /// <summary>Counting speed in relation to the distance: a counter comes close to a new balance in half a second.</summary>
    private const double c_countingSpeed = 8;

    /// <summary>The name of the game, drawn in the letters that the player reads.</summary>
    public static SceneObject Logo(SceneObject parent, float x, float y, float width, float height)
    {
        const string Arabic = "arabic";
        var logo = Area(parent, x, y, width, height, "Logo");
        Draw("ui/logo", [.. LocalisationManager.ValidLanguageDetails.Keys.Where(static language => language != Arabic)]);
        Draw("ui/logo_arabic", [Arabic]);
        return logo;

        void Draw(string drawing, string[] languages) =>
            Picture(logo, 0, 0, width, height, drawing).Object.Add<ShowForSpecificLanguage>().WhichLanguages = languages;
    }

    /// <summary>A capsule that shows a currency's icon and balance. Earned icons of the currency fly to it.</summary>
    public static UICurrencyValue CurrencyCounter(
        SceneObject parent, float x, float y, float width, float height, CurrencyType type)
    {
        var counter = Piece(parent, x, y, width, height, "counter").Object;
        var size = height * 1.07f;
        var value = counter.Add<UICurrencyValue>();
        value.CurrencyIcon = Icon(counter, height / 2, height / 2, size, $"currency_{type}");
        value.CurrencyValueText = Label(counter, height, 0, width - height - 12, height, TextLook.Bold(42));
        value.CurrencyFlyingLocator = value.CurrencyIcon.Object;
        value.HasIconInText = false;
        value.UseShortenedNumber = type is CurrencyType.Soft or CurrencyType.EventSoft;
        value.TickSpeed = c_countingSpeed;
        value.SetCurrencyType(type);
        return value;
    }

    /// <summary>A small counter on the upper edge of a button, at the side that badges leave free.</summary>
    internal static UICurrencyValue Balance(UberButton button, CurrencyType type)
    {
        var value = CurrencyCounter(button.ScaleParent!, -10, -36, 132, 54, type);
        SoftMaskable.AddTo(value.Object);
        return value;
    }

    /// <summary>A bar that shows a share. Its filling is "progress_fill", or the same with _food, _tap, _green, _gold or _alert.</summary>
    public static ImageSlicedFilled ProgressBar(SceneObject parent, float x, float y, float width, float height,
        string fill = "progress_fill")
    {
        var isSmall = height <= 30;
        var drawing = isSmall ? "bar_small_track" : "progress_track";
        var track = Piece(parent, x, y, width, height, drawing);
        track.BorderScale = RoundEnds(drawing, height);
        return Filling(track.Object, isSmall ? 4 : 6, isSmall ? "bar_small_fill" : fill);
    }

    /// <summary>The filling of a bar that shows how much time is left, so that it warns in good time.</summary>
    public static string TimeFilling(float share) => share switch
    {
        < 0.25f => "ui/progress_fill_alert",
        < 0.5f => "ui/progress_fill_gold",
        _ => "ui/progress_fill_green",
    };

    /// <summary>One more filling for a bar's track; later ones lie on top.</summary>
    public static ImageSlicedFilled Filling(SceneObject track, float inset, string fill)
    {
        var area = Fill(track, fill);
        area.Rect.Stretch(inset, inset, inset, inset);
        var filling = Dress<ImageSlicedFilled>(area, fill);
        filling.KeepsEnds = true;
        filling.BorderScale = RoundEnds(fill, track.Rect.Size.Y - 2 * inset);
        return filling;
    }

    /// <summary>Bars that are higher than drawn get larger corners.</summary>
    private static float RoundEnds(string drawing, float height) =>
        Math.Max(1, height / Stage.Current.Art.SizeOf($"ui/{drawing}").Y);

    /// <summary>A framed picture on a pastel ground. What stands in it is placed on the result, which cuts it off.</summary>
    public static SceneObject Portrait(SceneObject parent, float x, float y, float size, Colour ground)
    {
        const float Frame = 7;
        var portrait = Area(parent, x, y, size, size, "Portrait");
        Dress(Fill(portrait, "Ground"), "portrait_back").Colour = ground;
        var window = Area(portrait, Frame, Frame, size - 2 * Frame, size - 2 * Frame, "Window");
        window.Add<RectMask>();
        Dress(Fill(portrait, "Frame"), "portrait");
        return window;
    }

    /// <summary>A framed scene with round corners, which cut off what stands in it. Colours run from top to bottom.</summary>
    public static SceneObject Scenery(SceneObject parent, float x, float y, float width, float height, Colour above, Colour below)
    {
        var scenery = Area(parent, x, y, width, height, "Scenery");
        KeepFacing(scenery);
        var window = Dress(Fill(scenery, "Window"), "portrait_back").Object;
        var sky = window.Add<GradientEffect>();
        (sky.From, sky.To) = (below, above);
        window.Add<Mask>();
        Dress(Fill(scenery, "Frame"), "portrait");
        return window;
    }

    /// <summary>A framed scene in which cats can sit: what leaves it can't be seen.</summary>
    public static SceneObject Scene(SceneObject parent, float x, float y, float width, float height, Colour above, Colour below)
    {
        var stage = Fill(Scenery(parent, x, y, width, height, above, below), "Stage");
        stage.Add<RectMask>();
        return stage;
    }

    /// <summary>Gives a control its badges, of which one is shown at a time, centred on a point of it.</summary>
    /// <param name="lockCentreX">Middle of the wider lock badge, if it is another one, like <paramref name="lockCentreY"/>.</param>
    /// <param name="wordEnd">Right end of the badge with a word, whose width depends on the word.</param>
    public static UINotificationHandler Badges(
        SceneObject control, float centreX, float centreY, float? lockCentreX = null, float? wordEnd = null, float? lockCentreY = null)
    {
        var badges = control.Add<UINotificationHandler>();
        Add(UINotificationType.Exlamation, Icon(control, centreX, centreY, c_badgeSize, "badge_alert").Object, null);

        var number = Icon(control, centreX, centreY, c_badgeSize, "badge").Object;
        Add(UINotificationType.Number, number, Label(
            number, 8, 4, c_badgeSize - 16, c_badgeSize - 12, TextLook.White(30, Colour.FromRgb(0xB3193A))));

        var word = Piece(control, 0, 0, c_widestWord, 50, "badge_pill").Object;
        word.Rect.Pivot = new Vector2(1, 0.5f);
        word.Rect.PlaceFromTop((wordEnd ?? centreX + 45) - c_widestWord, centreY - 25, c_widestWord, 50);
        Add(UINotificationType.New, word, Label(
            word, 0, 0, c_widestWord, 44, TextLook.White(26, Colour.FromRgb(0xB12132)), "New"));
        Hug<HorizontalLayoutGroup>(word, new Padding(14, 14, 0, 6), narrowest: 90);

        var padlock = Piece(control, (lockCentreX ?? centreX) - 62, (lockCentreY ?? centreY) - 29, 124, 58, "badge_unlock").Object;
        Add(UINotificationType.Unlock, padlock, Label(
            padlock, 8, 2, 108, 50, TextLook.White(30, KitColours.OnBar)));
        return badges;

        void Add(UINotificationType type, SceneObject badge, GameText? text)
        {
            badge.SetActive(false);
            var notification = control.Add<UINotification>();
            notification.NotificationType = type;
            notification.NotificationParent = badge;
            notification.NotificationText = text;
            badges.Notifications.Add(notification);
        }
    }

    /// <summary>The same at the upper right corner of a button, half outside.</summary>
    public static UINotificationHandler Badges(UberButton button) =>
        button.UINotificationHandler = Badges(button.ScaleParent!, button.Rect.Size.X - 8, 8);

    internal static SceneObject NewFocusRing(SceneObject control, float distance)
    {
        var ring = Fill(control, "FocusRing");
        ring.Rect.Stretch(-distance, -distance, -distance, -distance);
        Dress(ring, "focus_ring");
        ring.Add<SoftMaskable>();
        return ring;
    }
}
