using Engine.Motion;
using Engine.Scenes;

namespace Game.Social;

/// <summary>What takes the place of a row's buttons: a wheel, and then a tick.</summary>
internal sealed class RowOutcome(Node row)
{
    private readonly Node _wheel = row.Find("Busy")!;
    private readonly TweenScale _tick = row.Find<TweenScale>("State")!;
    private object? _unfinished;

    /// <param name="subject">The tick pops only for the one that was just seen without it, and not for each that scrolls by.</param>
    public void Show(object subject, RowState state)
    {
        _wheel.Active = state == RowState.Waiting;
        _tick.Node.Active = state == RowState.Done;
        if (state == RowState.Done && subject == _unfinished)
        {
            _tick.Restart();
        }

        _unfinished = state == RowState.Done ? null : subject;
    }
}
