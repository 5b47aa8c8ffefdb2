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

    /// <summary>True also where only the player can install them: the window then says what is wrong.</summary>
    public static bool InstallForWindow()
    {
        string[] missing = OperatingSystem.IsLinux() ? [.. Needed.Where(need => !Has(need.Library)).Select(need => need.Package)] : [];
        return missing.Length == 0 || !MayInstall(missing) || Install(missing);
    }

    /// <summary>False when the program isn't there, and the packages that bring it can't be installed.</summary>
    public static bool InstallProgram(string program, params string[] packages) => IsOnPath(program) || (MayInstall(packages) && Install(packages));

    private static bool IsOnPath(string program) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, program)));

    private static bool Install(string[] packages) => Apt("update", "-q") && Apt(["install", "-q", "-y", .. packages]);

    private static bool Apt(params string[] arguments)
    {
        // Nobody would see a question.
        string[] command = ["env", "DEBIAN_FRONTEND=noninteractive", "apt-get", .. arguments];
        using var apt = Environment.IsPrivilegedProcess ? new Job(command[0], command[1..]) : new Job("sudo", command);
        return apt.Wait("Installing system packages") == 0;
    }

    /// <summary>If not, it says what to install by hand.</summary>
    private static bool MayInstall(string[] wanted)
    {
        // A password is asked for while no bar moves.
        bool may = File.Exists("/usr/bin/apt-get") && (Environment.IsPrivilegedProcess || (IsOnPath("sudo") && Command.Start("sudo", "true") == 0));
        if (!may)
        {
            Console.Error.WriteLine($"Please install what is missing here: {string.Join(' ', wanted)}");
        }

        return may;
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
}
