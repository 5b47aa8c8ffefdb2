using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>Seven days, each with a reward for having come so far by then. A day that was missed can be bought back. Days count from 1.</summary>
public sealed class LevelActivity
{
    private const string RestartItem = "Item_RestartActivity";

    private static readonly DateTime Epoch = new(2000, 1, 1);

    private readonly List<ActivityLevel> _days;
    private readonly SavedNumbers _restarted = new("ActivityLevelRestart", ActivityManager.MAX_LEVEL);
    private readonly SavedNumbers _canGet = new("ActivityLevelCanGet", ActivityManager.MAX_LEVEL);

    public LevelActivity(IEnumerable<ActivityLevel> days)
    {
        _days = [.. days.Take(ActivityManager.MAX_LEVEL)];
        RefreshLevelState();
    }

    private static LocalUser User => LocalUser.Current;

    private IEnumerable<int> Days => Enumerable.Range(1, _days.Count);

    public static int GetLevelCurrentDay() => (SteadyClock.Today - Epoch.AddSeconds(User.ActivityLevelStartTime).Date).Days + 1;

    /// <summary>What is left of today.</summary>
    public static string GetLevelTimeRest() => StringHelper.GetTimeCountDownString(SteadyClock.Today.AddDays(1) - SteadyClock.Now);

    public static bool HasGot(int day) => User.ActivityLevelRewardGet.ElementAtOrDefault(day - 1) == 1;

    public ActivityLevel? GetLevelData(int day) => _days.ElementAtOrDefault(day - 1);

    public bool IsLevelAvailabelByDay(int day) => day is >= 1 and <= ActivityManager.MAX_LEVEL && (day == GetLevelCurrentDay() || IsRestarted(day));

    public bool CanGetRewardByDay(int day) => _canGet.ElementAtOrDefault(day - 1) == 1;

    public int GetRewardCount() => Days.Count(day => CanGetRewardByDay(day) && !HasGot(day));

    /// <summary>Begins the seven days once the player is far enough, and opens what today's progress has earned.</summary>
    public void RefreshLevelState()
    {
        if (User.ActivityLevelStartTime == 0 && User.FinishedStageCount >= CapsConfig.Instance.OpenActivityStageNum)
        {
            User.ActivityLevelStartTime = (int)(SteadyClock.Now - Epoch).TotalSeconds;
        }

        foreach (int day in Days.Where(day => IsLevelAvailabelByDay(day) && !HasGot(day) && User.FinishedStageCount >= _days[day - 1].level))
        {
            SetCanGet(day, 1);
        }
    }

    /// <returns>What was paid; none when there is nothing to claim.</returns>
    public GameRewards? GetLevelReward(int day)
    {
        if (GetLevelData(day) is not { } row || HasGot(day) || !(CanGetRewardByDay(day) || IsRestarted(day)))
        {
            return null;
        }

        User.ActivityLevelRewardGet[day - 1] = 1;
        SetCanGet(day, 0);
        GameRewards paid = ActivityRewards.Pay(row.rewards, "Level");
        CloudLoginManager.Instance?.UploadUserData();
        return paid;
    }

    /// <summary>Buys a past day back; with too few coins it leads to the store.</summary>
    public bool LevelRestart(int day)
    {
        if (GetLevelData(day) is not { } row || day >= GetLevelCurrentDay() || HasGot(day) || IsRestarted(day))
        {
            return false;
        }

        if (!Ledger.Spend(RewardValue.Coins(row.restartGold), "Activity"))
        {
            News.Tell(ActivityNews.CoinsLacking);
            return false;
        }

        Analytics.ItemPurchase(RestartItem, 1, row.restartGold);
        Analytics.ItemUse(RestartItem, 1);
        _restarted[day - 1] = 1;
        RefreshLevelState();
        return true;
    }

    private bool IsRestarted(int day) => _restarted[day - 1] == 1;

    private void SetCanGet(int day, int value) => _canGet[day - 1] = value;
}
