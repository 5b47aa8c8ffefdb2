using System.Diagnostics;
using System.Text;
using System.Text.Json.Nodes;

namespace Tools.Pack;

/// <summary>The game compiled for one platform: with the runtime and the native libraries.</summary>
internal sealed class GameProgram(Platform platform, string published, string artifacts)
{
    private const string Project = "Desktop";

    /// <summary>Takes the many libraries, so that the player finds the one file to click.</summary>
    private const string WindowsFolder = "program";

    /// <summary>In folders of its own, so that it leaves what ./play has built alone. Desktop.csproj says how.</summary>
    public static GameProgram Publish(Platform platform, string work, string windowsIcon)
    {
        string published = Folders.Empty($"{work}/published"), artifacts = Path.GetFullPath($"{work}/compiled");
        Command.Run(new ProcessStartInfo("dotnet",
        [
            "publish", $"src/{Project}", "-c", "Release", "-r", platform.Runtime, "-o", published, "--artifacts-path", artifacts, "-m:1", "--nologo", "-v", "q",
            $"-p:PackedName={Product.Name}", $"-p:PackedIcon={windowsIcon}", $"-p:InformationalVersion={Product.Version}",

            // A logged error keeps its line, and doesn't tell where the one who packed keeps the sources.
            "-p:DebugType=embedded", $"-p:PathMap={Environment.CurrentDirectory}=.",
        ]));
        return new GameProgram(platform, published, artifacts);
    }

    /// <summary>Without the libraries' debug symbols, which weigh more than all else.</summary>
    public void CopyTo(string folder)
    {
        bool isWindows = platform == Platform.Windows;
        string host = isWindows ? Project + ".exe" : Project;
        string program = Folders.Place(folder, platform.Program);
        byte[] bytes = File.ReadAllBytes(Path.Combine(published, host));
        if (isWindows)
        {
            PointIntoFolder(bytes);
        }

        File.WriteAllBytes(program, bytes);
        Folders.Copy(published, Path.Combine(Path.GetDirectoryName(program)!, isWindows ? WindowsFolder : ""), file => file != host && Path.GetExtension(file) != ".pdb");
    }

    /// <summary>Those that the build says went into it, the runtime among them.</summary>
    public IEnumerable<Package> Packages()
    {
        JsonNode used = JsonNode.Parse(File.ReadAllText($"{artifacts}/bin/{Project}/release_{platform.Runtime}/{Project}.deps.json"))!;
        JsonNode restored = JsonNode.Parse(File.ReadAllText($"{artifacts}/obj/{Project}/project.assets.json"))!;
        string[] stores = [.. restored["packageFolders"]!.AsObject().Select(store => store.Key)];
        return used["libraries"]!.AsObject()
            .Where(library => (string?)library.Value!["type"] is "package" or "runtimepack")
            .Select(library => library.Key.Replace("runtimepack.", "").ToLowerInvariant())
            .Select(name => Package.FromNuGet(stores.Select(store => Path.Combine(store, name)).First(Directory.Exists)));
    }

    /// <summary>The host holds the path of what it starts, with a kilobyte of zeros behind it. The SDK has no setting for that path.</summary>
    private static void PointIntoFolder(Span<byte> host)
    {
        byte[] inFolder = Encoding.UTF8.GetBytes($"{WindowsFolder}\\{Project}.dll");
        int place = host.IndexOf(Encoding.UTF8.GetBytes($"{Project}.dll".PadRight(inFolder.Length + 1, '\0')));
        inFolder.CopyTo(place >= 0 ? host[place..] : throw new PackException("The host doesn't name the program as it used to."));
    }
}
