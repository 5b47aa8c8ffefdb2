using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.Board;

namespace Game.Editor;

/// <summary>What the parts of the editor's window share: its controls by name, its pop-up boards, and the refusal of bad text.</summary>
internal sealed class EditorControls(Node window)
{
    private readonly Dictionary<Node, string> _names = [];
    private Node? _popUp;

    public Node this[string name] => window.Find(name) ?? throw new InvalidOperationException($"The editor has no {name}");

    /// <summary>Shows a picture as large as it fits into the sprite's square.</summary>
    public static void Dress(Node node, string picture, float size)
    {
        Sprite sprite = node.Get<Sprite>()!;
        sprite.Picture = picture;
        node.Active = picture.Length > 0;
        sprite.UseNativeSize();
        float scale = size / Math.Max(1, Math.Max(sprite.Width, sprite.Height));
        node.Scale = new Vector3(scale, scale, 1);
    }

    /// <summary>One object for each name: the pattern is the first, and the others follow it in lines of so many.</summary>
    public static List<Node> Repeat(Node pattern, IEnumerable<string> names, Vector2 step, int inALine = int.MaxValue, Vector2 nextLine = default)
    {
        List<Node> made = [];
        foreach ((int index, string name) in names.Index())
        {
            Node node = index == 0 ? pattern : pattern.Copy();
            node.Name = name;
            node.Position = pattern.Position + new Vector3((step * (index % inALine)) + (nextLine * (index / inALine)), 0);
            made.Add(node);
        }

        return made;
    }

    public static int CountOf(Node parent, string field) => StageFields.Count(parent.Find<TextInput>(field)!.Value, $"{parent.Name}/{field}");

    public static void SetCount(Node parent, string field, int count) => parent.Find<TextInput>(field)!.Value = StageFields.Join(count);

    /// <summary>Says what a tool is that shows only a picture.</summary>
    /// <param name="name">A word of the stage's file, or the key of a text.</param>
    public void Name(Node tool, string name) => _names[tool] = name;

    /// <summary>Empty for what says it itself.</summary>
    public string NameOf(Node? tool) => tool is null ? "" : _names.GetValueOrDefault(tool, "");

    public Toggle Toggle(string name) => this[name].Get<Toggle>()!;

    public TextInput Input(string name) => this[name].Get<TextInput>()!;

    public int Count(string field) => StageFields.Count(Input(field).Value, field);

    public void Click(string name, Action action) => this[name].Get<Button>()!.OnClick = () => Checked(action);

    public void Switch(string name, Action<bool> change) => Toggle(name).OnChange = toggle => change(toggle.Value);

    /// <summary>Runs what reads fields first and acts afterwards. A field that is of no use ends it, and is named in the mode line.</summary>
    public static void Checked(Action action)
    {
        try
        {
            action();
        }
        catch (FormatException fault)
        {
            if (fault.Message == StageFields.Stars)
            {
                Log.Error("过关分数配置错误！");
            }

            ModeLine.Say("EditBadField", fault.Message);
        }
    }

    public void OpenPopUp(string name)
    {
        ClosePopUp();
        _popUp = this[name];
        _popUp.Active = this["Dark"].Active = true;
    }

    /// <returns>False if there was none.</returns>
    public bool ClosePopUp()
    {
        bool closes = _popUp is { Active: true };
        _popUp?.Active = false;
        this["Dark"].Active = false;
        return closes;
    }
}
