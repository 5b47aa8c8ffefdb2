using Engine.Scenes;

namespace Engine.Touch;

/// <summary>A component that wants to know when the collider on its object is touched.</summary>
public interface ITouchTarget
{
    /// <summary>
    /// A click only goes on, as in a speech: it takes every press, however hurried. All else only takes those that can
    /// be meant for it.
    /// </summary>
    bool LeadsOn => false;

    /// <summary>A click only leads out of a window, or takes away what lies over it. The back key does the same.</summary>
    bool Closes => false;

    /// <summary>What the screen is there for now: the Enter key presses it.</summary>
    bool Main => false;

    /// <summary>Whether all who would hear of a touch on a collider agree; false if nobody would.</summary>
    internal static bool All(BoxCollider? collider, Func<ITouchTarget, bool> kind)
    {
        bool any = false;
        foreach (Component component in collider?.Node.Components ?? [])
        {
            if (component is ITouchTarget target && component.Running)
            {
                if (!kind(target))
                {
                    return false;
                }

                any = true;
            }
        }

        return any;
    }

    /// <summary>A finger came down on the collider; or it has left the screen, or begun to drag something.</summary>
    void OnPress(bool pressed)
    {
    }

    /// <summary>The mouse came to rest on the collider without being pressed, or has gone on. A finger never does.</summary>
    void OnPoint(bool pointed)
    {
    }

    /// <summary>The finger that is down moved off the collider, or came back.</summary>
    void OnOver(bool over)
    {
    }

    /// <summary>The finger came down here and left the screen here, without dragging anything.</summary>
    void OnClick()
    {
    }
}
