using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>On Windows a packed game has no console. Without this, one that can't start would seem to do nothing.</summary>
internal static class Alert
{
    private const uint ErrorSign = 0x10;

    public static void Show(string text)
    {
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0)
        {
            _ = MessageBoxW(0, text, Path.GetFileNameWithoutExtension(Environment.ProcessPath), ErrorSign);
        }
    }

    [DllImport("kernel32")]
    private static extern nint GetConsoleWindow();

    [DllImport("user32", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string text, string? title, uint kind);
}
