using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The piggy bank.</summary>
internal sealed class PiggyFeature : Feature
{
    private const string File = PiggyData.File;

    public override void Listen() => News.Listen<PiggyNews>(Show);

    public override void AddTo(Dump dump) => dump.Add("piggy", () => PiggyManager.Instance is not { } piggy ? [] : new JsonObject
    {
        ["shown"] = piggy.IsPiggyOpen,
        ["tier"] = $"{piggy.CurrType}",
        ["coins"] = piggy.CurrCoin,
        ["markPassed"] = piggy.AlreadyMinCoin,
        ["full"] = piggy.IsPiggyFull(),
        ["hoursLeft"] = (int)Math.Ceiling(piggy.GetCountDown().TotalHours),
        ["expiries"] = piggy.PiggyResetTimes,
    });

    public override void Check(ConfigCheck check)
    {
        Dictionary<PiggyType, PiggyData> tiers = CapsConfig.Instance.PiggyConfigMap;
        check.That(tiers.Keys.Order().SequenceEqual(PiggyManager.Tiers), $"{File}: there are four piggy banks, 1 to 4");
        foreach (PiggyData tier in tiers.Values)
        {
            check.Stage(File, tier.openLevel);
            check.That(tier is { minOpenCoin: > 0, stars: > 0, timeLimit: > 0 } && tier.minOpenCoin <= tier.maxCoin, $"{File}: {tier.id} can't be filled and opened");
            check.That(
                tier.unFullReward.Count <= tier.fullReward.Count && tier.fullReward.Count <= PiggyGifts.Places,
                $"{File}: {tier.id} has more items than there are places, or than when it is full");
            foreach (PurchasedItem item in tier.unFullReward.Keys.Concat(tier.fullReward.Keys))
            {
                check.Item(File, (int)item);
            }
        }
    }

    private static void Show(PiggyNews news)
    {
        switch (news)
        {
            case PiggyNews.WaitsToBeOpened:
                MapPopManager.Queue(MapNews.FullPiggy, Windows.Get<UIPiggyPush>());
                break;
            case PiggyNews.Opened:
                (Only<HudManager>.Instance as TamsyHudManager)?.RefreshPiggyBoard();
                break;
        }
    }
}
