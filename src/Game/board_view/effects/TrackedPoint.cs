using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>Says where a <see cref="FlyPoint"/> is by now, seen from a layer. One whose object is gone stays where it was.</summary>
internal sealed class TrackedPoint
{
    private readonly FlyPoint _point;
    private readonly Node _layer;
    private readonly bool _follows;
    private readonly Camera? _seenBy;
    private readonly Camera? _layerSeenBy;
    private Vector3 _place;
    private Vector2 _screen;

    private TrackedPoint(FlyPoint point, Node layer, bool follows)
    {
        _point = point;
        _layer = layer;
        _follows = follows;
        _place = point.Offset;
        if (point.Anchor is not null)
        {
            _seenBy = Camera.Showing(point.Anchor);
            _layerSeenBy = Camera.Showing(layer);
            Locate(point.Anchor);
        }
    }

    public Vector3 Place
    {
        get
        {
            if (_point.Anchor.Exists() && (_follows || _screen != _layer.Scene.Services.Screen.Size))
            {
                Locate(_point.Anchor);
            }

            return _place;
        }
    }

    /// <summary>Goes wherever its object goes.</summary>
    public static TrackedPoint Following(FlyPoint point, Node layer) => new(point, layer, follows: true);

    /// <summary>Stays where its object is now, which may be used for something else meanwhile. Only a resize moves it.</summary>
    public static TrackedPoint LeftBehind(FlyPoint point, Node layer) => new(
        point.Anchor is { Parent: { } parent } anchor ? new FlyPoint(parent, InParent(anchor, point.Offset)) : point, layer, follows: false);

    private static Vector3 InParent(Node node, Vector3 offset) => node.Position + Vector3.Transform(offset * node.Scale, node.Rotation);

    private void Locate(Node anchor)
    {
        Vector3 world = anchor.ToWorld(_point.Offset);
        if (_seenBy != _layerSeenBy && _seenBy.Exists() && _layerSeenBy.Exists())
        {
            world = _layerSeenBy.FromScreen(_seenBy.ToScreen(world));
        }

        _place = _layer.ToLocal(world) with { Z = 0 };
        _screen = _layer.Scene.Services.Screen.Size;
    }
}
