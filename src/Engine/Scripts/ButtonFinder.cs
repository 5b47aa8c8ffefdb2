using Engine.Scenes;
using Engine.Touch;

namespace Engine.Scripts;

/// <summary>Finds what a script wants to press: "Close", "UISetting/Close", or "Close#2" for the second one.</summary>
internal sealed class ButtonFinder
{
    private readonly Scene _scene;
    private readonly string _wanted;
    private readonly string[] _path;
    private readonly int _number = 1;

    public ButtonFinder(Scene scene, string wanted)
    {
        _scene = scene;
        _wanted = wanted;
        int mark = wanted.LastIndexOf('#');
        if (mark > 0)
        {
            _number = int.TryParse(wanted[(mark + 1)..], out int number) && number > 0
                ? number
                : throw new ScriptException($"'{wanted}' has no number behind '#'");
            wanted = wanted[..mark];
        }

        _path = wanted.Split('/');
    }

    /// <summary>Visible buttons come first; a hidden one is found only so that its absence can be explained.</summary>
    public Reach Reach()
    {
        var found = new List<Node>();
        Collect(_scene.Root, found);
        List<Node> visible = found.FindAll(node => node.ActiveInTree);
        if (visible.Count >= _number)
        {
            return _scene.Touches.ReachOf(visible[_number - 1]);
        }

        string problem = found.Count == 0 ? $"there is no button '{_wanted}'"
            : visible.Count == 0 ? $"'{_wanted}' is hidden"
            : $"only {visible.Count} of that name are visible";
        return new Reach(false, default, problem);
    }

    private void Collect(Node node, List<Node> found)
    {
        if (node.Name == _path[^1] && node.Get<ITouchTarget>() is not null && LiesBelowPath(node))
        {
            found.Add(node);
        }

        foreach (Node child in node.Children)
        {
            Collect(child, found);
        }
    }

    /// <summary>The names of the path stand among the parents in that order, with others between them.</summary>
    private bool LiesBelowPath(Node node)
    {
        int left = _path.Length - 1;
        for (Node? above = node.Parent; above is not null && left > 0; above = above.Parent)
        {
            if (above.Name == _path[left - 1])
            {
                left--;
            }
        }

        return left == 0;
    }
}
