using Foundation;
using Game.App;
using Game.Config;
using Game.Events;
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
        Do("open windows", () => News.Tell(LoginNews.AccountKnown), online);
        Do("challenge opens", OpenChallenge, online && GameEnviroment.Instance.UseChallenge);
        Do("challenge reward", OwedReward.SettleAfterLogin, online);
        Do("challenge run", UnsentRun.SendAgain, online);
        Do("scores", () => CloudStore.Instance!.UploadUnsentScores(), online);
        Do("ban", ClientBan.Enforce, online);
        Do("achievements", () => ArchivementManager.Instance?.RefreshArchivement());
        Do("missions", () => MissionManager.Instance?.InvokeMission(MissionManager.MissionCase.FriendsCount));
        Do("reminder", () => NotificationManager.Singleton?.PopNotification());
        Do("gift offers", () => GiftBagManager.Instance!.Init(OfferToWhoHasPaid), online && GiftBagManager.Instance is { Active: true });
        Do("sign-in", SignIn.CorrectMarks, Invitations.ComeAgain);
        Do("pop-ups", BeginDay);

        Do("account's day", () => CloudStore.Instance!.BeginDay(), online && first);
        Do("friends' day", BeginDayOfFriends, online && first);
        Do("like", () => CloudStore.Instance?.RepeatUnansweredLike(), online);
        Do("challenge tickets", ChallengeManager.RefreshChallengeChance, online && ChallengeManager.HasOpenChallenge && !ChallengeManager.HasTodaysTickets);
        Do("challenge day", BeginDayOfChallenge, online && first && ChallengeManager.HasOpenChallenge);
        Do("challenge again", () => News.Tell(LoginNews.ChallengeOpen), online && later);
        Do("subscription", () => SubscribeManager.Instance?.OnLogin(first));
        Do("festival", () => FestivalManager.Instance?.LoginPush(), online && (first || later));
        Do("collection", () => CollectionManager.Instance?.LoginPush(), online && first);
        Do("upload", () => Login.UploadUserData(), online && (first || UnsentChoices.Any || CloudStore.Instance!.HasUnsentScores || !Account.KnowsProfile));

        Do("notices", () => News.Tell(LoginNews.NoticesKnown));
        Do("time stage's targets", () => TimeStageManager.Instance?.CatchUp(), online);
        Do("time stage", () => TimeStageManager.Instance?.StartTimeStage());
        Do("suggestion", () => Login.RefreshFriendsNomination(), online);
        Do("social name", static () => SocialLoginManager.Instance.TakeOnName(), online && SocialLoginManager.HasLogined());
        Do("advertisements", () => GlobalVars.Ads?.HasBuyRemoveAds = true, online && User.RemoveADS > 0);
        Do("countdowns", CountDownManager.Instance.Load);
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
        User.StageFTUEFinished = Math.Max(User.StageFTUEFinished, User.FinishedStageCount);
        if (!GlobalVars.IsInStage && !GlobalVars.IsPopUpOpen && !GlobalVars.IsLoading)
        {
            GlobalVars.CurStageNum = User.FinishedStageCount < 1 ? User.StageAvailableCount : User.FinishedStageCount;
        }

        if (User.StageAvailableCount > 1)
        {
            GlobalVars.FinishAllStarterStep();
        }

        MissionManager.Instance?.ChangeMission(User.CurMission);
    }

    private static void OpenChallenge()
    {
        if (Account.AvailabeStage >= CapsConfig.Instance.OpenChallengeStageNum)
        {
            ChallengeManager.HasOpenChallenge = true;
        }
    }

    /// <summary>Only once the list has come: before that there is nothing to choose from.</summary>
    private static void OfferToWhoHasPaid()
    {
        if (PaymentManager.PurchaseCount != 0)
        {
            News.Tell(LoginNews.GiftsKnown);
        }
    }

    private static void BeginDay()
    {
        if (!Invitations.IsSignInDue)
        {
            Invitations.GiveTicket();
        }

        News.Tell(LoginNews.DayBegun);
    }

    private static void BeginDayOfFriends()
    {
        HeartLimit.BeginDay();
        Account.Sentiment = Account.PublicData.Sentiment;
        CloudStore.Instance?.SyncFriendsDatas(static () => News.Tell(LoginNews.FriendsKnown));
        User.HasSetSentiment = "";
        User.SentimentChance = LikesOfADay;
    }

    private static void BeginDayOfChallenge()
    {
        News.Tell(LoginNews.ChallengeOpen);
        DB.DeleteKey("SendInvites");
        DB.DeleteKey("HasInvites");
        if ((GlobalVars.TimeNow - ChallengeManager.ResultDay)?.Days > DaysWithoutChallenge)
        {
            Analytics.DesignEvent("Challenge:No Challenge For 3Days");
        }
    }
}
