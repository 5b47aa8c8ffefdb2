namespace Run;

/// <summary>Lets a program that draws for nobody, but needs a window for it, run on a machine without a screen.</summary>
internal static class VirtualScreen
{
    public static int Dotnet(params string[] arguments)
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 })
        {
            return Command.Dotnet(arguments);
        }

        return File.Exists("/usr/bin/xvfb-run") || SystemPackages.Install("xvfb", "xauth")
            ? Command.Start("xvfb-run", ["-a", "-s", "-screen 0 1920x1920x24", "dotnet", .. arguments])
            : 1;
    }
}
