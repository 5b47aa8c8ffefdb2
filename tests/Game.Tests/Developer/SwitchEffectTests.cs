/*
 * Checks effects that hang on a developer's switch by looking with the switch off and then on.
 * Failing walks a table of effect, switch and look, and returns the rows where what is seen
 * differs from the switch, so one run names the failures together. The looks start from a game
 * that StartInStage has brought up, and they open, create or refresh what they inspect after the
 * switch is set. Two further tests follow the board's range and the next stage.
 */
using Engine.Ui;
using Game.App;
using Game.Booking;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using Game.Social;
using Game.Tests.Rewards;

namespace Game.Tests.Developer;

/// <summary>Each effect is there with its switch, and not without.</summary>
public sealed class SwitchEffectTests : HeadlessGame
{
    /// <summary>
    /// The switches are setters, so that a table row can carry the one that its effect depends on.
    /// </summary>
    private static readonly Action<bool> Developer = on => GlobalVars.DeveloperMode = on;
    private static readonly Action<bool> Tools = on => GameEnviroment.Instance.OpenDevModeOnMobile = on;
    private static readonly Action<bool> TestAD = on => GameEnviroment.Instance.TestAD = on;

    [Fact]
    public void OnTheMap()
    {
        StartInStage("trials/one-move");
        GlobalVars.GotoMap();
        PlayUntilMap();
        // Gives the piggy window a saved piggy to show before the table opens it.
        PiggyGame.Save(PiggyType.Free, 0);
        Assert.Empty(Failing(
            ("the portal", Developer, ShowsPortal),
            ("locked boosters", Developer, () => BoosterChoice.StateOf(2) != BoosterState.Locked),
            ("the player's id", Developer, ShowsId),
            ("packs unreported", Developer, () => !ReportsPack()),
            ("the piggy's field", Tools, () => Shows<UIPiggyInfo>("TestInput")),
            ("the collection's button", Tools, () => Created<UICollectionInfo>().GetChild("ButtonTest").Active),
            ("the settings' tests", TestAD, () => Shows<UISetting>("AdTests")),
            ("an early stage's booster video", TestAD, () => Shows<UIStageInfo>("AdBtn")),
            ("an early stage's interstitial", TestAD, ShowsInterstitial)));
    }

    [Fact]
    public void InAStage()
    {
        StartInStage("bars/early-stars");
        Assert.Empty(Failing(("the lesson's place", Developer, ShowsPlace)));
    }

    /// <summary>Lines and spreading areas go by the range, so a wider one would give the stage's author another game.</summary>
    [Fact]
    public void ADeveloperPlaysOnTheRangeOfAPlayer()
    {
        StartInStage("bars/early-stars");
        Developer(true);
        // Sets the board up again with the switch on, since the first set-up ran without it.
        GameLogic.Singleton.Init(1);

        Assert.Equal(5, StageTry.Current!.Game.Area.Range.Width);
    }

    /// <summary>
    /// The newest stage is 5 when Next is clicked: a player is held at 5, and a developer goes on
    /// to 6.
    /// </summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 6)]
    public void NextGoesPastTheNewestStage(bool on, int offered)
    {
        StartInStage("trials/one-move");
        Developer(on);
        LocalUser.Current.FinishedStageCount = 5;
        LocalUser.Current.StageAvailableCount = 6;
        WinStage();
        // Lowered only after the win, so that the win itself can't raise it again before the
        // click.
        LocalUser.Current.StageAvailableCount = 5;
        Click(nameof(UIRetry), "NextLevelBtn");
        Play(1);
        Assert.Equal(offered, GlobalVars.CurStageNum);
    }

    /// <summary>
    /// Looks at each row twice, off and then on. A row is right when the effect is there exactly
    /// when the switch is on, so an effect that the switch takes away is entered negated, as with
    /// the packs.
    /// </summary>
    private static List<string> Failing(params (string Effect, Action<bool> Switch, Func<bool> IsThere)[] table) =>
    [
        .. from row in table from isOn in (bool[])[false, true] where IsThere(row.Switch, isOn, row.IsThere) != isOn select $"{row.Effect}, switch {isOn}",
    ];

    private static bool IsThere(Action<bool> set, bool on, Func<bool> look)
    {
        set(on);
        bool isThere = look();
        set(false);
        return isThere;
    }

    /// <summary>
    /// OnCreate is called by hand because the window is only inspected, not opened.
    /// </summary>
    private static T Created<T>()
        where T : UIWindow, new()
    {
        T window = Windows.Get<T>();
        window.OnCreate();
        return window;
    }

    private static bool ShowsPortal()
    {
        MapPortals portals = MapController.Instance.Area.Portals;
        // The portals must be refreshed after the switch has changed, or the old state would be
        // read.
        portals.RefreshPortals();
        return portals.ToNext!.Active;
    }

    private static bool ShowsId()
    {
        UIUserInfo window = Windows.Get<UIUserInfo>();
        window.ShowOtherUserDetials(new CloudGameUser());
        return window.GetChildComponent<Label>("UserId").Text.StartsWith("ID:", StringComparison.Ordinal);
    }

    private static bool ShowsPlace()
    {
        UIFTUENew window = Windows.Get<UIFTUENew>();
        // A dialogPos of 2 is shown as "Pos3".
        new GuideDialog(window.UIObject, () => { }).Say(new FtueItem { dialogPos = 2 }, 0, thing: null, () => { });
        return window.GetChildComponent<Label>("PosTxt").Text == "Pos3";
    }

    private bool ShowsInterstitial()
    {
        // Empties the log first, so that an earlier entry can't pass for this try.
        TakeLog();
        ResultInterstitial.Instance.Try(new StageOutcome(5, default, 1, 3));
        return TakeLog().Exists(entry => entry.ToString().Contains("ShowGameAD"));
    }

    private bool Shows<T>(string child)
        where T : UIWindow, new()
    {
        bool shown = Windows.Open<T>().GetChild(child).Active;
        // Closes the window again and lets it go, so that the next look opens a new front window.
        Windows.CloseFront();
        Play(0.5);
        return shown;
    }

    private bool ReportsPack()
    {
        // The coins let the purchase go through. They are granted before the log is emptied, so
        // only entries from the purchase onward are read.
        Ledger.Grant(RewardValue.Coins(500), "Test");
        TakeLog();
        Assert.True(GiftPacks.BuyGiftBag(7));
        Windows.CloseFront();
        Play(0.5);
        return TakeLog().Exists(entry => entry.ToString().Contains("item bought"));
    }
}
