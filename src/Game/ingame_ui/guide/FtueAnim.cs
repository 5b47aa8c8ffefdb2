/*
 * Plays one of four looping motions on a node, picked by the step's pointToObjAnim; any other
 * number leaves the node as it is. The constructor notes the starting look and switches off the
 * tweens that are running, so that they can't compete for the same values. Update then drives the
 * cycle, and Stop puts scale, angles and alpha back before it wakes those tweens.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.IngameUi;

/// <summary>Makes a lifted object catch the eye, once a second. The object's own tweens rest meanwhile.</summary>
internal sealed class FtueAnim
{
    public const int Grows = 1, Moves = 2, Turns = 3, Fades = 4;

    private readonly Node _node;
    private readonly FtueItem _item;
    private readonly Tween[] _resting;
    private readonly Vector3 _originalScale;
    private readonly Vector3 _originalEulerAngles;
    private readonly float _originalAlpha;
    private int _ticks;

    public FtueAnim(Node node, FtueItem item)
    {
        _node = node;
        _item = item;
        _originalScale = node.Scale;
        _originalEulerAngles = node.Angles;
        _originalAlpha = node.Get<Widget>()?.Alpha ?? 1;
        _resting = [.. node.Components.OfType<Tween>().Where(static tween => tween.Enabled)];
        Array.ForEach(_resting, static tween => tween.Enabled = false);
    }

    /// <summary>Once a tick, after the object has been put in its place.</summary>
    public void Update()
    {
        _ticks++;
        // Swings from 0 to 1 and back in Ticks.PerSecond calls: 1 is reached halfway, 0 again at
        // the end.
        Apply((1 - MathF.Cos(MathF.Tau * _ticks / Ticks.PerSecond)) / 2);
    }

    public void Stop()
    {
        Apply(0);
        Array.ForEach(_resting, static tween => tween.Enabled = true);
    }

    private void Apply(float way)
    {
        Vector3 range = _item.animRange.ToVector3();
        switch (_item.pointToObjAnim)
        {
            case Grows:
                _node.Scale = _originalScale * Vector3.Lerp(Vector3.One, range, way);
                break;
            case Moves:
                // Adds to the place set this tick, not to a stored one; without that fresh start
                // the offsets would pile up.
                _node.Position += range with { Z = 0 } * way;
                break;
            case Turns:
                _node.Angles = _originalEulerAngles + (range * way);
                break;
            case Fades:
                _node.Get<Widget>()?.Alpha = float.Lerp(_originalAlpha, range.X, way);
                break;
        }
    }
}
