using System.Collections;

namespace Foundation;

/// <summary>
/// Work that is spread over ticks. The first part runs inside <see cref="Start"/>; what a routine yields
/// says when it goes on: nothing for the next tick, <see cref="WaitForEndOfFrame"/>, a condition, a task,
/// or another routine that must end first. A failure ends the routine.
/// </summary>
public sealed class Routines
{
    private readonly List<Running> _running = [];

    public IEnumerator Start(IEnumerator routine)
    {
        var running = new Running(routine);
        if (running.Resume(atEndOfFrame: false))
        {
            _running.Add(running);
        }

        return routine;
    }

    public void Stop(IEnumerator routine)
    {
        foreach (Running running in _running)
        {
            if (running.Root == routine)
            {
                running.Stopped = true;
            }
        }
    }

    /// <summary>Once a tick, for those that wait for the next or for a condition.</summary>
    public void Resume() => Resume(atEndOfFrame: false);

    public void ResumeAtEndOfFrame() => Resume(atEndOfFrame: true);

    private void Resume(bool atEndOfFrame)
    {
        int count = _running.Count;
        for (int i = 0; i < count; i++)
        {
            Running running = _running[i];
            if (!running.Stopped && !running.Resume(atEndOfFrame))
            {
                running.Stopped = true;
            }
        }

        _running.RemoveAll(static running => running.Stopped);
    }

    private sealed class Running(IEnumerator root)
    {
        private readonly Stack<IEnumerator> _stack = new([root]);

        public IEnumerator Root => root;

        public bool Stopped { get; set; }

        /// <summary>False when the routine has ended.</summary>
        public bool Resume(bool atEndOfFrame)
        {
            try
            {
                return !IsDue(atEndOfFrame) || Step();
            }
            catch (Exception exception)
            {
                Log.Error("routine failed", exception);
                return false;
            }
        }

        private bool IsDue(bool atEndOfFrame) => _stack.Peek().Current switch
        {
            WaitForEndOfFrame => atEndOfFrame,
            Func<bool> condition => !atEndOfFrame && condition(),
            Task task => !atEndOfFrame && task.IsCompleted,
            _ => !atEndOfFrame,
        };

        private bool Step()
        {
            while (_stack.Count > 0)
            {
                if (!_stack.Peek().MoveNext())
                {
                    _stack.Pop();
                }
                else if (_stack.Peek().Current is IEnumerator inner)
                {
                    _stack.Push(inner);
                }
                else
                {
                    return true;
                }
            }

            return false;
        }
    }
}
