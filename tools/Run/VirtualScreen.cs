namespace Run;

/// <summary>Lets a program that draws for nobody, but needs a window for it, run on a machine without a screen.</summary>
internal static class VirtualScreen
{
    /// <summary>A key takes a minute to repeat: on a busy machine a short press may last long.</summary>
    private const string Screen = "-screen 0 1920x1920x24 -ardelay 60000";

    /// <summary>Tells a scripted run that it need only draw the pictures that it keeps.</summary>
    private const string Unwatched = "VIRTUAL_SCREEN=1";

    public static int Dotnet(params string[] arguments) =>
        !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }
            ? Command.Dotnet(arguments)
            : DotnetApart(arguments);

    /// <summary>Even where there is a real screen: for what moves the mouse and presses keys.</summary>
    public static int DotnetApart(params string[] arguments) => SystemPackages.InstallProgram("xvfb-run", "xvfb", "xauth")
        ? Command.Start("xvfb-run", ["-a", "-s", Screen, "env", Unwatched, "dotnet", .. arguments])
        : 1;
}
