using Foundation;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>What the save knows of the advertisements under one key: when the last was shown, and how many on that day.</summary>
internal readonly struct PopRecord(string key, Clock clock)
{
    /// <summary>After a clock was set back the wait begins anew, and is no longer than any other.</summary>
    public DateTime LastPopTime
    {
        get
        {
            if (DB.GetLong(TimeKey) > clock.Local.Ticks)
            {
                SetPopTime();
            }

            return new DateTime(Math.Max(DB.GetLong(TimeKey), 0));
        }
    }

    public double SecondsSince => -(LastPopTime - clock.Local).TotalSeconds;

    public int PopCount
    {
        get
        {
            if (LastPopTime.Date < clock.Local.Date)
            {
                DB.SetInt(CountKey, 0);
            }

            return DB.GetInt(CountKey);
        }
    }

    private string TimeKey => key + "Time";

    private string CountKey => key + "PopCount";

    public void SetPopTime() => DB.SetLong(TimeKey, clock.Local.Ticks);

    /// <returns>Today's count, with this one.</returns>
    public int CountOne(int most)
    {
        int count = PopCount;
        if (count < most)
        {
            DB.SetInt(CountKey, ++count);
        }

        return count;
    }
}
