using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Map;

namespace Game.Events;

/// <summary>The weekly collection.</summary>
internal sealed class CollectionFeature : Feature
{
    public override string? Moving => Windows.State is not null && Windows.Front is UICollectionInfo { LeadsOn: true } ? "the collection's bar" : null;

    public override void Listen() => News.Listen<CollectionNews>(Show);

    public override void AddTo(Dump dump) => dump.Add("collection", () => CollectionManager.Instance is not { } collection ? [] : new JsonObject
    {
        ["active"] = collection.IsActive,
        ["color"] = $"{collection.CollectColor[0]}",
        ["count"] = collection.collectCount,
        ["inStage"] = collection.tempCount,
        ["claimed"] = collection.RewardState,
        ["needed"] = collection.GetRweardNeedCount(),
        ["due"] = collection.CheckRewardState(),
        ["hours"] = (int)Math.Ceiling(collection.GetActiveCountDown().TotalHours),
    });

    public override void Check(ConfigCheck check)
    {
        const string File = CollectionInfo.File;
        List<CollectionInfo> infos = CollectionInfo.LoadCollectionConfig();
        check.That(infos.Count == 2, $"{File}: it has one row for the year and one for Christmas");
        foreach (CollectionInfo info in infos)
        {
            check.Stage(File, info.openLevel);
            check.That(info.collectColor.All(GameUitil.IsPlainColor), $"{File}: only the six colours can be collected");
            check.That(info.rewards.Zip(info.rewards.Skip(1)).All(pair => pair.First.count < pair.Second.count), $"{info.rewardPath}: its counts don't rise");
            foreach (CollectionReward step in info.rewards)
            {
                EventRewards.Check(check, info.rewardPath, step.rewards, WeeklyEvents.Cells);
            }
        }
    }

    private static void Show(CollectionNews news)
    {
        switch (news)
        {
            case CollectionNews.Invitation or CollectionNews.StepDue:
                MapPopManager.Invite<UICollectionInfo>();
                break;
            case CollectionNews.Collected:
                InGameNoticeManager.Instance.AddCollect();
                break;
            case CollectionNews.Over:
                MapPopManager.Take<UICollectionInfo>();
                Windows.Shown<UICollectionInfo>()?.Close();
                break;
        }
    }
}
