using Engine.Scenes;

namespace Engine.Cameras;

/// <summary>
/// The cameras that are on, from back to front. What one of them shows, no other shows as well: a map in
/// the middle of an interface is seen by the map's camera alone.
/// </summary>
internal sealed class CameraList(Scene scene)
{
    private readonly List<Camera> _cameras = [];
    private readonly HashSet<Node> _tops = [];
    private int _treeVersion = -1;

    public int Count => _cameras.Count;

    public Camera this[int index] => _cameras[index];

    /// <summary>Tells whether anything may have changed in the tree since the last call.</summary>
    public bool Refresh()
    {
        if (_treeVersion == scene.TreeVersion)
        {
            return false;
        }

        _treeVersion = scene.TreeVersion;
        _cameras.Clear();
        _tops.Clear();
        Collect(scene.Root);
        return true;
    }

    /// <summary>A camera's part of the tree begins here.</summary>
    public bool IsTop(Node node) => _tops.Contains(node);

    private void Collect(Node node)
    {
        if (!node.ActiveInTree)
        {
            return;
        }

        if (node.Get<Camera>() is { Running: true } camera)
        {
            int place = _cameras.Count;
            while (place > 0 && _cameras[place - 1].Order > camera.Order)
            {
                place--;
            }

            _cameras.Insert(place, camera);
            _tops.Add(camera.Top);
        }

        IReadOnlyList<Node> children = node.Children;
        for (int i = 0; i < children.Count; i++)
        {
            Collect(children[i]);
        }
    }
}
