using Foundation;

namespace Game.BoardView;

/// <summary>What a live board has yet to do, by the board's own time. All that is due runs in one tick.</summary>
public sealed class DelayedActions
{
    private readonly PriorityQueue<Action, (int Time, long Order)> _waiting = new();
    private long _added;

    public bool IsEmpty => _waiting.Count == 0;

    /// <param name="time">Of the board, in milliseconds.</param>
    public void Add(int time, Action action) => _waiting.Enqueue(action, (time, _added++));

    public void Clear() => _waiting.Clear();

    internal void Run(int now)
    {
        while (_waiting.TryPeek(out _, out (int Time, long Order) due) && due.Time <= now)
        {
            Guard.Run("a delayed action of the board", _waiting.Dequeue());
        }
    }
}
