using Game.App;
using Game.Config;
using Game.Rewards;

namespace Game.Shop;

/// <summary>The hearts that stages cost. They come back one by one, also while the game is closed.</summary>
public static class HeartManager
{
    /// <summary>The maximum, until a purchase raises it.</summary>
    public const int StartHearts = 5;

    private const string CountKey = "HeartCount";
    private const string MaximumKey = "MaxHeartCount";
    private const string ClockKey = "GetHeartTime1";
    private const string FreeKey = "FreeHeartEndTime";
    private const string Currency = "Heart";

    private static ResourceTally _tally = new();

    /// <summary>The stage in play has cost a heart that can still be given back.</summary>
    private static bool _isRedueceHeartTemporary;

    public static int HeartCount { get; private set; } = StartHearts;

    public static int MaxHeartCount { get; private set; } = StartHearts;

    /// <summary>The moment from which the next heart is counted.</summary>
    public static DateTime GetHeartTime { get; private set; }

    public static bool IsFull => HeartCount >= MaxHeartCount;

    /// <summary>Zero when hearts aren't free.</summary>
    public static TimeSpan FreeHeartLeft => SteadyClock.Until(DB.GetDate(FreeKey));

    /// <summary>Seconds from one heart to the next.</summary>
    public static int GetHeartInterval() => CapsConfig.GetHeartInterval - PetManager.GetReduceHeartInterval();

    /// <summary>How much of the interval has passed.</summary>
    public static TimeSpan GetNextHeartSpan() => SteadyClock.UtcNow - GetHeartTime;

    public static bool CanUseHeart() => HeartCount > 0;

    public static bool CanEnterStage() => CanUseHeart() || IsFreeHeart();

    public static void ReadHeart()
    {
        SetMaxHeartCount(DB.GetInt(MaximumKey));
        HeartCount = Math.Clamp(DB.GetInt(CountKey, MaxHeartCount), 0, MaxHeartCount);
        GetHeartTime = SteadyClock.UtcNow;
        if (DB.HasKey(CountKey))
        {
            long stored = DB.GetLong(ClockKey);
            SetClock(stored > 0 && stored < GetHeartTime.Ticks ? new DateTime(stored) : GetHeartTime);
        }

        RefreshHeart();
    }

    /// <summary>Some purchases make room for more hearts; the room fills with time.</summary>
    public static void SetMaxHeartCount(int count)
    {
        if (IsFull && count > MaxHeartCount && LocalUser.Current.Loaded)
        {
            SetCount(HeartCount);
            SetClock(SteadyClock.UtcNow);
        }

        MaxHeartCount = Math.Max(count, StartHearts);
        DB.SetInt(MaximumKey, MaxHeartCount);
    }

    /// <summary>Adds the hearts that have come back. The application does so in every tick.</summary>
    public static void RefreshHeart()
    {
        double elapsed = GetNextHeartSpan().TotalSeconds;
        int interval = GetHeartInterval();
        if (IsFull || elapsed <= interval)
        {
            return;
        }

        int hearts = (int)(elapsed / interval);
        AddHeart(hearts);
        SetClock(GetHeartTime.AddSeconds((long)hearts * interval));
    }

    public static void UseHeart()
    {
        if (!CanUseHeart())
        {
            return;
        }

        // Time spent with all hearts earns nothing.
        if (IsFull)
        {
            SetClock(SteadyClock.UtcNow);
        }

        SetCount(HeartCount - 1);
        LocalUser.Current.GameStatistics?.TotalUseHeart += 1;
    }

    public static void AddHeart(int count, string source = "")
    {
        GlobalVars.NoMoreHeartState = false;
        SetCount(HeartCount + Math.Clamp(count, 0, MaxHeartCount - HeartCount));
        _tally.Got(source, Currency, count);
    }

    /// <summary>Fills the hearts and makes stages free for so long, on top of what is left.</summary>
    public static void StartFreeHeart(int minutes)
    {
        DB.SetDate(FreeKey, SteadyClock.Later(SteadyClock.UtcNow + FreeHeartLeft, minutes));
        SetCount(MaxHeartCount);
    }

    public static void StartFreeHeart1(int hours) => StartFreeHeart(int.CreateSaturating(hours * 60L));

    public static bool IsFreeHeart()
    {
        if (FreeHeartLeft > TimeSpan.Zero)
        {
            return true;
        }

        DB.DeleteKey(FreeKey);
        return false;
    }

    public static string GetFreeHeartRestTimeStr() => StringHelper.GetTimeCountDownString(FreeHeartLeft);

    /// <summary>Takes the heart that a stage costs. Neither it nor its return counts in the analytics.</summary>
    public static void EnterStage()
    {
        _isRedueceHeartTemporary = !IsFreeHeart() && CanUseHeart();
        if (_isRedueceHeartTemporary)
        {
            UseHeart();
        }
    }

    /// <summary>The stage was won, or left before it began: the heart that its entry took comes back, once.</summary>
    public static void ExitStageRecoverHeart()
    {
        if (_isRedueceHeartTemporary)
        {
            _isRedueceHeartTemporary = false;
            AddHeart(1);
        }
    }

    /// <summary>The stage is lost, and with it the heart: no later win brings that one back.</summary>
    public static void ExitStageLoseHeart() => _isRedueceHeartTemporary = false;

    public static void SubmitDataToAnalytics() => _tally.Submit();

    internal static void Forget()
    {
        HeartCount = MaxHeartCount = StartHearts;
        GetHeartTime = default;
        _isRedueceHeartTemporary = false;
        _tally = new ResourceTally();
    }

    private static void SetCount(int count)
    {
        HeartCount = count;
        DB.SetInt(CountKey, count);
    }

    private static void SetClock(DateTime from)
    {
        GetHeartTime = from;
        DB.SetLong(ClockKey, from.Ticks);
    }
}
