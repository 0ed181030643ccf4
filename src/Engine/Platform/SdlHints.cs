using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace CrumbClub.Engine;

/// <summary>Settings of the window library, to be made before it starts. Its own environment variables go before them.</summary>
internal static class SdlHints
{
    public static void Set(WindowOptions options)
    {
        SDL_SetAppMetadata(options.Title, null, options.Id);
        if (options.IsOffScreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        else if (SuitsWayland())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "wayland,x11"u8);
        // By default a game keeps the screen awake, takes no click that brings it to the front, and turns the desktop's effects off.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        // Fingers are pointers of their own, and SdlWindow listens to signals.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // Text being composed is drawn by the field it goes to.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
    }

    /// <summary>
    /// Without the protocol fifo-v1, the library prefers X11 for the sake of high frame rates, and scaled desktops blur that.
    /// GNOME leaves title bars to the programs, for which the library needs another one.
    /// </summary>
    private static bool SuitsWayland() =>
        Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 }
        && (Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")?.Contains("GNOME", StringComparison.Ordinal) != true
            || NativeLibrary.TryLoad("libdecor-0.so.0", out _));
}
