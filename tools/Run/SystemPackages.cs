using System.Runtime.InteropServices;

namespace Run;

/// <summary>
/// What a window needs and a bare Debian lacks. Other systems bring it along, so nothing happens there.
/// </summary>
internal static class SystemPackages
{
    private static readonly (string Library, string Package)[] Needed =
    [
        ("libGL.so.1", "libgl1"),
        ("libX11.so.6", "libx11-6"),
        ("libXrandr.so.2", "libxrandr2"),
        ("libXinerama.so.1", "libxinerama1"),
        ("libXcursor.so.1", "libxcursor1"),
        ("libXi.so.6", "libxi6"),
    ];

    public static bool Install()
    {
        string[] missing = OperatingSystem.IsLinux() ? [.. Needed.Where(need => !Has(need.Library)).Select(need => need.Package)] : [];
        if (missing.Length == 0)
        {
            return true;
        }

        if (!File.Exists("/usr/bin/apt-get"))
        {
            Console.Error.WriteLine($"Please install what a window needs: {string.Join(' ', missing)}");
            return true;
        }

        string[] asRoot = Environment.UserName == "root" ? [] : ["sudo"];
        return Start([.. asRoot, "apt-get", "update", "-q"]) && Start([.. asRoot, "apt-get", "install", "-q", "-y", .. missing]);
    }

    private static bool Has(string library)
    {
        if (!NativeLibrary.TryLoad(library, out nint handle))
        {
            return false;
        }

        NativeLibrary.Free(handle);
        return true;
    }

    private static bool Start(string[] command) => Command.Start(command[0], command[1..]) == 0;
}
