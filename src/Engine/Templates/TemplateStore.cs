using System.Collections.Concurrent;
using System.Reflection;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Text;
using Engine.Ui;
using Foundation;

namespace Engine.Templates;

/// <summary>All templates of a content folder by path, such as "UIPerfab/UISetting".</summary>
public sealed class TemplateStore(string folder, ComponentTypes types)
{
    private readonly ConcurrentDictionary<string, (TemplateObject? Template, TemplateException? Damage)> _templates = [];
    private readonly HashSet<string> _logged = [];

    /// <summary>Asked for each name of a picture, text or the like that a template gives; true when it exists.</summary>
    public Func<ContentKind, string, bool>? NameExists { get; set; }

    /// <summary>Told of each component and where a template asks for it.</summary>
    internal Action<Component, string, int>? Placed { get; set; }

    internal ComponentTypes Types => types;

    /// <summary>Reads the template, which any thread may do ahead of its use.</summary>
    public bool Has(string path) => Find(path, out _) is not null;

    /// <summary>The paths of all templates.</summary>
    public IEnumerable<string> Paths => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')[..^4])
            .Order(StringComparer.Ordinal)
        : [];

    /// <summary>
    /// A new object from the template. Bad lines are logged and left out; in place of a missing template its
    /// path is shown.
    /// </summary>
    public Node Create(string path, Node parent) => Create(path, parent, LogOnce);

    public Node Create(string path, Node parent, Action<TemplateException> report)
    {
        if (Find(path, out TemplateException? damage) is { } template)
        {
            return new TemplateBuilder(this, report).Build(path, template, parent);
        }

        report(damage ?? new TemplateException(path, 1, "there is no such template"));
        return StandIn(path, parent);
    }

    /// <summary>Forgets what was read, so that saved changes show.</summary>
    public void Reload()
    {
        _templates.Clear();
        _logged.Clear();
    }

    internal string PartPath(string part) => part.Contains('/') ? part : $"Parts/{part}";

    /// <param name="damage">Why there is no template although there is a file.</param>
    internal TemplateObject? Find(string path, out TemplateException? damage)
    {
        if (!_templates.TryGetValue(path, out (TemplateObject? Template, TemplateException? Damage) known))
        {
            _templates[path] = known = Read(path);
        }

        damage = known.Damage;
        return known.Template;
    }

    internal void CheckName(PropertyInfo property, string value)
    {
        if (NameExists is not null && value.Length > 0 && property.GetCustomAttribute<NamesAttribute>() is { } names && !NameExists(names.Kind, value))
        {
            throw new FormatException($"there is no {names.Kind.ToString().ToLowerInvariant()} '{value}'");
        }
    }

    private static Node StandIn(string path, Node parent)
    {
        Node node = parent.AddChild(path[(path.LastIndexOf('/') + 1)..]);
        var label = node.Add<Label>();
        label.Text = path;
        label.Color = Rgba.Parse("#ff00c8");
        label.EffectStyle = LabelEffect.Outline8;
        label.Depth = 1000;
        return node;
    }

    private (TemplateObject? Template, TemplateException? Damage) Read(string path)
    {
        string file = Path.Combine(folder, path + ".txt");
        try
        {
            return (File.Exists(file) ? TemplateReader.Read(path, File.ReadAllText(file)) : null, null);
        }
        catch (TemplateException damage)
        {
            return (null, damage);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return (null, new TemplateException(path, 1, problem.Message));
        }
    }

    /// <summary>An effect may be made a hundred times in a stage.</summary>
    private void LogOnce(TemplateException problem)
    {
        if (_logged.Add(problem.Message))
        {
            Log.Error("template", ("problem", problem.Message));
        }
    }
}
