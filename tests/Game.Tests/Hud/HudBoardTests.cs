/*
 * Plays the map with the HUD's boards at its sides and checks which boards show, where they stand,
 * what their buttons open and what their labels say. Most tests run StartOnMap, then either
 * OpenEverything or a few values of their own followed by RefreshLeftOrRightMenu, and then let the
 * loop run before they look. Time moves in two ways: Play runs the loop, so that things slide and
 * count, while PassMinutes shifts the calendar at one stroke. The last tests watch what running
 * countdowns cost in memory and in writes to the save.
 */
using System.Numerics;
using System.Reflection;
using Engine.Device;
using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.Tests.Hud;

public sealed class HudBoardTests : HudGame
{
    /// <summary>
    /// The names come in the order of Hud.Boards.All, and the expected lists below rely on that
    /// order. A board counts when it is both open and active in the tree.
    /// </summary>
    private static IEnumerable<string> Boards => Hud.Boards.All.Where(board => board.IsOpen && board.Node.ActiveInTree).Select(board => board.Node.Name);

    /// <summary>
    /// A board pulses when its TweenScale is enabled. PiggyBoard is left out of the count whatever
    /// its tween does.
    /// </summary>
    private static IEnumerable<string> Pulsing => Boards.Where(name => name != "PiggyBoard" && Child(name).Get<TweenScale>() is { Enabled: true });

    [Fact]
    public void EachOpenFeatureHasItsBoard()
    {
        StartOnMap();
        OpenEverything();
        // OpenEverything does not bring these two boards, so they are excepted here.
        Assert.All(Hud.Boards.All.Where(board => board.Node.Name is not ("BuffBoard" or "ChristmasBoard")), board =>
            Assert.True(board.Node.ActiveInTree));
    }

    [Theory]
    [InlineData(4, "")]
    [InlineData(5, "MissionBoard")]
    [InlineData(12, "DailyRewardBoard MissionBoard")]
    [InlineData(25, "DailyRewardBoard MissionBoard RiddleBoard LuckyDrawBoard PiggyBoard ChasingBoard")]
    public void ClosedFeaturesHaveNoBoardAndOthersComeWithTheirStage(int finished, string boards)
    {
        // The map starts with 35 finished stages, and the row's number replaces them afterwards.
        // The boards follow at RefreshLeftOrRightMenu, so every value has to be set before that
        // call.
        StartOnMap();
        LocalUser.Current.FinishedStageCount = finished;
        LocalUser.Current.StageAvailableCount = finished + 1;
        LocalUser.Current.DailyGetRewardDay = 0;
        ChallengeManager.HasOpenChallenge = false;
        Hud.RefreshLeftOrRightMenu();
        // Except keeps the order of the boards, so the joined string also checks their order. The
        // five names taken out do not depend on the stage here.
        Assert.Equal(boards, string.Join(' ', Boards.Except(["VideoADBoard", "MapBoard", "SubscribeBoard", "UserBoard", "SocialBoard"])));
    }

    [Fact]
    public void AllTogetherFitTheLowestScreenInEveryLanguageAndLeaveItsMiddleFree()
    {
        StartOnMap();
        // The bounds checked below are half of this size to each side, 320 and 480, because the
        // HUD's origin lies in the middle of the screen.
        Scene.Services.Screen.Resize(640, 960);
        OpenEverything();
        // With the buff board shown as well, ChristmasBoard is the only one still missing, so the
        // boxes are measured at their most crowded.
        Hud.ShowBuffBoard();
        Play(1);
        Assert.Equal(["ChristmasBoard"], Hud.Boards.All.Select(board => board.Node.Name).Except(Boards));

        List<Button> buttons = Hud.Hud.Node.AllBelow<Button>();
        var places = buttons.Where(button => button.Node.ActiveInTree).Select(button => (button.Node.Name, Box: BoxOf(button.Node))).ToList();
        Assert.All(places, place =>
        {
            Assert.True(place.Box.Min.X >= -320 && place.Box.Max.X <= 320 && place.Box.Min.Y >= -480 && place.Box.Max.Y <= 480, $"{place} is cut");
            Assert.DoesNotContain(places, other => other != place && Meet(place.Box, other.Box));
            // This rectangle is the middle of the screen that has to stay free for the map.
            Assert.False(Meet(place.Box, (new(-210, -350), new(210, 260))), $"{place} stands in the road");
        });

        foreach (Language language in Enum.GetValues<Language>())
        {
            // The labels take up the new language at the refresh and the tick, so both must come
            // before the texts are checked.
            Scene.Services.Texts.Language = $"{language}";
            Hud.RefreshLeftOrRightMenu();
            Loop.Tick();
            Assert.Empty(TextCheck.FaultsBelow(Hud.Hud.Node));
        }

        // The comparisons are strict, so boxes that only share an edge do not meet: one that ends
        // at x 100 and one that begins at 100 are apart.
        static bool Meet((Vector2 Min, Vector2 Max) a, (Vector2 Min, Vector2 Max) b) => a.Min.X < b.Max.X && b.Min.X < a.Max.X && a.Min.Y < b.Max.Y && b.Min.Y < a.Max.Y;

        static (Vector2 Min, Vector2 Max) BoxOf(Node button)
        {
            BoxCollider box = button.Get<BoxCollider>()!;
            // Corners at 0.45 of the size instead of 0.5 shrink the box by a twentieth on each
            // side. A collider 100 wide counts as 90, so neighbours may overlap a little at their
            // rims.
            return (Corner(-0.45f), Corner(0.45f));

            Vector2 Corner(float side) => Hud.Hud.Node.ToLocal(button.ToWorld(new Vector3(box.Center + (box.Size * side), 0))).AsVector2();
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(9)]
    public void ABoardThatComesPushesTheOthersGentlyAndTakesNoPressThatWasMeantForThem(int ticksLater)
    {
        StartOnMap();
        Play(1);
        Assert.False(Sees("DailyRewardBoard"));
        // The point is taken before anything moves. The finger later comes down where the mission
        // button used to be, as that of a player would who aimed before the new board came.
        Vector2 missions = Scene.Touches.ReachOf(Child("MissionBtn")).Point;
        Node board = Child("MissionBoard");
        float place = board.Position.Y;

        // This brings the daily reward board, which takes its place above the missions and pushes
        // them down.
        LocalUser.Current.DailyGetRewardDay = 0;
        Hud.RefreshLeftOrRightMenu();
        for (int tick = 0; tick < ticksLater; tick++)
        {
            float before = board.Position.Y;
            Loop.Tick();
            // Every tick must move the board down by at least 1 and at most 30 units, so it
            // neither waits nor jumps.
            Assert.InRange(before - board.Position.Y, 1, 30);
        }

        Finger(InputKind.Press, missions);
        // The finger stays down while the slide ends 120 units below the start. The release at the
        // old point must still count for the mission button that took the press.
        Play(0.5);
        Assert.Equal(place - 120, board.Position.Y, 0.5);
        Finger(InputKind.Release, missions);
        Assert.Equal("UIMission", PopUp);

        Windows.CloseFront();
        Play(1);
        // Once all is at rest, the new board must take presses of its own.
        Press("DailyRewardBtn");
        Assert.Equal("UIDailyRewards", PopUp);
    }

    [Fact]
    public void EachButtonOpensItsWindow()
    {
        StartOnMap();
        OpenEverything();
        Play(0.5);
        (string Button, string Window)[] ways =
        [
            ("DailyRewardBtn", "UIDailyRewards"), ("MissionBtn", "UIMission"), ("LuckyDrawBtn", "UIActivityDraw"), ("RiddleBtn", "UIRiddleRetry"),
            ("GiftBagBtn", "UIGift"), ("PiggyBtn", "UIPiggyInfo"), ("CollectionBtn", "UICollectionInfo"), ("ChasingBtn", "UIChasingInfo"),
            ("WinningBtn", "UIWinningStreak"), ("SocialBtn", "UISocial"), ("MyInfoBtn", "UIUserInfo"), ("SubscribeBtn", "UISubscribe"),
        ];
        foreach ((string button, string window) in ways)
        {
            Press(button);
            Assert.Equal(window, PopUp);
            Windows.CloseFront();
            // The pause lets the closed window leave, or it could stand in the way of the next
            // button, and Press fails on a button it can't reach.
            Play(0.6);
        }

        // After a failed login the same button opens no window.
        Login.ChangeLoginState(KiiLoginState.LoginFailed);
        Press("MissionBtn");
        Assert.Null(PopUp);
    }

    [Fact]
    public void CountdownsRunInTheirFormsAndTheirBoardsGoWithThem()
    {
        StartOnMap();
        OpenEverything();
        string[] labels = ["GiftBagCountDown", "PiggyCountDown", "CollectionCountDown", "ChasingCountDown", "HalloweenTime"];
        // The hours come from OpenEverything: 30 for the gift and 47 for the piggy. Halloween has
        // 84 hours, which is three and a half days and reads as whole days.
        Assert.Equal(["30:00:00", "47:00:00", "120:00:00", "02:00:00", "3Days"], labels.Select(Says));
        Play(0.7);
        // The boards of this menu stand 120 apart from -150 on, so -630 is the fifth place, with
        // four others above it.
        Assert.Equal(-630, Child("HalloweenBoard").Position.Y);

        // After 47.5 hours the gift, the piggy and the chase are over and their labels are gone.
        // The collection keeps 120 - 47.5 = 72.5 hours and Halloween 84 - 47.5 = 36.5, each
        // already a moment below the full half hour.
        PassMinutes(47.5 * 60);
        Assert.Equal(["", "", "72:29:59", "", "36:29:59"], labels.Select(Says));
        Assert.Equal("0", Says("PiggyCoin"));
        Assert.Contains(MapPopManager.Waiting, static window => window is UIPiggyClear);
        PlayUntilQuiet();

        // Of these 153 hours, 80 pass below and 73 remain. The hour above three days keeps the
        // label at "3d" while PlayUntilQuiet uses up some time.
        FillPiggy(hoursLeft: 73 + 80);
        GiftBagManager.Instance!.RemovePopGift();
        Hud.RefreshPiggyBoard();
        OpenHalloween(hours: 200);
        PassMinutes(80 * 60);
        PlayUntilQuiet();
        Assert.Equal("3d", Says("PiggyCountDown"));
        // The collection has run out too, so the two boards that remain have moved up to the first
        // places.
        Assert.Equal(
            [("PiggyBoard", -150), ("HalloweenBoard", -270)],
            Child("RightMenu").Children.Where(board => board.Active).Select(board => (board.Name, board.Position.Y)));
    }

    [Fact]
    public void TheProfileButtonWearsTheHeadOfTheAccount()
    {
        StartOnMap();
        Login.CurrentUser.HeadUrl = SocialPortraits.AddressOf(2);
        Windows.Open<UIComment>();
        Play(1);
        Windows.CloseFront();
        Play(1);
        Assert.True(Child("MyInfoBtn").GetBelow<SocialHeadTexture>()!.Head.Node.ActiveInTree);
    }

    [Fact]
    public void EveryButtonHasAListener()
    {
        StartOnMap();
        List<Button> buttons = [];
        Child("TopLeft").Parent!.CollectBelow(buttons);

        // Nodes are turned into strings so that a failure names the buttons without a listener.
        Assert.Empty(buttons.Where(button => button.OnClick is null).Select(button => $"{button.Node}"));
    }

    [Fact]
    public void OnlyTheFirstThatHasSomethingPulses()
    {
        StartOnMap();
        LocalUser.Current.RiddleStars.Set([.. Enumerable.Repeat(3, LocalUser.Current.RiddleStars.Length)]);
        OpenEverything();
        Assert.Equal(["VideoADBoard"], Pulsing);
        // The aim may show on several boards at once, but the pulse belongs to the first of them
        // alone.
        Assert.Equal(["VideoADBoard", "DailyRewardBoard", "MissionBoard", "RiddleBoard"], Boards.Where(name => Child(name).Find("Aim") is { Active: true }));

        // While this countdown runs, the video board no longer calls, and the pulse passes to the
        // next board in the row.
        CountDownManager.Instance.StartCountDown("MapHudCoins", 600, CountDownManager.CountDownType.Local);
        Loop.Tick();
        Assert.Equal(["DailyRewardBoard"], Pulsing);
    }

    [Fact]
    public void TheMissionsRemindAfterTwoDaysWithoutALookWhileNothingElseCalls()
    {
        StartOnMap(finished: 6);
        MissionManager.Instance!.ChangeMission(2);
        // Each call of PulsesAfter lets another day pass, so the order counts: nothing on the
        // first day, a pulse on the second.
        Assert.False(PulsesAfter(days: 1));
        Assert.True(PulsesAfter(days: 1));

        // A look at the missions starts the two days anew.
        Child("MissionBtn").Get<Button>()!.OnClick!();
        Windows.CloseFront();
        Play(1);
        Assert.False(PulsesAfter(days: 1));

        bool PulsesAfter(int days)
        {
            PassMinutes(days * 24 * 60);
            // The day that has just passed outlasts a countdown of 600 seconds, so it is started
            // again each time. Otherwise the video board would take the pulse.
            CountDownManager.Instance.StartCountDown("MapHudCoins", 600, CountDownManager.CountDownType.Local);
            Hud.RefreshLeftOrRightMenu();
            // Without an aim on the board, a pulse can only be the reminder.
            Assert.False(Child("MissionBoard").Find("Aim")!.Active);
            return Pulsing.Contains("MissionBoard");
        }
    }

    [Fact]
    public void BadgesCountMessagesTicketsAndSpins()
    {
        StartOnMap();

        // The login has brought the day's two tickets, and a free spin.
        Ledger.Grant(RewardValue.Item(PurchasedItem.ItemDrawChance, 2), "Test");
        OpenEverything();
        Assert.Equal(["", "2", "4"], Counts());

        Login.CurrentUser.Messages.AddRange([new() { MsgType = KiiMsgType.AskHeart }, new() { MsgType = KiiMsgType.AgreeUnLockHelp }, new() { MsgType = KiiMsgType.SendReduceRiddleTime }]);
        // The badge is read after three seconds, as it need not follow the messages at once. Of
        // the three messages it counts one.
        Play(3.1);
        Assert.Equal("1", Counts()[0]);

        static string[] Counts() => [Says("SocialBtn/Count"), Says("ChallengeBtn/Count"), Says("LuckyDrawBtn/Count")];
    }

    [Theory]
    [InlineData(true, "1")]
    [InlineData(false, "")]
    public void WithoutASpinTheWheelCountsDownToTheNextVideo(bool hasVideos, string spins)
    {
        StartOnMap();
        // Without Ads there are no videos, and the video board must be missing as well.
        GlobalVars.Ads = hasVideos ? GlobalVars.Ads : null;
        Ledger.Spend(RewardValue.Item(PurchasedItem.ItemDrawChance, LuckyWheel.Tickets), "Test");
        CountDownManager.Instance.StartCountDown("LuckyDrawCountDown", 3600, CountDownManager.CountDownType.Local);
        Hud.RefreshLeftOrRightMenu();
        Assert.Equal(("01:00:00", "", hasVideos), (Says("LuckyDrawBtn/ContentLabel"), Says("LuckyDrawBtn/Count"), Boards.Contains("VideoADBoard")));
        // 61 minutes lie just past the countdown of 3600 seconds. The label returns to its name,
        // and a spin appears only where a video can be shown.
        PassMinutes(61);
        Assert.Equal(("Lucky Spin", spins), (Says("LuckyDrawBtn/ContentLabel"), Says("LuckyDrawBtn/Count")));
    }

    [Fact]
    public void TheOpenMenuLiesOverAllBoards()
    {
        StartOnMap();
        OpenEverything();
        int shade = Child("BlockerBtn/Shade").Get<Widget>()!.Depth;
        // A widget of the same depth as the shade fails too, since equal depths do not settle
        // which one lies on top.
        Assert.Empty(Hud.Boards.All.SelectMany(board => board.Node.AllBelow<Widget>()).Where(part => part.Node.ActiveInTree && part.Depth >= shade).Select(part => $"{part.Node}"));
    }

    [Fact]
    public void ABuffSaysWhatItDoesForAMoment()
    {
        StartOnMap();
        Hud.ShowBuffBoard();
        Play(0.4);
        Press("BuffScore");
        // The second press comes while the first tip still shows, and must replace its text.
        Press("BuffColor");
        Assert.Equal((true, "Subscribe_Reward5"), (Sees("BuffTips"), Child("LabelBuffTips").Get<Label>()!.Key));
        Play(2);
        Assert.False(Sees("BuffTips"));

        Press("BuffScore");
        Hud.HideAllItem(true);
        // The hidden HUD would make Sees false in any case, so the node's own Active is read to
        // show that the tip itself was put away.
        Assert.False(Child("BuffTips").Active);
    }

    [Fact]
    public void ABoardPushesAwayNoWindowThatHasJustCome()
    {
        StartOnMap();
        Windows.Open<UIComment>();
        // The listener is called directly because a finger could not reach the button behind the
        // window.
        Child("MapBtn").Get<Button>()!.OnClick!();
        Assert.Equal("UIComment", PopUp);
    }

    [Fact]
    public void NothingIsAllocatedWhileAllCountdownsRun()
    {
        StartOnMap();
        OpenEverything();
        // Using a heart starts the heart countdown, so that one runs as well.
        HeartManager.UseHeart();
        CountDownManager.Instance.StartCountDown("MapHudCoins", 600, CountDownManager.CountDownType.Local);
        // One second of play before the measurement keeps what is made once at the start out of
        // the count.
        Play(1);
        string before = Says("HeartTime") + Says("CollectionCountDown");

        Assert.Equal(0, Garbage.Of(() => Play(3.5)));
        // The labels must have changed, or the zero above would only show that nothing was
        // running.
        Assert.NotEqual(before, Says("HeartTime") + Says("CollectionCountDown"));
    }

    [Fact]
    public void CountdownsWriteNothingToTheSaveBetweenTwoSavingsOfThePlayTime()
    {
        StartOnMap();
        OpenEverything();
        Play(3);
        // The save is reached by the name of a private field of DB, so renaming that field breaks
        // this test and not the build.
        var save = (Dictionary<string, object>)typeof(DB).GetField("_values", BindingFlags.NonPublic | BindingFlags.Static)!.GetValue(null)!;
        for (int tick = 0; tick < 25 * Ticks.PerSecond; tick++)
        {
            var before = new Dictionary<string, object>(save);
            Loop.Tick();
            // Comparing pairs of key and value finds new entries as well as changed ones.
            string[] written = [.. save.Except(before).Select(entry => entry.Key)];
            // A tick may write nothing. If it writes, PlayTime must be among the keys, so that
            // other values are saved along with it and cause no saving of their own.
            Assert.True(written is [] || written.Contains("PlayTime"), string.Join(' ', written));
        }
    }
}
