using System.Text.RegularExpressions;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Tests.AllWindows;

/// <summary>
/// What a window has made of its template: the texts and pictures that it has chosen, and what it has shown or hidden. Clocks
/// and films that run are left out, since they tell how long the windows before it have taken.
/// </summary>
internal sealed partial class WindowContent
{
    private readonly List<string> _lines = [];

    public static IReadOnlyList<string> Of(UIWindow window)
    {
        Node shelf = window.UIObject.Scene.Root.AddChild("Shelf");
        shelf.Active = false;
        Node? template = ResourceManager.Singleton.HasUI(window.prefabName) ? ResourceManager.Singleton.CreateUI(window.prefabName, shelf) : null;
        var content = new WindowContent();
        content.Compare(window.UIObject, template, "");
        shelf.Destroy();
        return content._lines;
    }

    private void Compare(Node shown, Node? template, string path)
    {
        if (!shown.Active)
        {
            if (template is { Active: true })
            {
                _lines.Add($"{path} is hidden");
            }

            return;
        }

        if (template is { Active: false })
        {
            _lines.Add($"{path} is shown");
        }

        if (shown.Get<FramedSprite>() is null && shown.Get<Sprite>() is { Picture: var picture } && picture != template?.Get<Sprite>()?.Picture)
        {
            _lines.Add($"{path} = {picture}");
        }

        if (shown.Get<Label>() is { Text: var text } && text != template?.Get<Label>()?.Text)
        {
            _lines.Add($"{path} \"{RunningClock().Replace(text.ReplaceLineEndings(" / "), "(clock)")}\"");
        }

        foreach (IGrouping<string, Node> alike in shown.Children.GroupBy(child => child.Name))
        {
            Node[] templates = [.. template?.Children.Where(child => child.Name == alike.Key) ?? []];
            Node? copied = template?.Children.FirstOrDefault(child => WithoutNumber(child.Name) == WithoutNumber(alike.Key));
            foreach ((int index, Node child) in alike.Index())
            {
                Compare(child, templates.ElementAtOrDefault(index) ?? copied, $"{path}/{child.Name}{(index > 0 ? $"#{index + 1}" : "")}".TrimStart('/'));
            }
        }
    }

    [GeneratedRegex(@"\d+:\d\d:\d\d")]
    private static partial Regex RunningClock();

    /// <summary>Rows and cells are copies of the template's first one.</summary>
    private static string WithoutNumber(string name) => name.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
}
