using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>The dated activities and their nine tables.</summary>
internal sealed class ActivityFeature : Feature
{
    public override void Listen() => News.Listen<ActivityNews>(static _ => UIStore.PopUp(UIStore.StoreTab.COIN, popsub: false));

    public override void AddTo(Dump dump) => dump.Add("activities", () => ActivityManager.Instance is not { } activities ? [] : new JsonObject
    {
        ["opened"] = string.Join(',', activities.Calendar.GetOpenedActivitiesData().Select(row => row.id)),
        ["levelDay"] = LocalUser.Current.ActivityLevelStartTime == 0 ? 0 : LevelActivity.GetLevelCurrentDay(),
        ["levelRewards"] = activities.Level.GetRewardCount(),
        ["dailyProgress"] = DailyActivity.DailyActivityProgress,
        ["dailyRewards"] = DailyActivity.DailyActivityRewardProgress,
        ["freeDraws"] = LuckyDrawActivity.LuckyDrawFreeChance,
        ["draws"] = LuckyDrawActivity.LuckyDrawTimes,
        ["phoneFare"] = LocalUser.Current.ActivityPhoneFareProgress,
    });

    public override void Check(ConfigCheck check)
    {
        var tables = new ActivityTables();
        foreach ((int place, Activity row) in tables.Activities.Index())
        {
            check.That(row.id == place + 1, $"Activity: {row.id} stands where {place + 1} should");
            check.That(row.timeParam is not { } time || time.startDate <= time.endDate, $"Activity: {row.id} ends before it begins");
            foreach (string? picture in new[] { row.iconPath, row.imgPath, row.preshowParam?.preshowImgPath })
            {
                if (row.iconType == IconType.SPRITE && picture is { Length: > 0 })
                {
                    check.Picture("Activity", picture);
                }
            }
        }

        check.That(tables.Levels.Count <= ActivityManager.MAX_LEVEL, "ActivityLevel: there are seven days at most");
        foreach (ActivityLevel day in tables.Levels)
        {
            check.Stage("ActivityLevel", day.level);
            check.Goods("ActivityLevel", day.rewards);
        }

        tables.DailyData.ForEach(row => row.rewards.ForEach(rewards => check.Goods("ActivityDailyData", rewards)));
        tables.Days.ForEach(day => check.That(tables.DailyData.Exists(row => row.id == day.Id), $"ActivityDaily: there is no row {day.Id}"));
        tables.Gifts.ForEach(gift => check.Goods("ActivityLuckyDrawGift", gift.rewards));
    }
}
