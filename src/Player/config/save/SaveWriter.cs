using Foundation;

namespace Game.Config;

/// <summary>
/// Commits what the ticks changed, on a thread of its own, whole ticks at a time and in their order.
/// What can't be written now (a full disk) is kept and tried again, and a file that has gone is made anew.
/// </summary>
internal sealed class SaveWriter : IDisposable
{
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LongestWait = TimeSpan.FromMilliseconds(100);

    private readonly object _gate = new();
    private readonly string _path;
    private readonly Dictionary<string, object?> _saved;
    private readonly SaveCopy _copy;
    private readonly Thread _thread;
    private readonly bool _patient;
    private SaveDatabase? _database;
    private Dictionary<string, object?> _waiting = [];
    private Dictionary<string, object?> _writing = [];
    private bool _closing;
    private bool _hurry;

    /// <summary>That can take long, and what comes meanwhile is written after it.</summary>
    private bool _flushing;

    /// <summary>The last tick that was taken over, and the last that was committed.</summary>
    private long _taken, _written;

    /// <summary>The last tick that is safely on the disk. Of what an earlier run has left nobody knows.</summary>
    private long _flushed = -1;

    private volatile bool _failing;
    private volatile bool _troubled;

    /// <param name="saved">What the database holds.</param>
    /// <param name="patient">Waits for the disk however slow it is. Otherwise a slow disk may not hold up the game.</param>
    public SaveWriter(string path, SaveDatabase database, Dictionary<string, object?> saved, bool patient)
    {
        _path = path;
        _database = database;
        _saved = saved;
        _patient = patient;
        _copy = new SaveCopy(path);
        _thread = new Thread(Run) { IsBackground = true, Name = "save" };
        _thread.Start();
    }

    /// <summary>The last attempt to write went wrong.</summary>
    public bool Failing => _failing;

    /// <summary>True once for each time that writing began to fail, or that the file had gone.</summary>
    public bool TakeTrouble()
    {
        bool troubled = _troubled;
        _troubled = false;
        return troubled;
    }

    /// <summary>
    /// Takes over the changes of a tick. Returns at once unless the tick before hasn't been written yet:
    /// then it waits a little, so that a killed game is at most one tick ahead of its save while the disk keeps up. Only a
    /// patient writer waits for a flush.
    /// </summary>
    public void Add(Dictionary<string, object?> changes, long tick)
    {
        lock (_gate)
        {
            long deadline = _patient ? long.MaxValue : Environment.TickCount64 + (long)LongestWait.TotalMilliseconds;
            while (_waiting.Count + _writing.Count > 0 && !_failing && (_patient || !_flushing) && Environment.TickCount64 < deadline)
            {
                Monitor.Wait(_gate, LongestWait);
            }

            foreach ((string key, object? value) in changes)
            {
                _waiting[key] = value;
            }

            _taken = tick;
            Monitor.PulseAll(_gate);
        }
    }

    /// <summary>
    /// Whether a tick is safely on the disk; null as long as it is on its way. Then the disk is asked to hurry, and only a
    /// patient writer waits for it.
    /// </summary>
    public bool? HasFlushed(long tick)
    {
        lock (_gate)
        {
            while (_flushed < Math.Min(tick, _taken))
            {
                _hurry = true;
                Monitor.PulseAll(_gate);
                if (_failing)
                {
                    return false;
                }

                if (!_patient)
                {
                    return null;
                }

                Monitor.Wait(_gate, LongestWait);
            }

            return true;
        }
    }

    /// <summary>The same for the copy, which is renewed if it doesn't have the tick yet.</summary>
    public bool? HasCopied(long tick)
    {
        if (HasFlushed(tick) is not true and var isFlushed)
        {
            return isFlushed;
        }

        lock (_gate)
        {
            long last = Math.Min(tick, _taken);
            while (_copy.Has(last) is null)
            {
                _copy.Renew(_saved, _written);
                if (!_patient)
                {
                    return null;
                }

                _copy.Wait();
            }

            return _copy.Has(last);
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
        _copy.Hurry();
        _copy.Wait();
        if (_copy.Has(_written) is not true)
        {
            _copy.Renew(_saved, _written);
            _copy.Wait();
        }

        _database?.Dispose();
    }

    private void Run()
    {
        while (true)
        {
            bool rested = false;
            long tick;
            lock (_gate)
            {
                while (_waiting.Count == 0 && !_closing && !_hurry && !rested)
                {
                    rested = !Monitor.Wait(_gate, TimeToRest());
                }

                if (_waiting.Count == 0 && _closing)
                {
                    return;
                }

                (_writing, _waiting) = (_waiting, _writing);
                tick = _taken;
                _flushing = _writing.Count == 0;
            }

            if (_flushing)
            {
                FlushDatabase(tick);
                if (rested)
                {
                    RenewCopy();
                }

                continue;
            }

            if (!Commit(tick) && !WaitToTryAgain())
            {
                return;
            }
        }
    }

    /// <summary>After so long without a change the last one is brought safely to the disk, and then the copy is renewed.</summary>
    private TimeSpan TimeToRest()
    {
        if (_flushed < _taken)
        {
            return Rest;
        }

        return _copy.Has(_written) is true ? Timeout.InfiniteTimeSpan : _copy.TimeLeft + Rest;
    }

    private void FlushDatabase(long tick)
    {
        Guard.Run("flushing the save", () => _database?.Flush());
        lock (_gate)
        {
            _flushed = tick;
            _hurry = false;
            _flushing = false;
            Monitor.PulseAll(_gate);
        }
    }

    /// <summary>Unless it has everything, or the last renewal isn't long ago.</summary>
    private void RenewCopy()
    {
        lock (_gate)
        {
            if (_copy.TimeLeft == TimeSpan.Zero && _copy.Has(_written) is not true)
            {
                _copy.Renew(_saved, _written);
            }
        }
    }

    private bool Commit(long tick)
    {
        bool written = TryWrite();
        lock (_gate)
        {
            _failing = !written;
            _written = written ? tick : _written;
            foreach ((string key, object? value) in _writing)
            {
                if (written)
                {
                    _saved[key] = value;
                }
                else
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
            // On most systems a deleted file can still be written to, and is lost all the same.
            if (_database is null || !File.Exists(_path))
            {
                MakeAnew();
            }

            _database!.Write(_writing);
            return true;
        }
        catch (Exception exception)
        {
            if (!_failing)
            {
                Log.Error("Writing the save failed, trying again", exception);
                _troubled = true;
            }

            return false;
        }
    }

    private void MakeAnew()
    {
        if (!_failing)
        {
            Log.Error("The save has gone, making it anew", ("path", _path));
            _troubled = true;
        }

        _database?.Dispose();
        _database = null;
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        SaveRescue.Create(_path, _saved);
        _database = new SaveDatabase(_path);
        lock (_gate)
        {
            _copy.Lose();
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
