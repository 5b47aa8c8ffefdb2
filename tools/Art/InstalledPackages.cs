using System.Diagnostics;

namespace Art;

/// <summary>
/// The icons and fonts that others made. They are installed from the committed list of packages,
/// and again only when that list has changed.
/// </summary>
public sealed class InstalledPackages
{
    /// <summary>Names each package with its exact version.</summary>
    public static readonly string Lock = Path.Combine(Folders.Content, "package-lock.json");

    private static readonly string[] Lists = [Path.Combine(Folders.Content, "package.json"), Lock];

    /// <summary>Written last, so that an installation that was cut off doesn't pass for a complete one.</summary>
    private static readonly string Stamp = Path.Combine(Folders.Packages, "installed");

    public string Folder { get; } = Path.GetFullPath(Path.Combine(Folders.Packages, "node_modules"));

    public void Install()
    {
        string wanted = string.Concat(Lists.Select(File.ReadAllText));
        if (File.Exists(Stamp) && File.ReadAllText(Stamp) == wanted)
        {
            return;
        }

        Console.WriteLine("Installing icons and fonts …");
        Directory.CreateDirectory(Folders.Packages);
        File.Delete(Stamp);
        foreach (string list in Lists)
        {
            File.Copy(list, Path.Combine(Folders.Packages, Path.GetFileName(list)), overwrite: true);
        }

        RunNpm();
        File.WriteAllText(Stamp, wanted);
    }

    private static void RunNpm()
    {
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", ["ci", "--ignore-scripts", "--no-audit", "--no-fund", "--loglevel=error"])
        {
            WorkingDirectory = Folders.Packages,
        };
        using Process npm = Process.Start(start) ?? throw new InvalidOperationException("npm did not start.");
        npm.WaitForExit();
        if (npm.ExitCode != 0)
        {
            throw new InvalidOperationException($"npm ended with status {npm.ExitCode}.");
        }
    }
}
