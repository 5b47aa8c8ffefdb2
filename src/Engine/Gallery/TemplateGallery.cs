using Engine.Cameras;
using Engine.Device;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Foundation;

namespace Engine.Gallery;

/// <summary>
/// Shows one template after the other, in any language and window size, and shows it anew when a file is
/// saved. Everything that can be seen in the game can be looked at here alone.
/// </summary>
public sealed class TemplateGallery
{
    private const string FirstPage = "Gallery/Title";

    private static readonly (int Width, int Height)[] Sizes = [(640, 1136), (540, 1170), (768, 1024), (1280, 800)];

    private readonly Scene _scene;
    private readonly IWindow _window;
    private readonly IReadOnlyList<string> _languages;
    private readonly TemplateStore _templates;
    private readonly SavedFiles _templateFiles;
    private readonly SavedFiles _textFiles;
    private readonly Node _stage;
    private readonly Node _bar;
    private readonly Label _name;
    private readonly Label _problems;
    private string _page = "";
    private int _size;

    /// <param name="content">The folder that holds the templates and the texts.</param>
    public TemplateGallery(Scene scene, IWindow window, string content, ComponentTypes types, IReadOnlyList<string> languages)
    {
        _scene = scene;
        _window = window;
        _languages = languages;
        _templates = new TemplateStore(Path.Combine(content, "Templates"), types);
        _templateFiles = new SavedFiles(Path.Combine(content, "Templates"));
        _textFiles = new SavedFiles(Path.Combine(content, "Texts"));

        UiRoot root = AddRoot("Gallery", order: 0);
        _stage = root.Anchor(Pivot.Center).AddChild("Stage");
        _bar = _templates.Create("Parts/GalleryBar", AddRoot("GalleryBar", order: 100).Anchor(Pivot.Center));
        _name = _bar.Find<Label>("Name")!;
        _problems = _bar.Find<Label>("Problems")!;
        Bind("Back", () => Turn(-1));
        Bind("Next", () => Turn(1));
        Bind("Language", NextLanguage);
        Bind("Size", NextSize);
        Say("Language", scene.Services.Texts.Language);
        scene.Services.Screen.Resized += Fit;
    }

    /// <summary>Off for a picture that shows the template alone.</summary>
    public bool ShowBar
    {
        set => _bar.Active = value;
    }

    /// <summary>Opens a template by its path or by its name alone; pages of the gallery come first.</summary>
    public void Open(string page)
    {
        _page = page.Length == 0 ? FirstPage : page.Contains('/') ? page : PathOf(page);
        _problems.Text = "";
        _stage.DestroyChildren();
        _templates.Create(_page, _stage, Report);
        _name.Text = _page;
        Fit();
    }

    /// <summary>Once a tick: looks whether somebody has saved a file.</summary>
    public void Update()
    {
        bool newTexts = _textFiles.HaveChanged(_scene.Clock);
        if (newTexts)
        {
            _scene.Services.Texts.Reload(_textFiles.Folder);
        }

        if (_templateFiles.HaveChanged(_scene.Clock) || newTexts)
        {
            _templates.Reload();
            Open(_page);
        }
    }

    private void Report(TemplateException problem)
    {
        _problems.Text += problem.Message + "\n";
        Log.Error("template", ("problem", problem.Message));
    }

    private string PathOf(string name)
    {
        string page = $"Gallery/{name}";
        return _templates.Has(page) ? page : _templates.Paths.FirstOrDefault(path => path.EndsWith($"/{name}", StringComparison.Ordinal)) ?? page;
    }

    private UiRoot AddRoot(string name, int order)
    {
        Node node = _scene.Create(name);
        node.Add<Camera>().Order = order;
        return node.Add<UiRoot>();
    }

    private void Bind(string button, Action action) => _bar.Find<Button>(button)!.OnClick = action;

    private void Say(string button, string text) => _bar.Find(button)!.GetBelow<Label>()!.Text = text;

    /// <summary>Low windows make what stands in them smaller, as the game does.</summary>
    private void Fit() => _stage.Scale = new System.Numerics.Vector3(Math.Min(1, _scene.Services.Screen.Height / DesignScreen.DrawnHeight));

    /// <summary>Leads through the folder of the page that is open.</summary>
    private void Turn(int by)
    {
        string folder = _page[..(_page.LastIndexOf('/') + 1)];
        List<string> pages = [.. _templates.Paths.Where(path => path.StartsWith(folder, StringComparison.Ordinal))];
        if (pages.Count > 0)
        {
            Open(pages[(pages.IndexOf(_page) + by + pages.Count) % pages.Count]);
        }
    }

    private void NextLanguage()
    {
        Texts texts = _scene.Services.Texts;
        int next = (_languages.ToList().IndexOf(texts.Language) + 1) % _languages.Count;
        texts.Language = _languages[next];
        Say("Language", texts.Language);
    }

    private void NextSize()
    {
        _size = (_size + 1) % Sizes.Length;
        (int width, int height) = Sizes[_size];
        _window.Resize(width, height);
        Say("Size", $"{width}×{height}");
    }
}
