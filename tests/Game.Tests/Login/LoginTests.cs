using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.Login;

public sealed class LoginTests : LoginTest
{
    private static CloudInitializing Endpoint => CloudInitializing.Instance!;

    [Fact]
    public void ALogOutLeavesNothingOfALoginThatIsUnderWay()
    {
        Prepare("", won: 3);
        foreach (KiiLoginFlow step in (KiiLoginFlow[])[KiiLoginFlow.TryRegisterUser, KiiLoginFlow.TryLoginAccount, KiiLoginFlow.TryGetShareData])
        {
            Start();
            PlayUntil(() => CloudLoginManager.Instance?.CurrLoginFlow == step);
            Play(step == KiiLoginFlow.TryGetShareData ? 0.4 : 0);
            Login.LogOut();
            Play(2);
            Assert.Equal((KiiLoginState.UnLogin, "", null), (Login.CurrLoginState, Endpoint.Token, Login.CurrentUser.UserId));
        }
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void ATokenThatDidNotGetThroughIsKeptAndTriedAgain(CloudAnswer answer)
    {
        Prepare("", won: 3);
        LogIn();
        string token = Endpoint.Token;
        Start();
        CloudOrders.Order(answer, "users/me");
        PlayUntilLogin();
        Assert.Equal((KiiLoginState.LoginFailed, KiiLoginFlow.TryLoginWithToken), (Login.CurrLoginState, Login.CurrLoginFlow));

        Click("UICloudConnect", "ConnectFailedBtn");
        Play(0.1);
        PlayUntilLogin();
        Assert.Equal((KiiLoginState.LoginSuccess, token), (Login.CurrLoginState, Endpoint.Token));
    }

    [Theory]
    [InlineData(9)]
    [InlineData(-8)]
    public void TheDayBeginsAtThePlayersOwnMidnight(int hoursAhead)
    {
        Zone = TimeSpan.FromHours(hoursAhead);
        Prepare("", won: 6);
        DB.SetString("DisplayName", "Marigold");
        DateTime midnight = new(2026, 5, 3);
        List<(int, bool, bool)> logins = [];
        foreach (int minutes in (int[])[-30, -2, 2, 30, 23 * 60])
        {
            GameClock.Current.MoveCalendar(midnight.AddMinutes(minutes) - Zone - GameClock.Current.Utc);
            LogIn();
            bool suggested = TakeLog().Any(entry => entry.Event.Contains("FriendsNomination"));
            logins.Add((User.LoginToServerCountToday, User.SentimentChance == 3, suggested));
            Assert.Equal(midnight.AddMinutes(minutes).Date, Login.CurrentUser.LoginTime.Date);
            User.SaveSentimentRecord($"{minutes}");
        }

        Assert.Equal([(0, true, true), (1, false, false), (0, true, true), (1, false, false), (2, false, false)], logins);
    }

    [Fact]
    public void TheAnalyticsLearnHowEachTryFaredAndTheNameThatWasChosen()
    {
        Prepare("", won: 3);
        Start();
        typeof(GameEnviroment).GetProperty(nameof(GameEnviroment.EnableDesignAnalytics))!.SetValue(GameEnviroment.Instance, true);
        CloudOrders.Order(CloudAnswer.Fail, "users");
        CloudOrders.Order(CloudAnswer.Fail, "users");
        for (int tries = 0; tries < 3; tries++)
        {
            PlayUntilLogin();
            Login.RetryAutoLogin();
        }

        Login.ChangeName("Marigold");

        List<Foundation.LogEntry> log = TakeLog();
        Assert.Equal(
            ["Login Failed", "ReTryTo Login", "Re Login Failed", "ReTryTo Login", "Login Time User: time", "Login Time GetData: time", "Login Time: time", "Login Time Success: time"],
            log.Where(entry => entry.Event == "custom event" && $"{entry.Values[0].Value}".StartsWith("LoginTrack:", StringComparison.Ordinal))
                .Select(entry => string.Join(": ", [$"{entry.Values[0].Value}".Split(':')[1], .. entry.Values.Skip(1).Select(value => value.Name)])));
        Assert.Equal(["registered", "Marigold"], log.Last(entry => entry.Event == "account").Values.Select(value => value.Value));
    }

    [Fact]
    public void WithoutACloudEachStartCountsAndDoesWhatNeedsNoAccount()
    {
        string[] work = ["progress", "achievements", "missions", "reminder", "pop-ups", "subscription", "notices", "time stage", "countdowns"];
        CloudOptions = CloudOptions.None;
        foreach ((int hoursLater, int count) in ((int, int)[])[(0, 0), (1, 1), (24, 0)])
        {
            GameClock.Current.MoveCalendar(TimeSpan.FromHours(hoursLater));
            StartAtTitle();
            Play(2);
            Assert.Equal(work, TakeWork());
            Assert.Equal((count, count == 0), (User.LoginToServerCountToday, Game.Map.MapPopManager.Waiting.Any()));
        }

        Assert.Equal((KiiLoginState.OffLine, false, false), (Login.CurrLoginState, GameEnviroment.Instance.OffLineMode, Directory.Exists(CloudFolder)));
        Assert.True(Login.ChangeName("Marigold"));
    }

    [Fact]
    public void WhatWaitsForTheLoginFollowsItUnlessThePlayerHasGivenUp()
    {
        Prepare("", won: 3);
        Start();
        CloudOrders.Order(CloudAnswer.Fail);
        PlayUntilLogin();
        Assert.False(Login.ChangeName("Marigold"));
        List<string> done = [];

        CloudOrders.Order(CloudAnswer.Silent);
        Game.IngameUi.Account.Then(() => done.Add("given up"));
        Play(1);
        PressEscape();
        Assert.Equal((false, null), (Windows.IsVisible<UIConnectWaitting>(), PopUp));
        PlayUntilLogin();

        CloudOrders.Order(CloudAnswer.Fail);
        Game.IngameUi.Account.Then(() => done.Add("waited for"));
        Click("UIConnectWaitting", "RetryBtn");
        Play(2);
        Assert.Equal(["waited for"], done);
        Assert.False(Windows.IsVisible<UIConnectWaitting>());
    }
}
