using Game.App;
using Game.Config;
using Game.Rewards;

namespace Game.Shop;

/// <summary>The hearts that stages cost. They come back one by one, also while the game is closed.</summary>
public static class HeartManager
{
    /// <summary>The maximum, until a purchase raises it.</summary>
    public const int StartHearts = 5;

    private const string Currency = "Heart";

    private static readonly Saved<long> Clock = new("GetHeartTime1", 0);
    private static readonly Saved<DateTime> FreeUntil = new("FreeHeartEndTime", default);

    /// <summary>A stage has taken a heart, and no step was made there yet. Whoever is cut off then finds it again at the next start.</summary>
    private static readonly Saved<bool> IsHeartUnused = new("HeartBeforeFirstStep", false);

    private static ResourceTally _tally = new();

    /// <summary>The stage in play has cost a heart that can still be given back.</summary>
    private static bool _isRedueceHeartTemporary;

    public static int HeartCount { get => Math.Clamp(DB.Saved(MaxHeartCount), 0, MaxHeartCount); private set => DB.Save(value); }

    public static int MaxHeartCount { get => Math.Max(DB.Saved(StartHearts), StartHearts); private set => DB.Save(value); }

    /// <summary>The moment from which the next heart is counted.</summary>
    public static DateTime GetHeartTime { get => new(Math.Clamp(Clock.Value, 0, DateTime.MaxValue.Ticks)); private set => Clock.Value = value.Ticks; }

    public static bool IsFull => HeartCount >= MaxHeartCount;

    /// <summary>Zero when hearts aren't free.</summary>
    public static TimeSpan FreeHeartLeft => SteadyClock.Until(FreeUntil.Value);

    /// <summary>Seconds from one heart to the next.</summary>
    public static int GetHeartInterval() => CapsConfig.GetHeartInterval - PetManager.GetReduceHeartInterval();

    /// <summary>How much of the interval has passed.</summary>
    public static TimeSpan GetNextHeartSpan() => SteadyClock.UtcNow - GetHeartTime;

    /// <summary>The stage in play has taken a heart, which only a win brings back. Not if its entry was free, or free hearts have come since.</summary>
    public static bool IsHeartAtStake => _isRedueceHeartTemporary;

    public static bool CanUseHeart() => HeartCount > 0;

    public static bool CanEnterStage() => CanUseHeart() || IsFreeHeart();

    public static void ReadHeart()
    {
        if (Clock.Value <= 0 || Clock.Value > SteadyClock.UtcNow.Ticks)
        {
            GetHeartTime = SteadyClock.UtcNow;
        }

        RefreshHeart();
        if (IsHeartUnused.Exists)
        {
            IsHeartUnused.Delete();
            AddHeart(1);
        }
    }

    /// <summary>Some purchases make room for more hearts; the room fills with time.</summary>
    public static void SetMaxHeartCount(int count)
    {
        int hearts = HeartCount;
        if (IsFull && count > MaxHeartCount)
        {
            GetHeartTime = SteadyClock.UtcNow;
        }

        MaxHeartCount = Math.Max(count, StartHearts);
        HeartCount = hearts;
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
        GetHeartTime = GetHeartTime.AddSeconds((long)hearts * interval);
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
            GetHeartTime = SteadyClock.UtcNow;
        }

        HeartCount--;
        LocalUser.Current.GameStatistics?.TotalUseHeart += 1;
    }

    public static void AddHeart(int count, string source = "")
    {
        GlobalVars.NoMoreHeartState = false;
        HeartCount += Math.Clamp(count, 0, MaxHeartCount - HeartCount);
        _tally.Got(source, Currency, count);
    }

    /// <summary>Fills the hearts and makes stages free for so long, on top of what is left.</summary>
    public static void StartFreeHeart(int minutes)
    {
        FreeUntil.Value = SteadyClock.Later(SteadyClock.UtcNow + FreeHeartLeft, minutes);
        HeartCount = MaxHeartCount;

        // The one that the stage in play has taken is among them.
        ForgetEntry();
    }

    public static void StartFreeHeart1(int hours) => StartFreeHeart(int.CreateSaturating(hours * 60L));

    public static bool IsFreeHeart()
    {
        if (FreeHeartLeft > TimeSpan.Zero)
        {
            return true;
        }

        FreeUntil.Delete();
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
            IsHeartUnused.Value = true;
        }
    }

    /// <summary>The first step is made: from now on only a win brings the heart back.</summary>
    public static void PlayStage() => IsHeartUnused.Delete();

    /// <summary>The stage was won, or left before it began: the heart that its entry took comes back, once.</summary>
    public static void ExitStageRecoverHeart()
    {
        if (!_isRedueceHeartTemporary)
        {
            return;
        }

        if (IsHeartUnused.Exists)
        {
            LocalUser.Current.GameStatistics?.TotalUseHeart -= 1;
        }

        ForgetEntry();
        AddHeart(1);
    }

    /// <summary>The stage is lost, and with it the heart: no later win brings that one back.</summary>
    public static void ExitStageLoseHeart() => ForgetEntry();

    public static void SubmitDataToAnalytics() => _tally.Submit();

    internal static void Forget()
    {
        _isRedueceHeartTemporary = false;
        _tally = new ResourceTally();
    }

    private static void ForgetEntry()
    {
        _isRedueceHeartTemporary = false;
        IsHeartUnused.Delete();
    }
}
