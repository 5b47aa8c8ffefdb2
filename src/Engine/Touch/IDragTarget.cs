using System.Numerics;

namespace Engine.Touch;

/// <summary>
/// A component that a finger can drag by its own collider or by any below it. Once it is dragged, what
/// the finger had pressed is let go without a click. Places are world points under the finger.
/// </summary>
public interface IDragTarget
{
    /// <summary>False while it can't be moved: the finger then holds the next one above.</summary>
    bool CanDrag { get; }

    /// <summary>
    /// A finger came down on it. True when that alone had a meaning, like stopping what moved: nothing is
    /// pressed then.
    /// </summary>
    bool OnHold(Vector3 at);

    /// <summary>The finger moves on; at first by more than it takes to tap.</summary>
    void OnDrag(Vector3 at);

    /// <summary>The finger has left the screen, whether it dragged or not.</summary>
    void OnLetGo();

    /// <summary>The mouse wheel was turned above it, by so many notches; up is positive.</summary>
    void OnWheel(float notches)
    {
    }
}
