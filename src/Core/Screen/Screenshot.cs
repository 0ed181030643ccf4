using System.Collections;
using CrumbClub.Engine;

namespace CrumbClub.Core;

/// <summary>Takes pictures of what the player sees.</summary>
public sealed class Screenshot : Singleton<Screenshot>
{
    /// <summary>Receives the picture and owns it from then on.</summary>
    public delegate void Callback(Picture picture);

    /// <summary>
    /// Captures a part of the screen, in fractions counted from its lower left corner, once this frame is drawn.
    /// A ratio of width to height above 0 trims the longer side around the middle.
    /// </summary>
    public void GetScreenShot(Rect screenshotAreaZeroToOne, float constrainAspectRatio, Callback? callback) =>
        StartSequence(Capture(screenshotAreaZeroToOne, constrainAspectRatio, callback));

    private IEnumerator Capture(Rect share, float ratio, Callback? callback)
    {
        Stage.MarkPictureChanged();
        yield return Wait.EndOfFrame;
        if (Stage.Window is not { } window)
            yield break;
        var screen = window.Fit.Area;
        var area = new Rect(share.X * screen.Width, share.Y * screen.Height, share.Width * screen.Width, share.Height * screen.Height);
        if (ratio > 0)
            area = Trim(area, ratio);
        EngineLog.Info(StringUtils.Format(
            "DoScreenShot captures pixels... x: {0} to {1}, y: {2} to {3}\n -> Texture size is {4} by {5}",
            area.X, area.XMax, area.Y, area.YMax, area.Width, area.Height));
        var picture = window.Renderer.Capture(
            (int)(screen.X + area.X), (int)(screen.Y + area.Y), (int)area.Width, (int)area.Height);
        callback?.Invoke(picture);
    }

    private static Rect Trim(Rect area, float ratio)
    {
        var current = area.Width / area.Height;
        if (ratio > current)
        {
            var height = area.Width / ratio;
            EngineLog.Info(StringUtils.Format(
                "Constrain ratio from {0} to {1} : height {2} to {3}", current, ratio, area.Height, height));
            return new Rect(area.X, area.Y + ((area.Height - height) * 0.5f), area.Width, height);
        }
        if (ratio < current)
        {
            var width = area.Height * ratio;
            EngineLog.Info(StringUtils.Format(
                "Constrain ratio from {0} to {1} : width {2} to {3}", current, ratio, area.Width, width));
            return new Rect(area.X + ((area.Width - width) * 0.5f), area.Y, width, area.Height);
        }
        return area;
    }
}
