using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace CrumbClub.Engine;

/// <summary>Keeps a copied picture until something else is copied; other programs ask for it when they need it.</summary>
internal static unsafe class PictureClipboard
{
    private static readonly int s_header = sizeof(nuint);

    /// <param name="png">The bytes of a PNG file.</param>
    public static bool Set(byte[] png)
    {
        // Its length stands before the bytes.
        var block = (byte*)NativeMemory.Alloc((nuint)(s_header + png.Length));
        *(nuint*)block = (nuint)png.Length;
        png.CopyTo(new Span<byte>(block + s_header, png.Length));
        fixed (byte* kind = "image/png\0"u8)
        {
            var kinds = stackalloc byte*[] { kind };
            if (SDL_SetClipboardData(&Read, &Free, (nint)block, kinds, 1))
                return true;
            EngineLog.Info($"The picture can't be copied: {SDL_GetError()}");
            return false;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Read(nint block, byte* kind, nuint* length)
    {
        *length = *(nuint*)block;
        return block + s_header;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Free(nint block) => NativeMemory.Free((void*)block);
}
