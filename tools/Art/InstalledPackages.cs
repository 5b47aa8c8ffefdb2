using System.Diagnostics;

namespace Art;

/// <summary>
/// The icons and fonts that others made. They are installed from the committed list of packages,
/// and again only when that list has changed.
/// </summary>
public sealed class InstalledPackages
{
    private static readonly string[] Lists = ["package.json", "package-lock.json"];

    public string Folder { get; } = Path.GetFullPath(Path.Combine(Folders.Packages, "node_modules"));

    public void Install()
    {
        if (Lists.All(IsInstalled))
        {
            return;
        }

        Console.WriteLine("Installing icons and fonts …");
        Directory.CreateDirectory(Folders.Packages);
        foreach (string list in Lists)
        {
            File.Copy(Path.Combine(Folders.Content, list), Path.Combine(Folders.Packages, list), overwrite: true);
        }

        try
        {
            RunNpm();
        }
        catch
        {
            // What is half installed must not pass for complete the next time.
            File.Delete(Path.Combine(Folders.Packages, Lists[0]));
            throw;
        }
    }

    private static bool IsInstalled(string list)
    {
        string installed = Path.Combine(Folders.Packages, list);
        return File.Exists(installed) && File.ReadAllText(installed) == File.ReadAllText(Path.Combine(Folders.Content, list));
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
