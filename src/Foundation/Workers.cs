namespace Foundation;

/// <summary>
/// Jobs beside the main thread. What they bring back runs on the main thread, inside <see cref="Update"/>.
/// With <paramref name="inPlace"/> a job and its end run at once inside the call, which makes a run repeatable.
/// </summary>
public sealed class Workers(bool inPlace)
{
    private readonly Lock _lock = new();
    private readonly List<Action> _finished = [];

    public void RunAsync(Action? job, Action? finished)
    {
        if (inPlace)
        {
            Guard.Run("worker", job);
            Guard.Run("worker end", finished);
            return;
        }

        var thread = new Thread(() =>
        {
            Guard.Run("worker", job);
            Add(finished);
        })
        {
            IsBackground = true,
            Name = "worker",
        };
        thread.Start();
    }

    /// <summary>A job that only spares the main thread some time later. In place it would spare none, and is left out.</summary>
    public void RunAhead(Action job)
    {
        if (!inPlace)
        {
            RunAsync(job, finished: null);
        }
    }

    /// <summary>Runs the action at the end of the next tick's work. May be called from any thread.</summary>
    public void RunInMainThread(Action action)
    {
        if (inPlace)
        {
            Guard.Run("main thread call", action);
            return;
        }

        Add(action);
    }

    /// <summary>Runs what has come back since the last call, the latest first.</summary>
    public void Update()
    {
        Action[] due;
        lock (_lock)
        {
            if (_finished.Count == 0)
            {
                return;
            }

            due = [.. _finished];
            _finished.Clear();
        }

        for (int i = due.Length - 1; i >= 0; i--)
        {
            Guard.Run("worker end", due[i]);
        }
    }

    private void Add(Action? finished)
    {
        if (finished is null)
        {
            return;
        }

        lock (_lock)
        {
            _finished.Add(finished);
        }
    }
}
