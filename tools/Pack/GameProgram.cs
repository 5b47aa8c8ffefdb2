using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Tools.Pack;

/// <summary>The game compiled for one platform: with the runtime and the native libraries.</summary>
internal sealed class GameProgram(Platform platform, string published, string artifacts)
{
    private const string Project = "Desktop";

    /// <summary>In folders of its own, so that it leaves what ./play has built alone. Desktop.csproj says how.</summary>
    public static GameProgram Publish(Platform platform, string work, string windowsIcon)
    {
        string published = Folders.Empty($"{work}/published"), artifacts = Path.GetFullPath($"{work}/compiled");
        Command.Run(new ProcessStartInfo("dotnet",
        [
            "publish", $"src/{Project}", "-c", "Release", "-r", platform.Runtime, "-m:1", "--nologo", "-v", "q",
            $"-p:PublishDir={Escape(published)}", $"-p:ArtifactsPath={Escape(artifacts)}",
            $"-p:PackedName={Product.Name}", $"-p:PackedIcon={windowsIcon}", $"-p:InformationalVersion={Product.Version}",

            // A logged error keeps its line, and doesn't tell where the one who packed keeps the sources.
            "-p:DebugType=embedded", $"-p:PathMap={Environment.CurrentDirectory}=.",
        ]));
        return new GameProgram(platform, published, artifacts);
    }

    /// <summary>Without the libraries' debug symbols, which weigh more than all else.</summary>
    public void CopyTo(string folder)
    {
        string host = platform == Platform.Windows ? Project + ".exe" : Project;
        string program = Folders.Place(folder, platform.Program);
        File.Copy(Path.Combine(published, host), program);
        Folders.Copy(published, Path.GetDirectoryName(program)!, file => file != host && Path.GetExtension(file) != ".pdb");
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

    /// <summary>The build takes an apostrophe in a path for the end of it.</summary>
    private static string Escape(string path) => path.Replace("'", "%27");
}
