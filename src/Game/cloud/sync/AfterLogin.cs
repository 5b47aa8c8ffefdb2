using Foundation;
using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.Cloud;

/// <summary>
/// All that follows a login, piece by piece; without a cloud, all of it that needs no account. A piece that fails is logged
/// and costs no other. A feature that begins its day here adds a line.
/// </summary>
internal static class AfterLogin
{
    private const int LikesOfADay = 3;
    private const int DaysWithoutChallenge = 3;

    private static LocalUser User => LocalUser.Current;

    private static CloudLoginManager Login => CloudLoginManager.Instance!;

    private static CloudGameUser Account => Login.CurrentUser;

    public static void Run()
    {
        bool online = CloudStore.IsLoggedIn;
        bool first = User.LoginToServerCountToday == 0;
        bool later = User.LoginToServerCountToday > 1;

        Do("progress", TakeUpProgress);
        Do("new progress", () => Login.NewProgress!.Announce(), online && Login.GetNewProgress);
        Do("open windows", RefreshWindows, online);
        Do("challenge opens", OpenChallenge, online && GameEnviroment.Instance.UseChallenge);
        Do("challenge reward", OwedReward.SettleAfterLogin, online);
        Do("ban", ClientBan.Enforce, online);
        Do("achievements", () => ArchivementManager.Instance?.RefreshArchivement());
        Do("missions", () => MissionManager.Instance?.InvokeMission(MissionManager.MissionCase.FriendsCount));
        Do("reminder", MapPopManager.PopNoticaions);
        Do("gift offers", () => GiftBagManager.Instance!.Init(OfferToWhoHasPaid), online && GiftBagManager.Instance is { Active: true });
        Do("sign-in", SignIn.CorrectMark, MapPopManager.InvitesAgain);
        Do("pop-ups", QueuePopUps);

        Do("friends' day", BeginDayOfFriends, online && first);
        Do("like", () => CloudStore.Instance?.RepeatUnansweredLike(), online);
        Do("challenge day", BeginDayOfChallenge, online && first && ChallengeManager.HasOpenChallenge);
        Do("challenge again", MapPopManager.PopStartChallenge, online && later);
        Do("subscription", () => SubscribeManager.Instance?.OnLogin(first));
        Do("festival", () => FestivalManager.Instance?.LoginPush(), online && (first || later));
        Do("collection", () => CollectionManager.Instance?.LoginPush(), online && first);
        Do("upload", () => Login.UploadUserData(), online && (first || UnsentChoices.Any));

        Do("notices", MapPopManager.PopNewNotice);
        Do("time stage's targets", () => TimeStageManager.Instance?.CatchUp(), online);
        Do("time stage", () => TimeStageManager.Instance?.StartTimeStage());
        Do("suggestion", () => Login.RefreshFriendsNomination(), online);
        Do("social name", () => Account.DisplayName = User.DisplayName = SocialLoginManager.NickName, online && SocialLoginManager.HasLogined());
        Do("advertisements", () => GlobalVars.Ads?.HasBuyRemoveAds = true, online && User.RemoveADS > 0);
        Do("countdowns", CountDownManager.Instance.Load);
        Do("coins", PaymentManager.GetInstance().LoadCoins);
    }

    private static void Do(string what, Action work, bool isDue = true)
    {
        if (isDue)
        {
            Log.Info("after login", ("work", what));
            Guard.Run($"{what} after the login", work);
        }
    }

    private static void TakeUpProgress()
    {
        DB.SetInt("StageFTUEFinished", User.StageFTUEFinished = Math.Max(User.StageFTUEFinished, User.FinishedStageCount));

        // A window or a loading screen may be about a stage that the player has just chosen.
        if (BaseApplication.BaseSingleton.CurStateEnum == StateEnum.Login && Windows.Front is null && !GlobalVars.IsLoading)
        {
            GlobalVars.CurStageNum = User.FinishedStageCount < 1 ? User.StageAvailableCount : User.FinishedStageCount;
        }

        if (User.StageAvailableCount > 1)
        {
            GlobalVars.FinishAllStarterStep();
        }

        MissionManager.Instance?.ChangeMission(User.CurMission);
    }

    private static void RefreshWindows()
    {
        HudManager.Instance?.RefreshLeftOrRightMenu();
        Shown<UIStageInfo>()?.RefreshFriendsRank();
        Shown<UIRetry>()?.RefreshFriendsRank();
        Shown<UIBlocker>()?.RefreshBlocker();
        Shown<UIFriendsRequest>()?.RefreshFriends();
    }

    /// <summary>How far they have come is learned a moment after the login, when the player may be on the map already.</summary>
    private static void ShowFriends()
    {
        MapController.Instance?.RefreshMapStages();
        Shown<UIRankBottom>()?.RefreshFriendsRank();
    }

    private static T? Shown<T>()
        where T : UIWindow, new() => Windows.IsVisible<T>() ? Windows.Get<T>() : null;

    private static void OpenChallenge()
    {
        if (Account.AvailabeStage >= CapsConfig.Instance.OpenChallengeStageNum)
        {
            ChallengeManager.HasOpenChallenge = true;
            DB.SetInt("HasOpenChallenge", 1);
        }
    }

    /// <summary>Only once the list has come: before that there is nothing to choose from.</summary>
    private static void OfferToWhoHasPaid()
    {
        if (PaymentManager.PurchaseCount != 0)
        {
            MapPopManager.PopGiftBag(GiftBagManager.PopPos.Login);
        }
    }

    private static void QueuePopUps()
    {
        if (PaymentManager.PurchaseCount == 0 && !MapPopManager.PopDailyReward())
        {
            MapPopManager.PopLuckyDraw();
        }
    }

    private static void BeginDayOfFriends()
    {
        HeartLimit.BeginDay();
        Account.Sentiment = Account.PublicData.Sentiment;
        CloudStore.Instance?.SyncFriendsDatas(ShowFriends);
        DB.SetString("HasSetSentiment", "");
        DB.SetInt("SentimentChance", User.SentimentChance = LikesOfADay);
    }

    private static void BeginDayOfChallenge()
    {
        ChallengeManager.RefreshChallengeChance();
        MapPopManager.PopStartChallenge();
        DB.DeleteKey("SendInvites");
        DB.DeleteKey("HasInvites");
        if ((GlobalVars.TimeNow - ChallengeManager.ResultDay)?.Days > DaysWithoutChallenge)
        {
            Analytics.DesignEvent("Challenge:No Challenge For 3Days");
        }
    }
}
