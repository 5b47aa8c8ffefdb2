using Engine.Scenes;
using Engine.Templates;
using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>The one door to what the game brings along: things made from templates, and the texts of configuration files.</summary>
public sealed class ResourceManager
{
    private readonly TemplateStore _templates;

    public ResourceManager(TemplateStore templates)
    {
        Only<ResourceManager>.Set(this);
        _templates = templates;
    }

    public static ResourceManager Singleton => Only<ResourceManager>.Instance!;

    /// <summary>Reads a window's template before the window is needed, so that its first show costs less.</summary>
    public void BuffUIPrefab(string name) => HasUI(name);

    public bool HasUI(string name) => Has(PathOfUI(name));

    public bool Has(string path) => _templates.Has(path);

    /// <summary>The templates of a folder, by their names within it.</summary>
    public IEnumerable<string> NamesIn(string folder) =>
        _templates.Paths.Where(path => path.StartsWith($"{folder}/", StringComparison.Ordinal)).Select(path => path[(folder.Length + 1)..]);

    /// <summary>The objects of a window. Without a template they are a single empty one, and the log says so.</summary>
    public Node CreateUI(string name, Node parent)
    {
        if (Create(PathOfUI(name), parent) is { } made)
        {
            return made;
        }

        Log.Error($"Load prefab name = {name} Error ");
        return parent.AddChild(name);
    }

    /// <summary>A new thing from a template, by its path; null when there is no such template.</summary>
    public Node? Create(string path, Node parent) => Has(path) ? _templates.Create(path, parent) : null;

    /// <summary>The whole text of a configuration file; empty when there is none.</summary>
    public string LoadTextFile(string filePath) => ConfigFiles.Find(filePath) ?? "";

    private static string PathOfUI(string name) => $"UIPerfab/{name}";
}
