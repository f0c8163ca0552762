using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tarvo.Engine.Window;

/// <summary>
/// An X11 screen tells late that a request has failed, as when another program asks for what was copied and closes before it has the
/// answer. Unless somebody listens, its library ends the program for that.
/// </summary>
static unsafe class X11Errors
{
    /// <summary>To be called once the window library is there, which listens only to end the program too.</summary>
    public static void Ignore()
    {
        if (!NativeLibrary.TryLoad("libX11.so.6", out var library)) return;
        var listen = (delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(library, "XSetErrorHandler");
        listen((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Hear(nint screen, nint error) => 0;
}
