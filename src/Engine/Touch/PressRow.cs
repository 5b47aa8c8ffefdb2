using System.Numerics;
using Engine.Motion;
using Foundation;

namespace Engine.Touch;

/// <summary>
/// Presses that follow each other at one spot. They belong to what the first one hit: a hurried finger can't know yet
/// what has come up under it since, and must not buy or start that.
/// </summary>
internal sealed class PressRow(Clock clock)
{
    /// <summary>As far from the first press as an unsteady hand comes.</summary>
    private const float Spot = 40;

    private static readonly int Pause = Ticks.FromSeconds(0.5);
    private static readonly Vector2 Nowhere = new(float.NaN);

    private Vector2 _spot;
    private Thing _owner;
    private bool _closing;
    private long _taken;
    private long _end;

    /// <summary>Whether a press would reach what lies there, or is lost on it.</summary>
    public bool Admits(Vector2 at, BoxCollider? hit) => !Entrance.IsUnderWay(hit?.Node)
        && (!Reaches(at) || Thing.Of(hit) == _owner || ITouchTarget.All(hit, static target => target.LeadsOn) || ClosesTheNext(hit));

    /// <returns>False if the press means nothing.</returns>
    public bool Press(Vector2 at, BoxCollider? hit)
    {
        bool admits = Admits(at, hit);
        if (!Reaches(at))
        {
            // What comes too soon for a thing on its way in begins no row, or an eager finger would never get there.
            _spot = admits ? at : Nowhere;
        }

        if (admits)
        {
            _owner = Thing.Of(hit);
            _closing = ITouchTarget.All(hit, static target => target.Closes);
            _taken = clock.Tick;
        }

        _end = long.MaxValue;
        return admits;
    }

    /// <summary>The pause counts from here. A finger that has gone elsewhere ends the row.</summary>
    public void Release(Vector2 at) => _end = IsOnSpot(at) ? clock.Tick + Pause : 0;

    /// <summary>Who closes one window after another needn't pause; but a double click closes one.</summary>
    private bool ClosesTheNext(BoxCollider? hit) => _closing && clock.Tick >= _taken + Pause && ITouchTarget.All(hit, static target => target.Closes);

    private bool Reaches(Vector2 at) => clock.Tick < _end && IsOnSpot(at);

    private bool IsOnSpot(Vector2 at) => Vector2.Distance(at, _spot) <= Spot;

    /// <summary>
    /// What a finger takes for one thing: not what was hidden and shown again, and not the next row of a list that has
    /// moved up. The board has no collider, and is one thing too.
    /// </summary>
    private readonly record struct Thing(BoxCollider? Collider, int Showing, object? Subject)
    {
        public static Thing Of(BoxCollider? hit) => hit is null ? default : new Thing(hit, hit.Showing, hit.Node.GetAbove<TouchSubject>()?.Value);
    }
}
