using System.Globalization;
using Game.Config;

namespace Game.App;

/// <summary>Countdowns by name that go on while the game is closed. A clock set back prolongs none.</summary>
public sealed class CountDownManager
{
    /// <summary>Seconds by which the server's clock was ahead at the last login.</summary>
    internal static readonly Saved<int> ServerAhead = new("ServerTimeToLocalInterval", 0);

    private static readonly Saved<string> Entries = new("CountDownString", "");

    private readonly List<Running> _countDowns = [];
    private bool _loaded;
    private int _serverToLocalInterval;

    public CountDownManager() => Only<CountDownManager>.Set(this);

    /// <summary>The clock that a countdown follows.</summary>
    public enum CountDownType
    {
        Local,
        LocalUTC,
        Server,
    }

    public static CountDownManager Instance => Only<CountDownManager>.Needed;

    /// <summary>Takes over the countdowns of the save in place of the present ones.</summary>
    public void Load()
    {
        _serverToLocalInterval = ServerAhead.Value;
        _countDowns.Clear();
        bool whole = true;
        foreach (string entry in Entries.Value.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            whole &= TryTake(entry);
        }

        _loaded = true;
        if (!whole)
        {
            Entries.KeepAside();
            Save();
        }
    }

    /// <summary>Starts a countdown, or starts it anew. False before <see cref="Load"/>.</summary>
    public bool StartCountDown(string key, int intervalSecond, CountDownType type)
    {
        if (key.Contains('_'))
        {
            throw new ArgumentException("key can not use '_' !", nameof(key));
        }

        if (!_loaded)
        {
            return false;
        }

        Put(new Running(key, type, Now(type).AddSeconds(intervalSecond)));
        Save();
        return true;
    }

    /// <summary>Whether it still runs.</summary>
    public bool CountDown(string key, CountDownType type) => GetCountDownValue(key, type) > TimeSpan.Zero;

    /// <summary>What is left as hours, minutes and seconds.</summary>
    public string GetCountDownStr(string key, CountDownType type) =>
        GetCountDownValue(key, type) is var left && left > TimeSpan.Zero ? StringHelper.GetTimeCountDownString(left) : "00:00:00";

    /// <summary>What is left, below 0 when it is over; the smallest value there is when nobody has started it.</summary>
    public TimeSpan GetCountDownValue(string key, CountDownType type)
    {
        foreach (Running running in _countDowns)
        {
            if (running.Key == key && running.Type == type)
            {
                return running.End - Now(type);
            }
        }

        return TimeSpan.MinValue;
    }

    private void Put(Running running)
    {
        _countDowns.RemoveAll(other => other.Key == running.Key && other.Type == running.Type);
        _countDowns.Add(running);
    }

    private bool TryTake(string entry)
    {
        if (entry.Split('|') is [string name, string end]
            && name.Split('_') is [string key, string clock]
            && Enum.TryParse(clock, out CountDownType type)
            && long.TryParse(end, NumberStyles.None, CultureInfo.InvariantCulture, out long ticks)
            && ticks <= DateTime.MaxValue.Ticks)
        {
            Put(new Running(key, type, new DateTime(ticks)));
            return true;
        }

        return false;
    }

    private void Save() => Entries.Value = string.Join(',', _countDowns.Select(running => $"{running.Key}_{running.Type}|{running.End.Ticks}"));

    private DateTime Now(CountDownType type) => type switch
    {
        CountDownType.LocalUTC => SteadyClock.UtcNow,
        CountDownType.Server => Now(CountDownType.Local).AddSeconds(_serverToLocalInterval),
        _ => SteadyClock.UtcNow + SteadyClock.Zone,
    };

    private readonly record struct Running(string Key, CountDownType Type, DateTime End);
}
