using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Engine.Device;

/// <summary>
/// Where no window can be opened, as without a graphics driver, the library says so, goes on all the same, and crashes.
/// So whoever is to tell the player has to do it while the library speaks.
/// </summary>
internal static unsafe partial class OpeningTrouble
{
    private static Action<string>? _giveUp;

    /// <param name="open">Calls the library.</param>
    /// <param name="giveUp">Ends the program. It is told what the library said.</param>
    public static void Watch(Action open, Action<string> giveUp)
    {
        _giveUp = giveUp;
        Raylib.SetTraceLogCallback(&Hear);
        open();
        Raylib.SetTraceLogCallback(null);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* values)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)values);
        Console.Error.WriteLine(message);
        if (MeansNoWindow().IsMatch(message))
        {
            _giveUp!(message);
        }
    }

    /// <summary>
    /// The numbers say that the system lacks an interface, a version or a form of OpenGL, or a screen. Others, such as that
    /// of a joystick that can't be read, do no harm.
    /// </summary>
    [GeneratedRegex("^GLFW: (Failed to initialize|Error: (65542|65543|65545|65550) )")]
    private static partial Regex MeansNoWindow();
}
