using Engine.Pictures;
using Engine.Scenes;
using Engine.Templates;
using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>The one door to what the game brings along: templates, pictures, and the texts of configuration files.</summary>
public sealed class ResourceManager
{
    private readonly TemplateStore _templates;

    public ResourceManager(TemplateStore templates)
    {
        Only<ResourceManager>.Set(this);
        _templates = templates;
    }

    public static ResourceManager Singleton => Only<ResourceManager>.Needed;

    /// <summary>The folder that holds "content", with a slash at its end.</summary>
    public static string GetBasePath() => $"{Directory.GetParent(Path.TrimEndingDirectorySeparator(Path.GetFullPath(ConfigFiles.ContentFolder)))}/";

    /// <summary>As the edition and the language have it; null when there is no such picture.</summary>
    public static Picture? GetIconByName(string name) =>
        BaseApplication.BaseSingleton.Scene.Services.Pictures is var pictures && pictures.Has(name) ? pictures.Find(name) : null;

    /// <summary>By its path; null, like the next two, when there is no such template.</summary>
    public Prefab? GetPrefabByName(string name) => Has(name) ? new Prefab(_templates, name) : null;

    public Prefab? GetUIPrefabByName(string name) => GetPrefabByName(PathOfUI(name));

    public Prefab? GetCharacterPrefabByName(string name) => GetPrefabByName($"Character/{name}");

    /// <summary>Reads a window's template before the window is needed, so that its first show costs less.</summary>
    public void BuffUIPrefab(string name) => HasUI(name);

    /// <summary>The same for all templates that a player can meet, on any thread.</summary>
    public void BuffAllPrefabs()
    {
        foreach (string path in _templates.Paths.Where(static path => !path.StartsWith("Gallery/", StringComparison.Ordinal)))
        {
            Has(path);
        }
    }

    public bool HasUI(string name) => Has(PathOfUI(name));

    public bool Has(string path) => _templates.Has(path);

    /// <summary>The templates of a folder, by their names within it.</summary>
    public IEnumerable<string> NamesIn(string folder) =>
        _templates.Paths.Where(path => path.StartsWith($"{folder}/", StringComparison.Ordinal)).Select(path => path[(folder.Length + 1)..]);

    /// <summary>The objects of a window. Without a template they are a single empty one, and the log says so.</summary>
    public Node CreateUI(string name, Node parent) => InstanceUI(name, parent) ?? parent.AddChild(name);

    /// <summary>The same, but a missing template gives nothing.</summary>
    public Node? InstanceUI(string name, Node parent)
    {
        if (GetUIPrefabByName(name) is { } prefab)
        {
            return prefab.Instantiate(parent);
        }

        Log.Error($"Load prefab name = {name} Error ");
        return null;
    }

    /// <summary>A new thing from a template, by its path; null when there is no such template.</summary>
    public Node? Create(string path, Node parent) => GetPrefabByName(path)?.Instantiate(parent);

    /// <summary>The whole text of a configuration file; empty when there is none.</summary>
    public string LoadTextFile(string filePath) => ConfigFiles.Find(filePath) ?? "";

    private static string PathOfUI(string name) => $"UIPerfab/{name}";
}
