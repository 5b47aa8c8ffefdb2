using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Templates;

/// <summary>
/// Opens every template as the game would and tells what is wrong in it, with file and line, so that no
/// player is the first to see it.
/// </summary>
public sealed class TemplateCheck
{
    private readonly Scene _scene;
    private readonly TemplateStore _store;
    private readonly Dictionary<Component, (string File, int Line)> _places = [];
    private readonly SortedSet<(string File, int Line, string Message)> _problems = [];

    /// <param name="hasSound">Whether a sound of that name can be played.</param>
    public TemplateCheck(Scene scene, TemplateStore store, Func<string, bool> hasSound)
    {
        _scene = scene;
        _store = store;
        store.Placed = (component, file, line) => _places[component] = (file, line);
        store.NameExists = (kind, name) => kind switch
        {
            ContentKind.Picture => scene.Services.Pictures.Has(name),
            ContentKind.Text => scene.Services.Texts.Has(name),
            ContentKind.Curve => NamedCurves.Names.Contains(name),
            ContentKind.Sound => hasSound(name),
            _ => store.Has(name),
        };
    }

    /// <summary>All problems, each with its file and line.</summary>
    public IReadOnlyCollection<string> Run(IReadOnlyCollection<string> languages) => Run(_store.Paths, languages);

    /// <summary>Those of some templates only.</summary>
    public IReadOnlyCollection<string> Run(IEnumerable<string> paths, IReadOnlyCollection<string> languages)
    {
        Node screen = _scene.Create("Check");
        UiRoot root = screen.Add<UiRoot>();
        foreach (string path in paths)
        {
            Node made = _store.Create(path, root.Anchor(Pivot.Center), Add);
            _scene.Tick(TickPhase.Layout);
            foreach (Label label in Below<Label>(made))
            {
                CheckText(label, languages);
            }

            foreach (IChecked component in Below<IChecked>(made))
            {
                component.Check(problem => Report((Component)component, problem));
            }

            made.Destroy();
        }

        screen.Destroy();
        return [.. _problems.Select(problem => problem.Message)];
    }

    /// <summary>Only what a template says itself: a copy, such as a row of a list, says nothing new.</summary>
    private List<T> Below<T>(Node made)
        where T : class => made.AllBelow<T>().FindAll(component => _places.ContainsKey((component as Component)!));

    private void CheckText(Label label, IReadOnlyCollection<string> languages)
    {
        // What has no text yet was reported already.
        if (label.Key.Length == 0 || !_scene.Services.Texts.Has(label.Key))
        {
            return;
        }

        foreach (string language in languages)
        {
            if (!_scene.Services.Texts.Has(label.Key, language))
            {
                Report(label, $"'{label.Key}' is missing in {language}");
            }
            else if (label.FitIn(language) is { IsReadable: false } fit)
            {
                Report(label, fit.Cut ? $"'{label.Key}' is cut in {language}" : $"'{label.Key}' shrinks to {fit.Scale:P0} in {language}");
            }
        }
    }

    private void Report(Component component, string problem)
    {
        (string file, int line) = _places[component];
        Add(new TemplateException(file, line, problem));
    }

    private void Add(TemplateException problem) => _problems.Add((problem.File, problem.Line, problem.Message));
}
