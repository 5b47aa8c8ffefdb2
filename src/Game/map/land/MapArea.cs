using Engine.Scenes;

namespace Game.Map;

/// <summary>The top of an area's template. Its sky travels with the camera, and goes when the area goes.</summary>
public sealed class MapArea : Component
{
    private Node? _sky;

    public void HangSkyFrom(Node horizon)
    {
        _sky = Node.Find("Sky");
        _sky?.SetParent(horizon);
    }

    protected override void OnDestroy() => _sky?.Destroy();
}
