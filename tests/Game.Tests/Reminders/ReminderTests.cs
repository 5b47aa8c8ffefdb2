using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Tests.Reminders;

public sealed class ReminderTests : HeadlessGame
{
    private static NotificationManager Reminders => NotificationManager.Singleton!;

    private static int Coins => LocalUser.Current.Coins;

    private IReadOnlyList<Reminder> OnTheDevice => new ReminderStandIn(SaveFolder).Registered;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGiftOutlastsAKillAndAQuitAndIsPaidOnce(bool offline)
    {
        CloudOptions = offline ? CloudOptions.None : new CloudOptions();
        Enter();
        int coins = Coins;
        Leave();
        Assert.Equal(["The journey has only just begun. Come along!", "We’ve missed you, and kept a present for you!"], OnTheDevice.Select(reminder => reminder.Text));

        Enter(daysLater: 6);
        Assert.Empty(OnTheDevice);
        Assert.Contains(Logged(LogLevel.Info), line => line.Contains("PushBackClick:Day006_9"));
        PlayUntilAlert();
        Kill();
        Enter();
        PlayUntilAlert();
        Leave();
        Enter(daysLater: 6);
        PlayUntilAlert();
        Assert.Equal(coins, Coins);

        Click("UINoticeAlert", "MidBtn");
        Kill();
        Enter();
        Assert.Equal((coins + 30, null), (Coins, Reminders.WaitingGift));
        Assert.Empty(MapPopManager.Waiting.OfType<UINoticeAlert>());
    }

    /// <summary>The machine slept, and it is closed before the map could greet them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoComesBackToAGameThatWasLeftOpenAndEndsItIsGreetedTheNextTime(bool killed)
    {
        Enter();
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(9));
        (killed ? (Action)Kill : Leave)();
        Enter();
        PlayUntilAlert();
    }

    [Fact]
    public void WhoHasNoHeartIsAlsoToldWhenAllAreBackUnlessRemindersAreOff()
    {
        Enter();
        GlobalVars.UsePush = 0;
        Leave();
        Assert.Empty(OnTheDevice);

        Enter();
        Assert.Empty(Reminders.Promised);
        GlobalVars.UsePush = 1;
        while (HeartManager.CanUseHeart())
        {
            HeartManager.UseHeart();
        }

        DateTime full = GlobalVars.TimeUtcNow.AddHours(2.5);
        Leave();
        Assert.Equal((3, full, "Your hearts are full. On we go!"), (OnTheDevice.Count, OnTheDevice[0].Due, OnTheDevice[0].Text));
    }

    [Fact]
    public void OfSeveralThatAreDueOnlyTheLatestKeepsItsPromise()
    {
        Enter();
        PushWith("a 9 1 0 A_gift 4 gold:5\nb 9 2 0 {0}_like_you 2\nc 9 9 0 Later 4 gold:5\nd 9 1 0 Unknown 7");
        int likes = Reminders.Promised[1].TmpValue;
        Assert.InRange(likes, 1, 5);
        Assert.Equal(["A gift", $"{likes} like you", "Later"], Reminders.Device.Registered.Select(reminder => reminder.Text));

        GameClock.Current.MoveCalendar(TimeSpan.FromDays(3));
        Reminders.PopNotification();
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(9));
        Reminders.PopNotification();

        Assert.Equal((likes, null, false), (CloudGameUser.Current.PublicData.Sentiment, Reminders.WaitingGift, DB.HasKey("SaveNotification")));
    }

    [Fact]
    public void AFarewellThatPromisesNothingTakesBackTheOneBefore()
    {
        Enter();
        Assert.NotEmpty(Reminders.Promised);
        PushWith("a 9 1 0 Only_words 1");
        Assert.Empty(Reminders.Promised);
    }

    [Fact]
    public void AReminderOfFriendsAsksThoseWhoAreSuggested()
    {
        SwitchTo("ann");
        Enter();
        CloudObject entry = CloudFriendNomination.TodaysBucket().CreateNewObj();
        entry["UserId"] = CloudGameUser.Current.UserId;
        entry.Save();
        PlayUntilAnswered();

        SwitchTo("bob");
        Enter();
        string bob = CloudGameUser.Current.UserId!;
        PushWith("a 9 0 60 {0}_friends 3");
        GameClock.Current.MoveCalendar(TimeSpan.FromMinutes(2));
        Reminders.PopNotification();
        PlayUntilAnswered();

        SwitchTo("ann");
        Enter();
        Assert.Contains(CloudGameUser.Current.Messages, message => message.MsgType == KiiMsgType.SendFriendRequest && message.FromUserId == bob);
    }

    [Fact]
    public void ListsThatCannotBeReadCountAsNone()
    {
        DB.Open(SaveFolder);
        DB.SetString("SaveNotification", "[{");
        DB.EndTick();
        File.WriteAllText(Path.Combine(SaveFolder, "reminders.json"), "nothing");

        Start();
        PlayUntil(() => Match3Application.Singleton.LoadingFinished);

        Assert.Empty(Reminders.Promised);
        Assert.Empty(Faults);
    }

    /// <summary>Says farewell with this table, and reads the list as the next start would.</summary>
    private static void PushWith(string table) => CloudConfig.With(new Dictionary<string, string> { ["Notification"] = table }, () =>
    {
        Only<NotificationManager>.Clear();
        new TamsyNotification(new ReminderStandIn("")).PushNotification();
        Reminders.LoadPushNotification();
    });

    /// <summary>Starts as a player at stage 5, and goes to the map.</summary>
    private void Enter(int daysLater = 0)
    {
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(daysLater));
        DB.Open(SaveFolder);
        DB.SetInt("StageAvailableCount", 5);
        DB.SetInt("FinishedStageCount", 4);
        DB.SetInt("StageFTUEFinished", 5);
        DB.SetInt("FtueType_1", 5);
        Start();
        PlayUntil("UILogin");
        LeaveTitle();
        PlayUntilLogin();
    }

    private void PlayUntilAlert() => PlayUntil(() =>
    {
        if (Windows.Front is not (null or UINoticeAlert))
        {
            Windows.CloseFront();
        }

        return Windows.Front is UINoticeAlert { uiWindowState: UIWindowStateEnum.Show };
    });
}
