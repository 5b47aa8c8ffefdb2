/*
 * Drives the developer's board on the title and the developer's panel as a user would, by taps,
 * typed fields and buttons, and then reads the player's state, the save or the log. Most of the
 * work is in the helpers: Enter writes a field through Write, clicks and lets the game run on, and
 * AssertRefused repeats that with bad texts. The game has to be started first, and _dev has to be
 * set before that, since CreateLauncher reads it.
 */
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Editor;
using Game.Modes;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.Tests.Developer;

public sealed class DeveloperToolTests : HeadlessGame
{
    private const string Title = nameof(UILogin);
    private const string Panel = nameof(UIDevelopControl);

    private bool _dev = true;

    private static LocalUser User => LocalUser.Current;

    /// <summary>
    /// The values are copied into a boxed tuple, so a result kept from earlier is a snapshot, and
    /// Assert.Equal compares it by value.
    /// </summary>
    private static object Player =>
        (User.StageAvailableCount, User.TotalStar, User.Coins, User.PetPoint, User.CurMission, User.PayScore, User.HardScore, GlobalVars.ShowFullScreenADInterval);

    [Fact]
    public void TheBoardComesWithTheThirdTap()
    {
        StartAtTitle();
        TapCorner(2);
        // Two taps must not be enough; the third is made on its own to show that it is the one
        // that counts.
        Assert.False(Windows.Get<UILogin>().GetChild("DebugBoard").Active);
        TapCorner(1);
        Assert.True(Windows.Get<UILogin>().GetChild("DebugBoard").Active);
        Assert.False(GameEnviroment.Instance.TestAD);
    }

    [Fact]
    public void AnEditionWithoutCodesGetsThemByTheThirdTap()
    {
        _dev = false;
        DB.Open(SaveFolder);
        // Written before Start, so that the game begins with this save.
        DB.SetInt("StageAvailableCount", 2);
        Start();
        // Turned off before the title is reached, so that the later check can only succeed through
        // the taps.
        GameEnviroment.Instance.UseRewardCode = false;
        PlayUntil(Title);
        TapCorner(2);
        Assert.False(GameEnviroment.Instance.UseRewardCode);
        TapCorner(1);
        Assert.True(GameEnviroment.Instance is { UseRewardCode: true, TestAD: true });
        // Without Dev the same three taps turn on the codes but leave the board hidden, unlike in
        // the test above.
        Assert.False(Windows.Get<UILogin>().GetChild("DebugBoard").Active);
    }

    [Fact]
    public void BadInputIsMarkedAndChangesNothing()
    {
        OpenBoard();
        AssertRefused(Title, "JumpToInput", "JumpToBtn", "0");
        // A mission of 9999 is refused, whereas a stage of 9999 is accepted and cut to the last
        // stage, as the jump test shows.
        AssertRefused(Title, "JumpToInput", "JumpMissionBtn", "9999");
        AssertRefused(Title, "JumpToInput", "ChangePayScoreBtn");
        OpenPanel();
        // OKBtn4 reads both fields, so the other one gets a good value and a refusal can only come
        // from the field under test.
        Write(Panel, "StarNum", "2");
        AssertRefused(Panel, "StageTxt1", "OKBtn4", "0");
        Write(Panel, "StageTxt1", "9");
        AssertRefused(Panel, "StarNum", "OKBtn4");
        AssertRefused(Panel, "GoldTxt", "OKBtn2");
        AssertRefused(Panel, "PetPointTxt", "OKBtn3");
        AssertRefused(Panel, "HardScoreTxt", "OKBtn5");
        AssertRefused(Panel, "AdSpaceTxt", "OKBtn6");
        AssertRefused(Panel, "MissionTxt", "OKBtn7", "9999");
        Assert.Empty(Faults);
    }

    [Fact]
    public void JumpsStopAtTheLastStageAndAnEarlyOneBringsTheGiftBoxBack()
    {
        OpenBoard();
        Enter(Title, "JumpToInput", "JumpToBtn", "9999");
        // 9999 is cut to the stage count. The board's jump leaves the last stage unfinished, while
        // the panel's jump below counts it as finished too.
        Assert.Equal((CapsConfig.TotalStageCount - 1, CapsConfig.TotalStageCount), (User.FinishedStageCount, User.StageAvailableCount));

        // Puts the gift box at stage 16. A jump beyond it leaves it there, but the jump to 13
        // lands before it and brings it back to 4.
        DB.SetInt("GiftGuidStage", 16);
        Write(Panel, "StarNum", "2");
        Enter(Panel, "StageTxt1", "OKBtn4", "9999");
        Assert.Equal((CapsConfig.TotalStageCount, CapsConfig.TotalStageCount), (User.FinishedStageCount, User.StageAvailableCount));
        Assert.Equal(16, GiftBox.Stage);

        Enter(Panel, "StageTxt1", "OKBtn4", "13");
        // Before stage 13 lie 12 stages with 2 stars each, which gives 24.
        Assert.Equal((24, 4), (User.TotalStar, GiftBox.Stage));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheStagesOfADayAreLogged()
    {
        StartAtTitle();
        Enter(Panel, "ChallengeDay", "OKBtn8", "2026-06-01");
        Assert.Contains(Logged(LogLevel.Info), line => line.Contains(ChallengeManager.GetChallengeStageStr(new DateTime(2026, 6, 1)), StringComparison.Ordinal));
    }

    [Fact]
    public void NothingIsWrittenAfterTheWipe()
    {
        OpenBoard();
        PlayUntilLogin();
        Click(Title, "ClearBtn");
        Assert.True(BaseApplication.BaseSingleton.IsQuitting);
        // A grant would normally reach the save; running on and leaving give a late write its
        // chance before the save is opened again.
        Ledger.Grant(RewardValue.Coins(5), "Late");
        Play(0.1);
        Leave();

        DB.Open(SaveFolder);
        Assert.All(["StageAvailableCount", "Coins", "_GameKeys"], key => Assert.False(DB.HasKey(key), key));
        Start();
        PlayUntilLogin();
        // A new player starts at 1, so the wiped save has left nothing behind.
        Assert.Equal(1, User.StageAvailableCount);
    }

    [Fact]
    public void TheCloudAloneCanBeWiped()
    {
        OpenBoard();
        PlayUntilLogin();
        Click(Title, "ClearCloud");
        Agree();
        AssertSaid("DevCloudCleared");
        Assert.False(CloudStore.IsLoggedIn);
    }

    [Fact]
    public void WithoutACloudThePanelLeavesTheSave()
    {
        // With no cloud to clear, the wipe must fail as a whole and keep the local save, which
        // AssertSaid checks.
        CloudOptions = CloudOptions.None;
        StartAtTitle();
        OpenPanel();
        Click(Panel, "ClearDataBtn");
        Agree();
        AssertSaid("DevWipeFailed");
    }

    [Fact]
    public void AStageWithALessonIsWonAtOnceToo()
    {
        StartAtTitle();
        DB.SetInt("FtueType_1", 9);
        TapCorner(3);
        Play(0.4);
        Click(Title, "JumpStageCheck");
        EnterStage();
        // No move is made here: the stage has to win itself, with the lesson in the way.
        PlayUntil(() => StageTry.Current is { Game.IsWon: true });
        Assert.Empty(Faults);
    }

    protected override BaseAppLauncher CreateLauncher() => new TamsyAppLaucher(Scene, Loop) { Dev = _dev };

    private void TapCorner(int times)
    {
        for (int tap = 0; tap < times; tap++)
        {
            Click(Title, "DebugBtn");
        }
    }

    private void OpenBoard()
    {
        StartAtTitle();
        TapCorner(3);
        Play(0.4);
    }

    private void OpenPanel()
    {
        Windows.Open<UIDevelopControl>();
        PlayUntil(Panel);
    }

    /// <summary>
    /// Opens the panel again when it isn't the front window, so a test can enter several panel
    /// fields in a row, or the first one without OpenPanel.
    /// </summary>
    private void Write(string window, string field, string text)
    {
        if (window == Panel && PopUp != Panel)
        {
            OpenPanel();
        }

        WindowManager.GetUIWindow(window)!.GetChildComponent<TextInput>(field).Value = text;
    }

    private void Enter(string window, string field, string button, string text)
    {
        Write(window, field, text);
        Click(window, button);
        Play(0.3);
    }

    /// <summary>
    /// The caller's own texts come first, then nothing, a word, a fraction, a negative number and
    /// 9999999999, which is more than an int holds (2147483647). After each one the player must be
    /// unchanged and the field's mark visible.
    /// </summary>
    private void AssertRefused(string window, string field, string button, params string[] also)
    {
        object before = Player;
        foreach (string text in also.Concat(["", "many", "1.5", "-1", "9999999999"]))
        {
            Enter(window, field, button, text);
            Assert.Equal(before, Player);
            Assert.True(WindowManager.GetUIWindow(window)!.GetChild(field).Find("Refused")!.Active, $"{field}: {text}");
        }
    }

    private void Agree()
    {
        PlayUntil(nameof(UIMessageBox));
        Click(nameof(UIMessageBox), "RightBtn");
    }

    /// <summary>The game goes on, with its save.</summary>
    private void AssertSaid(string key)
    {
        PlayUntil(() => PopUp == nameof(UIMessageBox) && Windows.Get<UIMessageBox>().GetChildComponent<Label>("MessageLabel").Text == Localization.Get(key));
        Assert.False(BaseApplication.BaseSingleton.IsQuitting);
        // The 2 tells the old save from a wiped one, where the count starts at 1.
        Assert.Equal(2, DB.GetInt("StageAvailableCount"));
    }
}
