/*
 * Takes the daily gift from its window and checks that it is paid once, whatever interrupts it: a
 * kill, the back key or a skipped video. The constructor starts the game before stage 14 and
 * clears the day of the last gift, so each test begins with a gift to take. The last test starts
 * anew with a damaged table instead.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Rewards;

namespace Game.Tests.Gifts;

public sealed class SignInTests : GiftGame
{
    public SignInTests()
    {
        StartBefore(14);
        GlobalVars.CurAppFlow = TAppFlow.LoginScreen;
        // With a day left here the gift could count as taken, and OKBtn would have nothing to pay.
        LocalUser.Current.DailyGetRewardDay = 0;
    }

    private static int FirstGift => SignIn.Instance!.Rewards[0].Value;

    [Fact]
    public void AKillInTheFlightLosesNothingAndPaysNothingTwice()
    {
        Windows.Open<UIDailyRewards>();
        PlayUntil("UIDailyRewards");
        Click("UIDailyRewards", "OKBtn");
        // Stops at the first tick on which the gift counts as taken; the kill then loses whatever
        // wasn't saved by that moment.
        PlayUntil(() => !SignIn.IsDue);
        KillAndStart();

        Assert.Equal(((FirstGift, 0, 0), false), (Holdings, SignIn.IsDue));
    }

    [Fact]
    public void TheButtonThatWasPressedStaysUntilTheGiftHasArrived()
    {
        UIDailyRewards window = Windows.Open<UIDailyRewards>();
        Node pressed = window.GetChild("OKBtn");
        PlayUntil("UIDailyRewards");
        Click("UIDailyRewards", "OKBtn");
        PlayUntil(() => window.GetChild("WatchVideo").Active || window.GetChild("CloseBtn").Active);
        // The payment has ended and one of the next buttons is active, but the pressed one must
        // still be there. It goes only by the time WatchVideo can be reached.
        Assert.Equal((false, "UIBtnSign", true), (window.IsPaying, window.GetChildComponent<Label>("OKText").Key, pressed.Active));

        PlayUntil(() => Scene.Touches.ReachOf(window.GetChild("WatchVideo")).Possible);
        Assert.False(pressed.Active);
    }

    [Fact]
    public void TheBackKeyWaitsForTheGiftAndDoesntLoseItsVideo()
    {
        UIDailyRewards window = Windows.Open<UIDailyRewards>();
        PlayUntil("UIDailyRewards");
        Click("UIDailyRewards", "OKBtn");
        PlayUntil(() => window.IsPaying);
        // Pressed during the payment, the key must not close the window, or WatchVideo would never
        // come within reach. The second press does close it.
        PressEscape();
        PlayUntil(() => Scene.Touches.ReachOf(window.GetChild("WatchVideo")).Possible);

        PressEscape();
        PlayUntil(() => !window.Visible);
    }

    [Fact]
    public void AVideoThatTheBackKeyStartsIsUsedUpThoughItIsSkipped()
    {
        Button video = Windows.Open<UIDailyRewards>().GetChildComponent<Button>("WatchVideo");
        PlayUntil("UIDailyRewards");
        Click("UIDailyRewards", "OKBtn");
        PlayUntil(() => video is { Enabled: true, Node.Active: true });
        Click("UIDailyRewards", "WatchVideo");
        PlayUntil("UIADVideoTip");
        PressEscape();
        PlayUntil("UIVideo");
        // The first escape, on the tip, leads into the video; this one skips it. Nothing is added
        // to the first gift, and the button stays in view but disabled.
        PressEscape();
        Play(1);

        Assert.Equal(((FirstGift, 0, 0), true, false), (Holdings, video.Node.ActiveInTree, video.Enabled));
    }

    [Theory]
    [InlineData("")]
    [InlineData("1 gold:5\n2\n3 gold:5\n4 gold:5\n5 gold:5\n6 gold:5\n7 gold:5")]
    [InlineData("1 gold:5\n2 gold:5")]
    public void ADamagedTableSwitchesOnlyTheSignInOff(string table)
    {
        // The game starts first and gets its damaged table before the first tick, so the loading
        // that follows reads it. The table is written into a copy, which leaves the shared content
        // as it is.
        Start();
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        File.WriteAllText(Path.Combine(ConfigFiles.ContentFolder, "Config", "DailyRewards.txt"), table);
        PlayUntil("UILogin");

        Assert.Null(SignIn.Instance);
        Assert.False(MapPopManager.PopDailyReward());
        Assert.Contains(Faults, fault => fault.Contains("DailyRewards"));
    }

    private static void MoveClock(int days) => GameClock.Current.MoveCalendar(TimeSpan.FromDays(days));
}
