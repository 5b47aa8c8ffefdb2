using Foundation;

namespace Game.Config;

/// <summary>
/// Commits what the ticks changed, on a thread of its own, whole ticks at a time and in their order.
/// What can't be written now (a full disk) is kept and tried again.
/// </summary>
internal sealed class SaveWriter : IDisposable
{
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LongestWait = TimeSpan.FromMilliseconds(100);

    private readonly object _gate = new();
    private readonly SaveDatabase _database;
    private readonly Thread _thread;
    private Dictionary<string, object?> _waiting = [];
    private Dictionary<string, object?> _writing = [];
    private bool _closing;
    private volatile bool _failing;

    public SaveWriter(SaveDatabase database)
    {
        _database = database;
        _thread = new Thread(Run) { IsBackground = true, Name = "save" };
        _thread.Start();
    }

    /// <summary>The last attempt to write went wrong.</summary>
    public bool Failing => _failing;

    /// <summary>
    /// Takes over the changes of a tick. Returns at once unless the tick before hasn't been written yet:
    /// then it waits a little, so that a killed game is never more than one tick ahead of its save.
    /// </summary>
    public void Add(Dictionary<string, object?> changes)
    {
        lock (_gate)
        {
            long deadline = Environment.TickCount64 + (long)LongestWait.TotalMilliseconds;
            while (_waiting.Count + _writing.Count > 0 && !_failing && Environment.TickCount64 < deadline)
            {
                Monitor.Wait(_gate, LongestWait);
            }

            foreach ((string key, object? value) in changes)
            {
                _waiting[key] = value;
            }

            Monitor.PulseAll(_gate);
        }
    }

    /// <summary>Writes what is left and ends.</summary>
    public void Dispose()
    {
        lock (_gate)
        {
            _closing = true;
            Monitor.PulseAll(_gate);
        }

        _thread.Join();
        _database.Dispose();
    }

    private void Run()
    {
        bool flushed = true;
        while (true)
        {
            lock (_gate)
            {
                while (_waiting.Count == 0 && !_closing)
                {
                    if (!Monitor.Wait(_gate, flushed ? Timeout.InfiniteTimeSpan : Rest))
                    {
                        break;
                    }
                }

                if (_waiting.Count == 0 && _closing)
                {
                    return;
                }

                (_writing, _waiting) = (_waiting, _writing);
            }

            if (_writing.Count == 0)
            {
                Guard.Run("flushing the save", _database.Flush);
                flushed = true;
                continue;
            }

            flushed = false;
            if (!Commit() && !WaitToTryAgain())
            {
                return;
            }
        }
    }

    private bool Commit()
    {
        bool written = TryWrite();
        lock (_gate)
        {
            _failing = !written;
            if (!written)
            {
                foreach ((string key, object? value) in _writing)
                {
                    _waiting.TryAdd(key, value);
                }
            }

            _writing.Clear();
            Monitor.PulseAll(_gate);
        }

        return written;
    }

    private bool TryWrite()
    {
        try
        {
            _database.Write(_writing);
            return true;
        }
        catch (Exception exception)
        {
            if (!_failing)
            {
                Log.Error("Writing the save failed, trying again", exception);
            }

            return false;
        }
    }

    /// <summary>False when the game has ended and there is nothing more to try.</summary>
    private bool WaitToTryAgain()
    {
        lock (_gate)
        {
            if (_closing)
            {
                return false;
            }

            Monitor.Wait(_gate, Rest);
            return true;
        }
    }
}
