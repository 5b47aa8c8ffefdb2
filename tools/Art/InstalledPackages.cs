using System.Diagnostics;

namespace Art;

/// <summary>
/// The icons and fonts that others made. They are installed from the committed list of packages,
/// and again only when that list has changed.
/// </summary>
public sealed class InstalledPackages(Places places)
{
    private static readonly string[] Lists = ["package.json", "package-lock.json"];

    private readonly string _folder = Path.Combine(places.Build, "packages");

    public string Folder => Path.Combine(_folder, "node_modules");

    public void Install()
    {
        if (Lists.All(IsInstalled))
        {
            return;
        }

        Console.WriteLine("Installing icons and fonts …");
        Directory.CreateDirectory(_folder);
        foreach (string list in Lists)
        {
            File.Copy(Path.Combine(places.Content, list), Path.Combine(_folder, list), overwrite: true);
        }

        try
        {
            RunNpm();
        }
        catch
        {
            // What is half installed must not pass for complete the next time.
            File.Delete(Path.Combine(_folder, Lists[0]));
            throw;
        }
    }

    private bool IsInstalled(string list)
    {
        string installed = Path.Combine(_folder, list);
        return File.Exists(installed) && File.ReadAllText(installed) == File.ReadAllText(Path.Combine(places.Content, list));
    }

    private void RunNpm()
    {
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", ["ci", "--ignore-scripts", "--no-audit", "--no-fund", "--loglevel=error"])
        {
            WorkingDirectory = _folder,
        };
        using Process npm = Process.Start(start) ?? throw new InvalidOperationException("npm did not start.");
        npm.WaitForExit();
        if (npm.ExitCode != 0)
        {
            throw new InvalidOperationException($"npm ended with status {npm.ExitCode}.");
        }
    }
}
