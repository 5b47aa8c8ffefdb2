/*
 * Counts one goal of the head bar down to zero and drives its icon, number and tick. GoalBoard
 * calls Reset for every slot, also those without a goal, then Reveal with a delay that grows by
 * slot. Each landing goes through PlayCollectAnim, and the one that reaches zero starts the
 * finishing effect, whose callback shows the tick. Finish jumps to the met state without these
 * effects.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>One goal in the head bar. It counts what has landed on it, not what the board has taken.</summary>
public sealed class GoalCounter
{
    private const string LandingClip = "Knock";
    private const string MetSound = "ScoreGetStar";

    private readonly EffectScope _effects;
    private readonly NumberDrawer _number;
    private readonly ClipPlayer _clips;
    private readonly Node _tick;
    private int _left;

    internal GoalCounter(Node board, int slot, EffectScope effects)
    {
        _effects = effects;
        Node = board.Find($"Collect{slot}Num")!;
        Icon = board.Find($"Collect{slot}")!;
        _tick = board.Find($"Collect{slot}State")!;
        _number = Node.GetBelow<NumberDrawer>()!;
        _clips = Icon.Get<ClipPlayer>()!;
    }

    public Node Node { get; }

    public Node Icon { get; }

    public bool HasGoal { get; private set; }

    /// <summary>The number as it can be read on it.</summary>
    public string Text => _number.Node.Get<Label>()!.Text;

    /// <summary>It stays out of sight until <see cref="Reveal"/>.</summary>
    internal void Reset(Goal goal)
    {
        HasGoal = goal.Count > 0;
        // A negative count becomes zero, since PlayCollectAnim stops only at exactly zero.
        _left = Math.Max(0, goal.Count);
        _clips.Stop();
        Icon.Scale = Vector3.One;
        Icon.Get<Sprite>()!.Picture = goal.Picture;
        Node.Active = _tick.Active = false;
        RefreshTarget();
    }

    internal void Reveal(float delay)
    {
        if (HasGoal)
        {
            _effects.AddTweenerAnim("ShowCollectTarget", Node, delay);
        }
    }

    internal void Finish()
    {
        _left = 0;
        RefreshTarget();
        _clips.Stop();
        Icon.Scale = Vector3.One;
        // Slots without a goal stay hidden, though GoalBoard finishes all of them.
        Node.Active = _tick.Active = HasGoal;
    }

    /// <summary>Something has landed on it.</summary>
    internal void PlayCollectAnim()
    {
        // Landings beyond the goal end here, so the count can't fall below zero and the finishing
        // effect isn't started again. From 2, the first landing leaves 1 and plays the knock, the
        // second leaves 0 and finishes, a third does nothing.
        if (_left == 0)
        {
            return;
        }

        _left--;
        RefreshTarget();
        if (_left > 0)
        {
            _clips.PlayAnew(LandingClip);
            return;
        }

        _clips.Stop();
        // Stopping the clip midway need not restore the scale, so it is set back before the effect
        // starts on the same icon.
        Icon.Scale = Vector3.One;
        _effects.AddTweenerAnim(new AnimParameter { effectName = "CollectFinishedTarget", audio = MetSound, callback = TickOff }, Icon);
    }

    private void TickOff() => _effects.AddTweenerAnim("CollectFinished", _tick);

    private void RefreshTarget()
    {
        _number.SetNumberRapid(_left);
        _number.Node.Active = _left > 0;
    }
}
