using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;

namespace Game.Map;

/// <summary>Something on the map that can be tapped, while the map takes a finger. It ducks under it.</summary>
public sealed class MapSpot : Component, ITouchTarget
{
    private const float DuckSeconds = 0.07f;

    private static readonly Vector3 Ducked = new(0.94f, 0.88f, 1);

    /// <summary>What is seen to give way; it has no scale of its own.</summary>
    public Node? Ducks { get; set; }

    [field: NotCopied]
    public Action? Tapped { get; set; }

    private static bool Answers => MapController.Instance is { TakesInput: true };

    public void OnPress(bool pressed)
    {
        if (Ducks is not null)
        {
            TweenScale.Begin(Ducks, DuckSeconds, pressed && Answers ? Ducked : Vector3.One);
        }
    }

    public void OnClick()
    {
        if (!Answers)
        {
            return;
        }

        if (Tapped is { } tapped)
        {
            tapped();
        }
        else
        {
            MapController.Instance.TapOnMap(Node.Name, Node);
        }
    }
}
