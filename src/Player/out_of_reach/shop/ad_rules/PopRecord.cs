using Game.App;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>What the save knows of the advertisements under one key: when the last was shown, and how many on that day.</summary>
internal sealed class PopRecord
{
    private readonly string _countKey;
    private readonly Pause _sinceLast;

    public PopRecord(string key)
    {
        _countKey = key + "PopCount";
        string timeKey = key + "Time";
        _sinceLast = Pause.Since(() => Math.Max(DB.GetLong(timeKey), 0), static () => 0, () => DB.SetLong(timeKey, SteadyClock.Now.Ticks));
    }

    public DateTime LastPopTime => SteadyClock.Now + _sinceLast.Left;

    public double SecondsSince => -_sinceLast.Left.TotalSeconds;

    public int PopCount
    {
        get
        {
            if (LastPopTime.Date < SteadyClock.Today)
            {
                DB.SetInt(_countKey, 0);
            }

            return DB.GetInt(_countKey);
        }
    }

    public void SetPopTime() => _sinceLast.Begin();

    /// <returns>Today's count, with this one.</returns>
    public int CountOne(int most)
    {
        int count = PopCount;
        if (count < most)
        {
            count++;
            DB.SetInt(_countKey, count);
        }

        return count;
    }
}
