using Foundation;

namespace Game.Config;

/// <summary>
/// The second file of a save. What is lost of the first comes from here, and next to an old one a gift would be taken whose
/// coins never came. It is written on a thread of its own, so that the save goes on meanwhile, however slow the disk is.
/// </summary>
internal sealed class SaveCopy(string path)
{
    private static readonly TimeSpan BetweenRenewals = TimeSpan.FromMinutes(1);

    /// <summary>A virus scanner can hold the file for a moment, and purchases, codes and uploads wait for it.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private Task<bool> _renewal = Task.FromResult(true);

    /// <summary>The last tick that it holds, or will when it is renewed. One of an earlier run may be older than the save.</summary>
    private long _tick = -1;

    private long _due;
    private bool _isFailing;
    private volatile bool _isHurried;

    /// <summary>Until the next renewal is worth its time.</summary>
    public TimeSpan TimeLeft => TimeSpan.FromMilliseconds(Math.Max(_due - Environment.TickCount64, 0));

    /// <summary>False if it couldn't be written; null if it has yet to be renewed, or just is.</summary>
    public bool? Has(long tick) => _tick >= tick && _renewal.IsCompleted ? _renewal.Result : null;

    /// <summary>Begins it, unless the last one is still under way.</summary>
    /// <param name="saved">What the save holds after that tick.</param>
    public void Renew(Dictionary<string, object?> saved, long tick)
    {
        if (_renewal.IsCompleted)
        {
            _tick = tick;
            _due = Environment.TickCount64 + (long)BetweenRenewals.TotalMilliseconds;
            var values = new Dictionary<string, object?>(saved);
            _renewal = Task.Factory.StartNew(() => Write(values), default, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        }
    }

    public void Wait() => _renewal.Wait();

    /// <summary>The game is left: from now on one try has to do.</summary>
    public void Hurry() => _isHurried = true;

    /// <summary>It has gone with its folder.</summary>
    public void Lose()
    {
        _tick = -1;
        _due = 0;
    }

    private bool Write(Dictionary<string, object?> values)
    {
        try
        {
            LockedFile.Await(Patience, () => SaveRescue.KeepCopy(path, values), _ => !_isHurried);
            _isFailing = false;
        }
        catch (Exception failure)
        {
            if (!_isFailing)
            {
                Log.Error("Copying the save failed, trying again", failure);
            }

            _isFailing = true;
        }

        return !_isFailing;
    }
}
