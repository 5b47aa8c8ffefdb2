/*
 * Lists the things a simulated player can do, each as a Deed with a name, a weight and an action
 * on a Year. The actions call the game's managers and shops directly or go through the Year's own
 * methods, and take their random choices from the Year. Some first check that the thing is due and
 * otherwise do nothing. Where a deed needs a video finished or an answer lost, it arranges that
 * itself, and there the order of its calls matters.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Modes;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Tools.Years;

/// <summary>All that players do. A new feature adds a line.</summary>
internal static class Deeds
{
    /// <summary>
    /// The deed that enters a code ignores the reply, so a refused code shows no sign there.
    /// </summary>
    private static readonly string[] Codes = ["WELCOME", "HEARTS", "PETS", "NONSENSE"];

    /// <summary>
    /// Shared by buying and using. The two deeds pick separately, so the item to be used need not
    /// be one that was bought.
    /// </summary>
    private static readonly PurchasedItem[] Items =
    [
        PurchasedItem.ItemPreGame_PlusStep, PurchasedItem.ItemPreGame_AddEatColor, PurchasedItem.ItemPreGame_AddBomb, PurchasedItem.ItemInGame_Hammer,
        PurchasedItem.ItemInGame_Resort, PurchasedItem.ItemInGame_Exchange, PurchasedItem.ItemInGame_Rainbow,
    ];

    /// <summary>
    /// Weights only mean something beside each other: 30 for winning and 20 for losing the newest
    /// stage are meant as three to two. The upper bound of Next is left out of its range, hence the
    /// + 1 where the last stage or multiple should be possible; coins come as 1 to 6, and waiting
    /// as 1 to 49. The mission's reward is doubled one time in three.
    /// </summary>
    public static IReadOnlyList<Deed> All { get; } =
    [
        new("wins the newest stage", 30, static one => one.Play(wins: true)),
        new("loses the newest stage", 20, static one => one.Play(wins: false)),
        new("wins an old stage", 5, static one => one.Play(wins: true, one.Chance.Next(1, LocalUser.Current.StageAvailableCount + 1))),
        new("plays the mission's stage", 8, static one =>
        {
            // The stage number is used only when the mission points to a stage; for any other
            // target the deed passes without effect.
            if (MissionManager.Instance!.GetCurMissionJumpTo(out int stage) == MissionManager.MissionJumpTo.Stage)
            {
                one.Play(wins: true, stage);
            }
        }),
        new("opens the gate", 10, static one => one.OpenGate()),
        new("plays a riddle", 8, static one => one.PlayRiddle()),
        new("opens a riddle's box", 8, static one => one.OpenRiddle()),
        new("plays a festival's stage", 12, static one => one.PlayFestival()),
        new("plays the challenge", 4, static one => one.PlayChallenge()),
        new("takes the challenge's reward", 4, static one => one.ClaimChallenge()),
        new("takes the challenge's reward, hears nothing and logs out", 2, static one =>
        {
            // Checked before anything else, so without a reward no lost answer is ordered and the
            // player stays logged in.
            if (ChallengeManager.CanGetChallengeReward)
            {
                // Has to come before the claim, or the claim could be sent with its answer still
                // intact.
                CloudOrders.Order(CloudAnswer.Lost, "users/me");
                one.ClaimChallenge();
                // Nothing here waits for the claim to be settled first, unlike the repeated like
                // further down, which passes time until no request is pending.
                one.LogOut();
            }
        }),
        new("waits", 8, static one => one.Life.Pass(one.Chance.Next(1, 50))),

        new("buys coins", 3, static one => PaymentManager.GetInstance().BuyCoins(one.Chance.Next(1, 7)), IsForMoney: true),
        new("buys a pack", 2, static one => GiftPacks.BuyGiftBag(one.Pick(CapsConfig.GiftBags).Id), IsForMoney: true),
        new("buys the piggy bank", 2, static _ => BuyPiggy(), IsForMoney: true),
        new("subscribes", 1, static _ => PaymentManager.GetInstance().BuySubscribe(SubscribeManager.PayIndex, null), IsForMoney: true),
        new("buys a gift offer", 1, static one =>
        {
            GiftBagManager.Instance!.BuyGiftBag(null);
            // Ended within the deed, so that no video begun by the purchase runs on into the next
            // one.
            one.Life.Videos.End();
        }, IsForMoney: true),
        new("buys an item", 3, static one => ItemSale.Buy(one.Pick(Items), one.Pick([1, 3]))),
        new("uses an item", 6, static one => new FreeItems().Spend(one.Pick(Items))),

        new("takes the day's reward", 8, static _ => SignIn.Instance!.Take()),
        new("takes the subscription's box", 4, static _ => SubscribeManager.Instance!.GetSubscribeReward()),
        new("takes the mission's reward", 10, static one => MissionManager.Instance!.GetMissionRewards(isDouble: one.Chance.Next(3) == 0)),
        new("takes an achievement's reward", 8, static one => ArchivementManager.Instance!.GetArchivementReward(one.Pick(ArchivementManager.Instance.ArchivementList).id, out _)),
        new("takes the chase's reward", 6, static _ => ChasingManager.Instance!.SendRewards()),
        new("takes the collection's step", 5, static _ => CollectionManager.Instance!.ClaimStep()),
        new("takes the time stage's box", 5, static _ => TimeStageManager.Instance!.CollectRewards()),
        new("takes the beginner's present", 8, static _ => GiftBox.Claim()),
        new("opens the free piggy bank", 4, static _ => PiggyManager.Instance!.OpenFreePiggy(PiggyManager.Instance.GetPiggyRewards())),
        new("takes a reminder's gift", 6, static _ => NotificationManager.Singleton!.TakeGift()),

        new("turns the wheel", 5, static one => LuckyWheel.Buy(one.Chance.Next(1, LuckyWheel.GreatestMultiple + 1))),
        new("takes the wheel's prize", 5, static _ => LuckyWheel.Take()),
        new("sells the wheel's prize", 2, static _ => LuckyWheel.Sell()),
        new("watches a video for the wheel", 3, static one =>
        {
            // The remaining wait; zero or less means that a video is due.
            if (LuckyWheel.UntilVideo <= TimeSpan.Zero)
            {
                // The grant is handed over as a callback and left to Watch, rather than being
                // called here directly.
                one.Watch(static () => LuckyWheel.GrantForVideo());
            }
        }),
        new("watches a video for coins", 4, static one =>
        {
            if (FreeCoins.IsDue)
            {
                // Starts the video by itself and reports to a callback that is ignored here, so
                // the next line has to end it.
                FreeCoins.Watch(static _ => { });
                one.Life.Videos.End();
            }
        }),
        new("uses a heart", 3, static one => HeartItems.Use(one.Pick([PurchasedItem.Item_AddOneHeart, PurchasedItem.Item_Hearts]), "Years")),
        new("raises a pet", 4, static one => PetManager.Instance!.LevelUp(one.Pick([PetEnum.Pet_Goat, .. PetManager.Instance.MyPets.Keys]))),
        new("draws a pet", 1, static _ => PetManager.Instance!.BuyHiddenPet()),

        new("asks the neighbour to be friends", 1, static one => one.Write(KiiMsgType.SendFriendRequest)),
        new("asks the neighbour for a heart", 2, static one => one.Write(KiiMsgType.AskHeart)),
        new("sends the neighbour a heart", 3, static one => one.Write(KiiMsgType.SendGiftHeart)),
        new("likes the neighbour", 1, static one => one.LikeNeighbour()),
        new("likes the neighbour, hears nothing and tries again", 2, static one =>
        {
            // Ordered once, ahead of the first like only; the second goes out with no such order.
            CloudOrders.Order(CloudAnswer.Lost);
            one.LikeNeighbour();
            // Lets the first request come to its end. Without this the second like would overlap
            // it instead of being a new try after a silence.
            one.Life.PassUntil(static () => CloudTransport.Instance!.Pending == 0);
            one.LikeNeighbour();
        }),
        new("reads a message", 8, static one => one.ReadMessage()),
        new("tries the login again", 4, static _ => CloudLoginManager.Instance!.RetryAutoLogin()),
        new("loses the connection", 3, static one => one.LoseAnswers()),
        new("logs out", 2, static one => one.LogOut()),
        new("sees summer time begin or end", 1, static one => one.Clocks.Change()),
        new("enters a code", 1, static one => CloudStore.Instance!.OpenRewardCode(one.Pick(Codes), static (_, _) => { })),
    ];

    /// <summary>
    /// Buys only the paid kind; the free one has a deed of its own, which calls OpenFreePiggy.
    /// </summary>
    private static void BuyPiggy()
    {
        // The pattern also fails when there is no manager, so piggy is never null in the call that
        // follows it.
        if (PiggyManager.Instance is { IsPaid: true, IsPiggyOpen: true } piggy && piggy.IsCanOpen())
        {
            // Goes the same way as buying an ordinary pack, with the pack that the piggy bank
            // names at this moment.
            GiftPacks.BuyGiftBag(piggy.Pack);
        }
    }
}
