/*
 * Builds a small scene of coloured boxes and panels and composes it with the renderer, so that
 * tests can read the resulting vertices. New nodes hang below Root, which the camera shows, unless
 * another parent is given. Each box gets its own shade of red, by which Order turns the vertices
 * back into names.
 */
using System.Numerics;
using Engine.Cameras;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Tests.Drawing;

/// <summary>A scene seen by one camera, and what would be handed to the graphics card.</summary>
internal sealed class Canvas
{
    private readonly TestScene _test = new();
    private readonly Renderer _renderer;
    private readonly List<string> _names = [];

    public Canvas()
    {
        Root = _test.Root.AddChild("Root");
        Camera = Root.AddChild("Camera").Add<Camera>();
        Camera.Shows = Root;
        _renderer = new Renderer(_test.Scene);
    }

    public Node Root { get; }

    public Camera Camera { get; }

    public void Tick() => _test.Tick();

    public ColorBox Box(string name, Node? parent = null, int depth = 0, float x = 0, float y = 0, float z = 0)
    {
        Node node = (parent ?? Root).AddChild(name);
        node.Position = new Vector3(x, y, z);
        var box = node.Add<ColorBox>();
        box.Depth = depth;
        _names.Add(name);
        // The shade is the count after adding, so the first box has 1 and Order finds its name at
        // index 0; a byte tells no more than 255 boxes apart.
        box.Color = new Rgba((byte)_names.Count, 0, 0);
        return box;
    }

    public Panel Panel(string name, Node? parent = null, int depth = 0)
    {
        var panel = (parent ?? Root).AddChild(name).Add<Panel>();
        panel.Depth = depth;
        return panel;
    }

    /// <summary>The boxes from back to front.</summary>
    public string Order() => string.Join(' ', Corners().Where((_, i) => i % 4 == 0).Select(corner => _names[corner.Color.R - 1]).Distinct());

    /// <summary>Four for each rectangle that is drawn, in the world.</summary>
    public Vertex[] Corners(float blend = 1)
    {
        _renderer.Compose(blend);
        return _renderer.Mesh.Vertices.ToArray();
    }

    public int Batches()
    {
        // Composes first, so that the count belongs to the present state of the scene.
        _renderer.Compose(1);
        return _renderer.Mesh.BatchCount;
    }
}
