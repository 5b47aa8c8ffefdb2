using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Social;
using static Tools.Soak.Habit;

namespace Tools.Soak;

/// <summary>
/// What the traveller does in each window: the first of its row that is wished for and within reach. Of two open
/// windows the upper row comes first. A pop-up without a row gets the journey stuck, so a new one has to be thought of.
/// </summary>
internal static class Habits
{
    public static OrderedDictionary<string, Habit[]> OfWindow { get; } = new()
    {
        // Over all else.
        [nameof(UIVideo)] = [],
        [nameof(UIADVideoTip)] = ["ButtonSure"],
        [nameof(UIMessageBox)] = ["MidBtn", "RightBtn"],

        // The way in, and the story.
        [nameof(UIPrivacyPolicy)] = ["ButtonAccept"],
        [nameof(UIComic)] = ["BtSkip"],
        [nameof(UILogin)] = ["PlayBtn"],
        [nameof(UIStory)] = ["Dialog"],
        [nameof(UIDialog)] = ["DialogBoard"],

        // What is given.
        [nameof(UINewItem)] = ["OKBtn"],
        [nameof(UIUnlockItem)] = ["OKBtn"],
        [nameof(UIUnlockPet)] = ["OKBtn"],
        [nameof(UINoticeAlert)] = ["MidBtn"],
        [nameof(UIGiftGuide)] = [ForVideo("BtVideo"), new(box => Finger.Press(((UIGiftGuide)box).Awaited))],
        [nameof(UIDailyRewards)] = [ForVideo("WatchVideo"), "OKBtn", "CloseBtn"],
        [nameof(UIDevilRewards)] = [ForVideo("DoubleBtn"), "NextLevelBtn", "CloseBtn"],
        [nameof(UITimeStage)] = ["BtCollect"],
        [nameof(UIChasingReward)] = ["ButtonClaim", ForVideo("ButtonClaimDouble"), "ButtonClose"],
        [nameof(UICollectionReward)] = ["ButtonClaim", ForVideo("ButtonClaimDouble"), "ButtonClose"],
        [nameof(UILeftOver)] = ["ButtonGetReward"],
        [nameof(UIChallengeReward)] = ["ConfirmBtn"],
        [nameof(UIMission)] = [ForVideo("DoubleBtn"), Press("OKBtn").If(mind => Prospects.HasMissionDone || mind.Errand == Errands.MissionStage), "CancelBtn"],
        [nameof(UIArchivement)] = [AnyButton("GetRewardBtn"), Press("TabBtn2").If(_ => Prospects.HasAchievement).Once(), "CancelBtn"],
        [nameof(UIActivityDraw)] = ["GetBtn", Press("DrawBtn").If(_ => LuckyWheel.Tickets > 0), ForVideo("WatchBtn"), "CancelBtn"],
        [nameof(UIPiggyPush)] = ["ButtonClose"],
        [nameof(UIPiggyInfo)] = [Press("OpenBtn").If(_ => Prospects.HasFreePiggy), "CloseBtn"],
        [nameof(UIPiggyBreak)] = [Press("OpenBtn").If(_ => Prospects.HasFreePiggy), "CloseBtn"],
        [nameof(UIPiggyEffect)] = ["GetNewBtn"],
        [nameof(UIPiggyClear)] = ["SureBtn"],
        [nameof(UIUserInfo)] = [new Habit(OpenPets).If(mind => mind.Errand == Errands.Pet).Once(), "CancelBtn"],
        [nameof(UIPetList)] =
        [
            new Habit(list => Any<PetCard>(list, card => Prospects.IsNextPet(card.Pet!))).If(mind => mind.Errand == Errands.Pet).Once(),
            new Habit(list => Finger.Press(list.GetChild("LevelUpBtn")) ?? Finger.Press(list.GetChild("LevelUpGoldBtn"))).If(mind => mind.Errand == Errands.Pet).Once(),
            "CancelBtn",
        ],

        // What is announced or sold. The traveller goes where it leads in their own time, and buys nothing.
        [nameof(UIServerNotice)] = ["CloseBtn"],
        [nameof(UISubscribe)] = ["CloseBtn"],
        [nameof(UIStore)] = ["CloseBtn"],
        [nameof(UIGift)] = [ForVideo("WatchVideoBtn").Once(), AnyButton("CancelBtn")],
        [nameof(UIComment)] = ["CloseBtn"],
        [nameof(UIChallengeNotice)] = ["CloseBtn"],
        [nameof(UIChasingInfo)] = ["ButtonClose"],
        [nameof(UICollectionInfo)] = ["ButtonClose"],
        [nameof(UITimeStageInfo)] = ["PlayBtn"],
        [nameof(UIWinningStreak)] = ["ButtonClose"],
        [nameof(UIHalloweenPush)] = ["ButtonClose", "ButtonSure"],
        [nameof(UIChristmasPush)] = ["ButtonClose", "ButtonSure"],
        [nameof(UIBlockerSelector)] = ["CloseBtn"],
        [nameof(UIGetItem)] = [Press("Buy1Btn").If(_ => Prospects.CanSpare(CapsConfig.GetItemPrice(Windows.Get<UIGetItem>().Item))), "CloseBtn"],

        // Around a stage.
        [nameof(UIStageInfo)] =
        [
            Press("CloseBtn").If(mind => !mind.WantsThisStage),
            Press("Item1Btn").If(mind => mind.WantsBooster(0)),
            Press("Item2Btn").If(mind => mind.WantsBooster(1)),
            Press("Item3Btn").If(mind => mind.WantsBooster(2)),
            "PlayBtn",
        ],
        [nameof(UINoMoreHearts)] = ["PlayGameBtn", Owned("Heart5Btn", PurchasedItem.Item_Hearts), Owned("Heart1Btn", PurchasedItem.Item_AddOneHeart), ForVideo("WatchVideoBtn").Once(), "CloseBtn"],
        [nameof(UIGameEnd)] =
        [
            Press("PlayOnWithRewardedVideo").If(mind => mind.LikesVideos && Prospects.IsLossClose),
            Press("PlayOnWithItem").If(_ => Prospects.PlaysOn),
            Press("PlayOnWithPayBtn").If(_ => Prospects.PlaysOn),
            "GiveUpBtn",
            "GiveUpChallengeBtn",
            "ConfirmQuitBtn",
        ],
        [nameof(UIGameEndConfirm)] = [Press("PlayOnWithPayBtn").If(_ => Prospects.PlaysOn), "ButtonClose"],
        [nameof(UIGameEndSpecial)] = ["GiveUpBtn"],
        [nameof(UIWinningBreak)] = ["ButtonQuit"],
        [nameof(UIRetry)] = [Press("CloseBtn").If(mind => mind.IsAtGoal), "NextLevelBtn", "NextLevelBtnActivity", Press("RetryBtn1").If(mind => mind.WantsThisStage), "ActivityQuitBtn", "CloseBtn"],

        // Gates.
        [nameof(UIBlockComplete)] = ["ConfirmBtn"],
        [nameof(UIBlocker)] = ["AskBtn", Press("BuyBtn").If(_ => Prospects.CanPay(PurchasedItem.ItemPreGame_UnlockLevel)), "CloseBtn"],

        // Riddles.
        [nameof(UIUnlockRiddle)] = ["OKBtn"],
        [nameof(UIRiddleRetry)] = [Press("CloseBtn").If(_ => Prospects.RiddleToVisit is null), new(ChooseRiddle)],
        [nameof(UIRiddle)] =
        [
            Press("GetRewardBtn").If(_ => Prospects.OpenRiddle.State == RiddleManager.LevelState.CAN_GET),
            Press("OpenBoxBtn").If(_ => Prospects.OpenRiddle.State == RiddleManager.LevelState.CAN_OPEN),
            Press("CloseBtn").If(mind => mind.IsTired || !Prospects.WantsToSolve(Prospects.OpenRiddle)),
            new Habit(screen => Finger.Press(screen.GetChild($"Stage{Prospects.OpenRiddle.Passed + 1}Btn"))).If(_ => Prospects.WantsToSolve(Prospects.OpenRiddle)),
        ],

        // The challenge.
        [nameof(UIChangeName)] = [new Habit(_ => Finger.Type("Marigold")).Once(), "OKBtn"],
        [nameof(UIChallengeStage)] = ["ConfirmBtn"],
        [nameof(UIChallengeList)] =
        [
            new Habit(lobby => Any<PetCard>(lobby, card => (int?)card.Pet?.id == Prospects.Mission?.Pet)).Once(),
            "SelectPetBtn",
            Press("Pet1Btn").If(_ => Prospects.WantsToSeatPet).Once(),
            "StartWatchVideo",
            "CancelStartPanelBtn",
            Press("ChallengeBtn").If(mind => ChallengeManager.Tickets > 0 || (mind.Errand == Errands.MissionRun && Prospects.CanPay(PurchasedItem.Item_Challenge))).Once(),
            "CancelBtn",
        ],

        // Festivals.
        [nameof(UIHalloweenReward)] = ["ButtonGetReward"],
        [nameof(UIChristmasReward)] = ["ButtonGetReward"],
        [nameof(UIHalloweenMap)] = OnFestivalMap(),
        [nameof(UIChristmasMap)] = OnFestivalMap(),
    };

    private static Habit ForVideo(string button) => Press(button).If(mind => mind.LikesVideos);

    private static Habit AnyButton(string name) => new(window => Any<Button>(window, button => button.Node.Name == name));

    private static Habit Owned(string button, PurchasedItem item) => Press(button).If(_ => Prospects.Owns(item));

    private static Habit[] OnFestivalMap() =>
    [
        "ButtonCanelBuy",
        Press("ButtonClose").If(mind => mind.IsTired || Prospects.FestivalToPlay is null),
        new(map => Finger.Press(map.UIObject.Find($"Level{Prospects.FestivalToPlay?.FinishedStageId + 1}"))),
    ];

    /// <summary>Presses the first of several that look alike.</summary>
    private static string? Any<T>(UIWindow window, Predicate<T> fits)
        where T : Component => Finger.Press(window.UIObject.AllBelow<T>().Find(each => fits(each) && Finger.Reaches(each.Node))?.Node);

    /// <summary>At the next one, or as near to it as the profile shows.</summary>
    private static string? OpenPets(UIWindow profile) =>
        Any<PetCard>(profile, card => card.Pet is { } pet && Prospects.IsNextPet(pet))
        ?? Finger.Press(profile.UIObject.AllBelow<PetCard>().FindLast(card => Finger.Reaches(card.Node))?.Node);

    private static string ChooseRiddle(UIWindow list)
    {
        int wanted = Prospects.RiddleToVisit?.Number ?? 0;
        (int Number, Node Button)[] inSight =
        [
            .. list.UIObject.AllBelow<RiddleRow>()
                .Select(row => (row.Node.Find<NumberDrawer>("NumberId")!.GetNumber(), Button: row.Node.Find("Play2Btn")!))
                .Where(row => Finger.Reaches(row.Button)),
        ];
        return Finger.Press(Array.Find(inSight, row => row.Number == wanted).Button) ?? Finger.Scroll(up: inSight.All(row => row.Number > wanted));
    }
}
