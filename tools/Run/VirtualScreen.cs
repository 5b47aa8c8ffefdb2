namespace Run;

/// <summary>Lets a program that draws for nobody, but needs a window for it, run on a machine without a screen.</summary>
internal static class VirtualScreen
{
    public static int Dotnet(params string[] arguments)
    {
        if (!OperatingSystem.IsLinux() || HasValue("DISPLAY") || HasValue("WAYLAND_DISPLAY"))
        {
            return Command.Dotnet(arguments);
        }

        if (!File.Exists("/usr/bin/xvfb-run"))
        {
            Console.Error.WriteLine("There is no screen here, and no virtual one either: please install xvfb and xauth");
            return 1;
        }

        return Command.Start("xvfb-run", ["-a", "-s", "-screen 0 1920x1920x24", "dotnet", .. arguments]);
    }

    private static bool HasValue(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };
}
