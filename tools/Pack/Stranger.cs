using System.Diagnostics;

namespace Tools.Pack;

/// <summary>
/// Somebody who was handed an archive, on Linux: not root, with an empty home, nothing on the path, and the game in a
/// folder that has an awkward name and can't be written.
/// </summary>
internal sealed class Stranger : IDisposable
{
    private const string Nobody = "nobody";

    private readonly string _top = Directory.CreateTempSubdirectory("match3-").FullName;

    public Stranger()
    {
        Home = Directory.CreateDirectory(Path.Combine(_top, "Zoë Müller")).FullName;
        Run("chmod", "755", _top);
        if (Environment.GetEnvironmentVariable("XAUTHORITY") is { } keyToScreen)
        {
            File.Copy(keyToScreen, Path.Combine(Home, ".Xauthority"));
        }

        if (Environment.IsPrivilegedProcess)
        {
            Run("chown", "-R", Nobody, Home);
        }
    }

    public string Home { get; }

    /// <summary>Puts a file into their home, which they can read however strict our own umask is.</summary>
    public void Give(string name, string text)
    {
        string file = Path.Combine(Home, name);
        File.WriteAllText(file, text);
        Run("chmod", "a+r", file);
    }

    /// <summary>The path of its program.</summary>
    public string Unpack(Platform platform)
    {
        string folder = Path.Combine(_top, $"Jeux d'été für {platform.Name} игры");
        string program = Archive.Unpack(platform, folder);
        Run("chmod", "-R", "a+rX,a-w", folder);
        return program;
    }

    /// <summary>How they would start it, from their home.</summary>
    public ProcessStartInfo Start(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { WorkingDirectory = Home, UserName = Environment.IsPrivilegedProcess ? Nobody : "" };
        start.Environment.Clear();
        start.Environment["HOME"] = Home;
        start.Environment["PATH"] = "";
        start.Environment["LANG"] = "C.UTF-8";
        start.Environment["DISPLAY"] = Environment.GetEnvironmentVariable("DISPLAY");
        start.Environment["VIRTUAL_SCREEN"] = "1";
        return start;
    }

    public void Dispose()
    {
        Run("chmod", "-R", "u+w", _top);
        Directory.Delete(_top, recursive: true);
    }

    private static void Run(string program, params string[] arguments) => Command.Run(new ProcessStartInfo(program, arguments));
}
