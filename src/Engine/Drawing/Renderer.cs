using Engine.Cameras;
using Engine.Scenes;

namespace Engine.Drawing;

/// <summary>
/// Turns the scene, as it is somewhere between the last two ticks, into quads for the graphics card. It
/// only looks, so a run is the same however often it is drawn.
/// </summary>
public sealed class Renderer(Scene scene)
{
    private readonly CameraList _cameras = new(scene);
    private readonly List<DrawList> _lists = [];
    private readonly List<CameraPass> _passes = [];
    private long _frame;

    public Scene Scene => scene;

    internal QuadMesh Mesh { get; } = new();

    internal List<CameraPass> Passes => _passes;

    public void Compose(float blend)
    {
        if (_cameras.Refresh())
        {
            RebuildLists();
        }

        if (_frame++ == 0)
        {
            scene.Services.Pages.Learn(scene.Services.Pictures.All);
        }

        _passes.Clear();
        Mesh.Clear();
        for (int i = 0; i < _cameras.Count; i++)
        {
            _lists[i].Draw(Mesh, _passes, _frame, blend);
        }

        scene.Services.Pages.Hold(Mesh.Batches, scene.Services.Screen.PixelsPerUnit);
    }

    private void RebuildLists()
    {
        for (int i = 0; i < _cameras.Count; i++)
        {
            if (i == _lists.Count)
            {
                _lists.Add(new DrawList(_cameras));
            }

            _lists[i].Rebuild(_cameras[i]);
        }
    }
}
