using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>While it exists, errors of the X server are ignored. By default they end the program.</summary>
internal readonly unsafe struct QuietX : IDisposable
{
    private readonly delegate* unmanaged[Cdecl]<IntPtr, IntPtr, int> m_custom;

    public QuietX() => m_custom = XSetErrorHandler(&Ignore);

    public void Dispose()
    {
        if (m_custom != null)
            XSetErrorHandler(m_custom);
    }

    [DllImport("libX11.so.6")]
    private static extern delegate* unmanaged[Cdecl]<IntPtr, IntPtr, int> XSetErrorHandler(
        delegate* unmanaged[Cdecl]<IntPtr, IntPtr, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(IntPtr display, IntPtr error) => 0;
}
