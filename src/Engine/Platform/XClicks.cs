using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace CrumbClub.Engine;

/// <summary>
/// The X server tells of each press twice: once for the mouse, and once for the pointer that all mice move. A window
/// manager may hold the second one back until the button is up again, and then it would look like another click.
/// </summary>
internal static unsafe class XClicks
{
    private const int c_genericEvent = 35;
    private const int c_buttonPress = 4;
    private const int c_buttonRelease = 5;

    /// <summary>The others turn the wheel.</summary>
    private const int c_lastButton = 3;

    /// <summary>When the last press or release of a mouse happened, by the server's clock.</summary>
    private static uint? s_heard;

    public static void CountOnce() => SDL_SetX11EventHook(&IsNew, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsNew(IntPtr data, IntPtr found)
    {
        var cookie = (Cookie*)found;
        if (cookie->Head is not { Type: c_genericEvent, Kind: c_buttonPress or c_buttonRelease } || cookie->Data == null
            || cookie->Data->Button > c_lastButton)
            return true;
        var press = cookie->Data;
        var time = (uint)press->Time;
        if (press->Device != press->Source)
            return s_heard is not { } heard || (int)(heard - time) < 0;
        s_heard = time;
        return true;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Head
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public IntPtr Display;
        public int Extension;
        public int Kind;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Cookie
    {
        public Head Head;
        public uint Number;
        public Press* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Press
    {
        public Head Head;
        public nuint Time;
        public int Device;
        public int Source;
        public int Button;
    }
}
