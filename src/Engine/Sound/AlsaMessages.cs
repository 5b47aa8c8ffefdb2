using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Sound;

/// <summary>
/// Linux's sound library writes a page to the terminal where no sound card exists. The log says it in one line.
/// </summary>
internal static unsafe class AlsaMessages
{
    public static void Silence()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler))
        {
            delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> nothing = &Nothing;
            ((delegate* unmanaged[Cdecl]<void*, int>)setHandler)(nothing);
        }
    }

    /// <summary>The caller passes more arguments than these, which is allowed: it also takes them back.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Nothing(byte* file, int line, byte* function, int error, byte* format)
    {
    }
}
