using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>The goals in the head bar: placed as the edition wants them, and as large as their field allows.</summary>
public sealed class GoalBoard
{
    private const float LargestZoom = 1.75f;
    private const float RevealStep = 0.08f;

    /// <summary>What a goal needs around its place, with its number and a margin.</summary>
    private static readonly Vector2 GoalSize = new(82, 72);

    private readonly HeadLayout _layout;
    private readonly Node _board;
    private readonly Sprite _field;
    private readonly GoalCounter[] _counters;
    private bool _isRevealed;

    public GoalBoard(Node head, HeadLayout layout, EffectScope effects)
    {
        _layout = layout;
        _board = head.Find("CollectBoard")!;
        _field = head.Find<Sprite>("Bottle")!;
        _counters = [.. Enumerable.Range(0, StageData.GoalSlots).Select(slot => new GoalCounter(_board, slot, effects))];
    }

    public IReadOnlyList<GoalCounter> Counters => _counters;

    public void Reset(IReadOnlyList<Goal> goals)
    {
        int count = goals.Count(goal => goal.Count > 0);
        if (count > 0)
        {
            Lay(count);
            Frame(_counters[..count]);
        }

        for (int slot = 0; slot < _counters.Length; slot++)
        {
            _counters[slot].Reset(slot < goals.Count ? goals[slot] : new Goal("", 0));
        }

        _isRevealed = false;
    }

    /// <summary>Lets the goals come in one after the other, once in a try.</summary>
    public void Reveal()
    {
        for (int slot = 0; slot < _counters.Length && !_isRevealed; slot++)
        {
            _counters[slot].Reveal(slot * RevealStep);
        }

        _isRevealed = true;
    }

    public void Collect(int slot) => _counters[slot].PlayCollectAnim();

    /// <summary>The game is won: all of them are met, and ticked off.</summary>
    public void Finish() => Array.ForEach(_counters, static counter => counter.Finish());

    private void Lay(int count)
    {
        _board.Position = new Vector3(_layout.BoardShift[count - 1], 0, 0);
        if (_layout.GoalPlaces is not { } places)
        {
            _board.Get<UIGroupTransform>()!.SetGroup(_counters.Length - count);
            return;
        }

        for (int slot = 0; slot < count; slot++)
        {
            _counters[slot].Node.Position = new Vector3(places[count - 1][slot], 0);
            _counters[slot].Node.Scale = new Vector3(_layout.GoalScale, _layout.GoalScale, 1);
        }
    }

    /// <summary>Moves and scales the board's parent, so that the goals fill the middle of the field.</summary>
    private void Frame(GoalCounter[] shown)
    {
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (GoalCounter counter in shown)
        {
            Vector3 place = _board.Position + counter.Node.Position;
            min = Vector3.Min(min, place);
            max = Vector3.Max(max, place);
        }

        Vector2 needed = (max - min).AsVector2() + (GoalSize * _layout.GoalScale);
        float zoom = Math.Min(LargestZoom / _layout.GoalScale, Math.Min(_field.Width / needed.X, _field.Height / needed.Y));
        _board.Parent!.Scale = new Vector3(zoom, zoom, 1);
        _board.Parent.Position = -zoom * (min + max) / 2;
    }
}
