using System.Numerics;
using Engine.Scenes;
using Foundation;

namespace Engine.Touch;

/// <summary>The Enter key is a finger on the main thing that is in reach: a button, or a page that any press turns.</summary>
internal sealed class EnterKey(TouchMap map, Clock clock)
{
    private readonly PressRow _row = new(clock);
    private Finger? _finger;
    private bool _isDown;

    /// <param name="writes">It belongs to a field that is written in.</param>
    public void Down(bool writes)
    {
        // While it is held, it repeats.
        if (!_isDown && !writes && FindMain() is { } point && map.Find(point) is { } hit && _row.Press(Vector2.Zero, hit.Collider))
        {
            _finger = new Finger(0, point);
            _finger.Press(hit, swipes: false);
        }

        _isDown = true;
    }

    public void Up()
    {
        _isDown = false;
        _row.Release(Vector2.Zero);
        if (_finger is { } finger)
        {
            _finger = null;
            map.Refresh();
            finger.Release(map.Find(finger.At));
        }
    }

    /// <summary>Where to press the largest one. Of several alike, as in the rows of a list, none is meant.</summary>
    private Vector2? FindMain()
    {
        map.Refresh();
        (Reach Reach, float Size)[] found =
        [
            .. map.Targets
                .Where(node => ITouchTarget.All(node.Get<BoxCollider>(), static target => target.Main))
                .Select(node => (Reach: map.ReachOf(node), Size: SizeOf(node)))
                .Where(thing => thing.Reach.Possible)
                .OrderByDescending(thing => thing.Size),
        ];
        return found is [var main, .. var others] && !(others is [var next, ..] && next.Size >= main.Size) ? main.Reach.Point : null;
    }

    private static float SizeOf(Node node)
    {
        Vector2 size = node.Get<BoxCollider>()!.Size;
        return size.X * size.Y;
    }
}
