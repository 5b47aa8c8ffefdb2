using Engine.Drawing;
using Engine.Scenes;

namespace Game.Map;

/// <summary>The top of an area's template. Its sky travels with the camera, and goes when the area goes.</summary>
public sealed class MapArea : Component
{
    private Node? _sky;

    /// <summary>The colour of all shadows here: a deep tone of the ground's own, as grey would look like dirt on it.</summary>
    public Rgba Shade { get; set; } = new(20, 6, 44, 110);

    public void HangSkyFrom(Node horizon)
    {
        _sky = Node.Find("Sky");
        _sky?.SetParent(horizon);
    }

    protected override void OnDestroy() => _sky?.Destroy();
}
