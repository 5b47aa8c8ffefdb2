using System.Numerics;
using Engine.Scenes;
using Engine.Touch;

namespace Engine.Tests.Touch;

/// <summary>Writes down how fingers drag it.</summary>
internal sealed class DragProbe : Component, IDragTarget
{
    [NotCopied]
    private readonly List<string> _calls = [];

    public bool CanDrag { get; set; } = true;

    /// <summary>A finger that comes down does nothing but stop it.</summary>
    public bool Moves { get; set; }

    public string Calls => string.Join(" ", _calls);

    bool IDragTarget.OnHold(Vector3 at)
    {
        _calls.Add("hold");
        return Moves;
    }

    void IDragTarget.OnDrag(Vector3 at) => _calls.Add($"drag:{at.X:0},{at.Y:0}");

    void IDragTarget.OnLetGo() => _calls.Add("let-go");
}
