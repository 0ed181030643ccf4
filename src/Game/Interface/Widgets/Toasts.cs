using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Interface;

/// <summary>Short news that drop in at the top, one after the other, and never get in the way of a press.</summary>
public sealed class Toasts : SingletonInstance<Toasts>
{
    /// <summary>Heard when the player can't have something.</summary>
    public const string RefusedSound = "ui/refused";

    private const float c_top = 250;
    private const float c_height = 96;
    private const float c_iconSize = 72;
    private const float c_drop = 40;
    private const float c_moveSeconds = 0.2f;
    private const float c_readSeconds = 2;

    /// <summary>Seconds for which a toast stays while others wait.</summary>
    private const float c_glanceSeconds = 0.7f;

    private readonly Queue<(string Text, string Icon)> m_waiting = new();
    private SceneObject? m_canvas;

    /// <summary>Some are shown or wait for their turn.</summary>
    public static bool HasNews => Instance is { m_waiting.Count: > 0 };

    /// <summary>Makes room for them on a canvas of their own.</summary>
    public static void Create(SceneObject root) =>
        root.Add<Toasts>().m_canvas = Kit.Canvas(root, CanvasOrder.Toast);

    /// <summary>Shows a text that is already in the player's language, when its turn comes.</summary>
    public static void Show(string text, string icon = "icon_check")
    {
        // Repeated presses don't queue the same text again.
        if (Instance is not { } toasts || toasts.m_waiting.Contains((text, icon)))
            return;
        toasts.m_waiting.Enqueue((text, icon));
        if (toasts.m_waiting.Count == 1)
            toasts.StartSequence(toasts.ShowAll());
    }

    /// <summary>Tells why a press had no effect, so that it is also heard.</summary>
    public static void Refuse(string text, string icon)
    {
        AudioManager.PlayOneShot(RefusedSound);
        Show(text, icon);
    }

    protected override void OnDisable() => m_waiting.Clear();

    private IEnumerator ShowAll()
    {
        while (m_waiting.TryPeek(out var news))
        {
            var toast = Build(news.Text, news.Icon);
            var fade = toast.Add<CanvasGroup>();
            yield return Stage.Motions.Play(toast, c_moveSeconds, way => Place(toast, fade, way));
            var shown = Stage.Time.Now;
            yield return Wait.Until(() => Stage.Time.Now - shown >= (m_waiting.Count > 1 ? c_glanceSeconds : c_readSeconds));
            yield return Stage.Motions.Play(toast, c_moveSeconds, way => Place(toast, fade, 1 - way));
            toast.Destroy();
            m_waiting.Dequeue();
        }
    }

    private static void Place(SceneObject toast, CanvasGroup fade, float way)
    {
        toast.Rect.AnchoredPosition = toast.Rect.AnchoredPosition with { Y = c_drop * (1 - way) - c_top - c_height / 2 };
        fade.Alpha = way;
    }

    private SceneObject Build(string text, string icon)
    {
        const float Most = Canvas.Width - 48;
        var toast = Kit.Piece(m_canvas!, 24, c_top, Most, c_height, "toast").Object;
        Kit.Label(toast, 0, 0, Most, c_height, TextLook.White(36, KitColours.OnBar)).Text = text;
        Kit.Icon(toast, 66, c_height / 2, c_iconSize, icon).Object.Add<LayoutElement>().IgnoresLayout = true;
        Kit.Hug<HorizontalLayoutGroup>(toast, new Padding(112, 56, 0, 0));
        return toast;
    }
}
