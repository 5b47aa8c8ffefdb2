using System.Reflection;
using Engine.Scenes;
using Foundation;

namespace Engine.Templates;

/// <summary>All templates of a content folder by path, such as "UIPerfab/UISetting".</summary>
public sealed class TemplateStore(string folder, ComponentTypes types)
{
    private readonly Dictionary<string, TemplateObject?> _templates = [];

    /// <summary>Asked for each name of a picture, text or the like that a template gives; true when it exists.</summary>
    public Func<ContentKind, string, bool>? NameExists { get; set; }

    /// <summary>Told of each component and where a template asks for it.</summary>
    internal Action<Component, string, int>? Placed { get; set; }

    internal ComponentTypes Types => types;

    public bool Has(string path) => Find(path) is not null;

    /// <summary>The paths of all templates.</summary>
    public IEnumerable<string> Paths => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')[..^4])
            .Order(StringComparer.Ordinal)
        : [];

    /// <summary>
    /// A new object from the template. Bad lines are logged and left out; a missing template leaves an
    /// object with a visible mark.
    /// </summary>
    public Node Create(string path, Node parent) =>
        Create(path, parent, problem => Log.Error("template", ("problem", problem.Message)));

    public Node Create(string path, Node parent, Action<TemplateException> report)
    {
        if (Find(path, report) is { } template)
        {
            return new TemplateBuilder(this, report).Build(path, template, parent);
        }

        report(new TemplateException(path, 1, "there is no such template"));
        return StandIn(path, parent);
    }

    /// <summary>Forgets what was read, so that saved changes show.</summary>
    public void Reload() => _templates.Clear();

    internal string PartPath(string part) => part.Contains('/') ? part : $"Parts/{part}";

    internal TemplateObject? Find(string path) => Find(path, problem => Log.Error("template", ("problem", problem.Message)));

    internal void CheckName(PropertyInfo property, string value)
    {
        if (NameExists is not null && value.Length > 0 && property.GetCustomAttribute<NamesAttribute>() is { } names && !NameExists(names.Kind, value))
        {
            throw new FormatException($"there is no {names.Kind.ToString().ToLowerInvariant()} '{value}'");
        }
    }

    private static Node StandIn(string path, Node parent)
    {
        return parent.AddChild(path[(path.LastIndexOf('/') + 1)..]);
    }

    private TemplateObject? Find(string path, Action<TemplateException> report)
    {
        if (!_templates.TryGetValue(path, out TemplateObject? template))
        {
            string file = Path.Combine(folder, path + ".txt");
            try
            {
                template = File.Exists(file) ? TemplateReader.Read(path, File.ReadAllText(file)) : null;
            }
            catch (TemplateException problem)
            {
                report(problem);
            }

            _templates[path] = template;
        }

        return template;
    }
}
