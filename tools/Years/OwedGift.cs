using Game.Board;
using Game.Config;
using Game.Events;

namespace Tools.Years;

/// <summary>What an event has for the player who has earned it, and has yet to take it. Whatever becomes of the event, it must be paid.</summary>
/// <param name="Name">Its reason and its mark, as <see cref="GiftRules"/> have them.</param>
/// <param name="Goods">As they are paid when the event has ended.</param>
internal sealed record OwedGift(string Reason, string Name, string Goods)
{
    private static readonly List<CollectionInfo> Harvests = CollectionInfo.LoadCollectionConfig();

    /// <summary>None before the game has loaded that far.</summary>
    public static List<OwedGift>? Now => ChasingManager.Instance is not { } chase ? null :
    [
        .. OfChase(chase), .. OfCollection(CollectionManager.Instance!), .. OfTimeStages(TimeStageManager.Instance!), .. OfFestivals(FestivalManager.Instance!),
    ];

    /// <summary>While an event runs, no two of its gifts hold the same.</summary>
    public bool IsSameAs(string reason, string goods) => (Reason, Goods) == (reason, goods);

    private static IEnumerable<OwedGift> OfChase(ChasingManager chase) =>
        chase.State == ChasingState.GetKey ? [Of("Chasing", GiftRules.DayOfChase, $"{chase.GetRewardItems()}")] : [];

    private static IEnumerable<OwedGift> OfCollection(CollectionManager collection)
    {
        var color = (TBlockColor)DB.GetInt("Key_Last_Collect_Color");
        return (Harvests.Find(info => info.collectColor[0] == color)?.rewards ?? []).Index()
            .Where(step => step.Index >= collection.RewardState && step.Item.count <= collection.collectCount)
            .Select(step => Of("Collection", GiftRules.StepOfCollection(color, step.Index), $"{step.Item.rewards}"));
    }

    private static IEnumerable<OwedGift> OfTimeStages(TimeStageManager race) =>
        race.TargetStages.Index()
            .Where(target => target.Index > race.RewardIndex && target.Index <= race.FinishedStageIndex)
            .Select(target => Of("TimeStage", GiftRules.BoxOfTimeStage(target.Index), $"{target.Item.Rewards.InMinutes()}"));

    private static IEnumerable<OwedGift> OfFestivals(FestivalManager festivals)
    {
        HalloweenActivity halloween = festivals.halloweenActivity!;
        ChristmasActivity christmas = festivals.christmasActivity!;
        return
        [
            .. Of(halloween, halloween.rewards, halloween.FinishedStageId),
            .. Of(christmas, christmas.rewards, christmas.FinishedStageId),
            .. Of(christmas, christmas.starsBox, christmas.GetStarsCount()),
        ];
    }

    private static IEnumerable<OwedGift> Of(FestivalActivity festival, IReadOnlyList<FestivalReward> steps, int reached) =>
        steps.Where(step => step.IsSendRewards(reached)).Select(step => Of(festival.festivalName, GiftRules.GiftOfFestival(festival, $"{step.rewardItems}"), $"{step.rewardItems}"));

    private static OwedGift Of(string reason, string mark, string goods) => new(reason, $"{reason} {mark}", goods);
}
