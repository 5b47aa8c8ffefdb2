using System.Numerics;

namespace Engine.Touch;

/// <summary>
/// A component that a finger can drag by its own collider or by any below it. Once it is dragged, what
/// the finger had pressed is let go without a click.
/// </summary>
public interface IDragTarget
{
    /// <summary>False while it can't be moved: the drag then goes to the next one above.</summary>
    bool CanDrag { get; }

    /// <summary>A finger came down on it, before anybody knows whether it will drag.</summary>
    void OnHold(bool held)
    {
    }

    /// <summary>Places are world points under the finger.</summary>
    void OnDragStart(Vector3 at);

    void OnDrag(Vector3 at);

    void OnDragEnd();
}
