using Backend;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Player.Tests.Login;

public sealed class LoginTests : LoginTest
{
    private static CloudInitializing Endpoint => CloudInitializing.Instance!;

    [Theory]
    [InlineData(CloudServerType.Norvanta)]
    [InlineData(CloudServerType.Kii)]
    public void TheFirstStartRegistersAndTheNextComesBackByItsToken(CloudServerType server)
    {
        Life.Cloud = Life.Cloud with { ServerType = server };
        Prepare("", won: 3);
        LogIn();
        string token = Endpoint.Token;
        Assert.Equal((10001, Device, 6), (Login.CurrentUser.NumberId, Login.Account, Login.CurrentUser.TotalStar));

        TakeLog();
        LogIn();
        Assert.Equal((10001, token, "User10001"), (Login.CurrentUser.NumberId, Endpoint.Token, User.DisplayName));
        Assert.DoesNotContain(TakeLog(), entry => entry.Event.Contains("register"));
    }

    [Fact]
    public void ARefusedTokenCostsNeitherNameNorHeadAndTheSaveFillsTheNewAccountOnTheSameDay()
    {
        Prepare("", won: 3);
        LogIn();
        string head = User.LocalHead == "2" ? "3" : "2";
        User.LocalHead = head;
        Assert.True(Login.ChangeName("Marigold"));
        Leave();
        File.WriteAllText(Path.Combine(CloudFolder, LocalBackend.FileName), "no database, and long enough to be taken for a damaged one");

        LogIn();
        Prepare("empty", won: 0);
        LogIn();
        Assert.Equal(("Marigold", head, 4, 6), (User.DisplayName, User.LocalHead, User.StageAvailableCount, User.TotalStar));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 1)]
    public void TheMapsStageFollowsALoginUnlessAWindowMayBeAboutIt(bool isWindowOpen, int stage)
    {
        Prepare("", won: 3);
        LogIn();
        GlobalVars.IsPopUpOpen = isWindowOpen;
        GlobalVars.CurStageNum = 1;
        AfterLogin.Run();

        Assert.Equal(stage, GlobalVars.CurStageNum);
    }

    [Fact]
    public void AnUploadThatIsDroppedOrFailsSaysSoAndBlocksNoLaterOne()
    {
        Prepare("", won: 3);
        LogIn();
        List<string> ends = [];
        CloudOrders.Order(CloudAnswer.Fail);
        Upload("first");
        Upload("second");
        PlayUntilAnswered();
        Upload("third");
        PlayUntilAnswered();
        Login.LogOut();
        Upload("fourth");
        Assert.Equal(["second failed", "first failed", "third done", "fourth failed"], ends);

        void Upload(string name) => Login.UploadUserData(() => ends.Add($"{name} done"), () => ends.Add($"{name} failed"));
    }

    [Fact]
    public void YesterdaysHeartsDoNotCountAfterTheDaysFirstUploadWasLost()
    {
        Prepare("", won: 6);
        LogIn();
        HeartLimit.Taken.Count = 5;
        HeartLimit.Given.Count = 10;
        Login.UploadUserData();
        PlayUntilAnswered();

        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Start();
        PlayUntil(() => CloudLoginManager.Instance?.CurrLoginFlow == KiiLoginFlow.TryGetShareData);
        CloudOrders.Order(CloudAnswer.Fail, "users/me");
        PlayUntilLogin();
        LogIn();
        Assert.Equal((1, 0, 0), (User.LoginToServerCountToday, HeartLimit.Taken.Count, HeartLimit.Given.Count));

        // What another save has taken today does count.
        Login.CurrentUser.FriendHeart = 2;
        Login.UploadUserData();
        PlayUntilAnswered();
        LogIn();
        Assert.Equal(2, HeartLimit.Taken.Count);
    }

    [Fact]
    public void AStartWithoutACloudLeavesTheDayToItsFirstLogin()
    {
        CloudOptions cloud = Life.Cloud;
        var boxTaken = new Saved<DateTime>("KEY_LAST_REWARD_DAY", default);
        Prepare("", won: 15);
        LogIn();
        Assert.Equal(0, ChallengeManager.Tickets);

        // The challenge opens on the way, too late for the day's first login.
        SavedProgress.Write(won: 40);
        Assert.Equal([(2, 2), (3, 0)], Today(withBox: false));
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Assert.Equal([(0, 2), (1, 0)], Today(withBox: false));
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Assert.Equal([(0, 3), (1, 0)], Today(withBox: true));

        (int, int)[] Today(bool withBox)
        {
            Life.Cloud = CloudOptions.None;
            Start();
            boxTaken.Value = withBox ? SteadyClock.Today : boxTaken.Value;
            Life.Cloud = cloud;
            return [LogInAndPlay(), LogInAndPlay()];
        }

        (int, int) LogInAndPlay()
        {
            LogIn();
            (int, int) seen = (User.LoginToServerCountToday, ChallengeManager.Tickets);
            GameUserItemManager.Instance.RefreshItem(PurchasedItem.Item_Challenge, 0);
            return seen;
        }
    }

    /// <summary>The subscription brings them from level 8 on, and the goat joins on the evening of the opening.</summary>
    [Theory]
    [InlineData(1, 2, 2)]
    [InlineData(9, 10, 10)]
    public void TicketsThatWereGatheredBeforeTheChallengeOpenedLastForItsFirstDay(int gathered, int atTheOpening, int withTheGoat)
    {
        Prepare("", won: 15);
        LogIn();
        Ledger.Grant(RewardValue.Item(PurchasedItem.Item_Challenge, gathered), "Test");
        new Saved<DateTime>("KEY_LAST_REWARD_DAY", default).Value = SteadyClock.Today;
        User.StageAvailableCount = CapsConfig.Instance.OpenChallengeStageNum;
        Assert.True(ChallengeManager.OpenAtItsStage());
        Assert.Equal(atTheOpening, ChallengeManager.Tickets);

        User.FinishedStageCount = 23;
        PetManager.Instance!.OnStageFinished();
        Assert.Equal((1, withTheGoat), (PetManager.Instance.GetPetExtraChallengeChance(), ChallengeManager.Tickets));

        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        LogIn();
        Assert.Equal(2, ChallengeManager.Tickets);
    }

    [Fact]
    public void TicketsThatCameAfterMidnightDoNotComeAgainWithTheDaysFirstLogin()
    {
        Prepare("", won: 15);
        LogIn();
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        User.StageAvailableCount = CapsConfig.Instance.OpenChallengeStageNum;
        Assert.True(ChallengeManager.OpenAtItsStage());
        Assert.True(EntryFee.PayTicket());
        EntryFee.Land();

        LogIn();
        Assert.Equal((0, 0), (User.LoginToServerCountToday, ChallengeManager.Tickets));
    }

    [Fact]
    public void AClockSetBackAndForthBeginsNoDayTwiceAndHoldsUpNone()
    {
        Prepare("", won: 6);
        List<int> likes = [];
        foreach (int days in (int[])[0, -1, 1, -30, 1])
        {
            GameClock.Current.MoveCalendar(TimeSpan.FromDays(days));
            LogIn();
            likes.Add(User.SentimentChance);
            User.SaveSentimentRecord($"{likes.Count}");
        }

        Assert.Equal([3, 2, 1, 0, 3], likes);
    }
}
