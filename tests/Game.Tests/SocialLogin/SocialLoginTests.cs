using Engine.Ui;
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.OutOfReach;
using Game.Social;

namespace Game.Tests.SocialLogin;

public sealed class SocialLoginTests : LoginTest
{
    private const string Nick = "Robin";

    private static SocialLoginManager Social => SocialLoginManager.Instance;

    private static SocialLoginState State => SocialLoginManager.State;

    /// <summary>
    /// Derived from the name alone, so connecting with the same name from another save leads to the
    /// same account.
    /// </summary>
    private static string SocialId => SocialStandIn.ProfileOf(Nick).Id;

    [Fact]
    public void TheSameNameBringsStagesAndHeadToAnEmptySaveButNoCoins()
    {
        // Eight stages won make stage 9 available, and this 9 is what the second save, with a
        // single stage won, has to receive below.
        Begin("first", won: 8);
        Connect();
        // The first connection of an account pays 50 coins.
        Assert.Equal((SocialLoginState.Success, 50, SocialId), (State, User.Coins, Login.Account));
        string head = Login.GetUserHeadStr(null);
        Assert.Contains("kii", head);
        Assert.Equal(224, Login.MyHeadImg!.Width);

        // Neither the token nor the password can be read anywhere.
        string[] secrets = [new SavedSecret("FBToken").Value, CloudInitializing.Instance!.Password];
        string written = DB.GetString("FBToken") + string.Join('\n', TakeLog().Select(entry => entry.Event + string.Join(' ', entry.Values)));
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, written));

        Begin("second", won: 1, "another-device");
        Connect();
        // The account was paid when the first save connected, so this one has 9 stages and the
        // head but 0 coins.
        Assert.Equal((SocialLoginState.Success, 0, 9, Nick, head), (State, User.Coins, User.StageAvailableCount, User.DisplayName, Login.GetUserHeadStr(null)));
        Assert.NotNull(Login.MyHeadImg);
        Assert.DoesNotContain(TakeLog(), entry => entry.Event.Contains("try save head"));
        PlayUntil("UIDownloadProgress");
        Click("UIDownloadProgress", "OKBtn");
        PlayUntil("UISocialLoginConnect");
        Assert.False(Windows.Front!.GetChild("Gold").Active);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(SocialAnswer.Cancel, false)]
    [InlineData(SocialAnswer.Fail, true)]
    public void ItRainsOnlyWhenSomethingWentWrong(SocialAnswer answer, bool rains)
    {
        Begin("", won: 1);
        SocialStandIn.Order(answer);
        PressLogin();
        PlayUntil(static () => State == SocialLoginState.Failed);
        // Both answers end in Failed, so the state can't tell them apart; the window shows its
        // Gloom for Fail but not for Cancel.
        Assert.Equal(rains, Windows.Get<UISocialLoginConnect>().GetChild("Gloom").Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AKillWhileConnectingLosesNothingAndPaysNothingTwice(bool beforeTheAnswer)
    {
        Begin("", won: 8);
        SocialStandIn.Order(SocialAnswer.Done, Nick);
        PressLogin();
        // One row stops while the registration is under way, seen by its log entry, spelt as the
        // game writes it. The other stops when connecting has succeeded.
        PlayUntil(() => beforeTheAnswer ? TakeLog().Any(entry => entry.Event.Contains("regeister social")) : State == SocialLoginState.Success);
        Play(0.02);
        Kill();

        LogIn();
        Assert.Equal(SocialId, Login.Account);
        // The account is already the social one in both rows, but a kill before the answer leaves
        // the connecting to be done again.
        if (beforeTheAnswer)
        {
            Connect();
        }

        PlayUntilAnswered();
        // Exactly 50 coins: 0 would mean that the kill lost the reward, 100 that it was paid
        // twice.
        Assert.Equal((SocialLoginState.Success, 50, Nick), (State, User.Coins, User.DisplayName));
        Assert.Contains("kii", Login.GetUserHeadStr(null));
        Assert.False(Windows.IsVisible<UILogin>() && !GlobalVars.IsLoading);
    }

    [Fact]
    public void TheAuthorisationLastsItsDaysAndFindsTheAccountWithoutAToken()
    {
        Begin("", won: 8);
        Connect();
        // Without this token the account has to be found through the social authorisation that is
        // still stored.
        DB.DeleteKey("kiitoken");
        Pass(days: 43);
        Assert.Equal((SocialLoginState.Success, SocialId, 10001), (State, Login.Account, Login.CurrentUser.NumberId));

        // 43 days after connecting the authorisation still held; at 43 + 1.5 = 44.5 days it has
        // run out.
        Pass(days: 1.5);
        Assert.Equal((SocialLoginState.UnLogin, false), (State, SocialLoginManager.HasLogined()));
        Connect();
        // Still 50 coins, so renewing the authorisation pays nothing.
        Assert.Equal((SocialLoginState.Success, true, 50), (State, SocialLoginManager.HasLogined(), User.Coins));

        DB.DeleteKey("kiitoken");
        // With both keys gone nothing leads to the social account, and the login falls back to the
        // one of the device.
        DB.DeleteKey("FBID");
        LogIn();
        Assert.Equal((Device, false), (Login.Account, SocialLoginManager.HasLogined()));
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void AFailedBindingKeepsNameAndAccountAndTheNextAttemptPays(CloudAnswer trouble)
    {
        Begin("", won: 8);
        // The order is tied to users/me, so other requests are answered as usual and the trouble
        // strikes there.
        CloudOrders.Order(trouble, "users/me");
        Connect();
        Assert.Equal((SocialLoginState.Failed, KiiLoginState.UnLogin, false), (State, Login.CurrLoginState, SocialLoginManager.HasLogined()));
        Assert.Equal(("Marigold", "Marigold", 0), (User.DisplayName, DB.GetString("DisplayName"), User.Coins));

        // A success reported after the attempt has failed must change nothing: the state stays
        // Failed and no loading begins.
        Social.ChangeSDKState(SocialLoginState.Success);
        Assert.Equal((SocialLoginState.Failed, false, false), (State, Social.AdapterLoginResult, GlobalVars.IsLoading));

        Click("UISocialLoginConnect", "OKBtn");
        Connect();
        // The number is 10001 again, so the second attempt has kept the player's account, and the
        // reward held back by the failure is now paid.
        Assert.Equal((SocialLoginState.Success, true, 10001, 50), (State, Social.AdapterLoginResult, Login.CurrentUser.NumberId, User.Coins));
        Assert.Empty(Faults);
    }

    [Fact]
    public void WhicheverRequestFailsOnTheWayToAnOldAccountTheNextAttemptFindsIt()
    {
        Begin("first", won: 8);
        Connect();
        for (int spared = 0; spared < 9; spared++)
        {
            Begin($"save{spared}", won: 2, $"device{spared}");
            // Orders spared good answers and then one failure: for spared = 2 that is Ok, Ok,
            // Fail, so the third request fails.
            for (int i = 0; i <= spared; i++)
            {
                CloudOrders.Order(i < spared ? CloudAnswer.Ok : CloudAnswer.Fail);
            }

            Connect();
            // Orders not yet used up must go, or the failure could strike the second attempt.
            Only<CloudOrders>.Clear();
            // Not each failing request has to fail the connecting, so the second attempt is made
            // only where it did.
            if (State == SocialLoginState.Failed)
            {
                // A failed attempt leaves the save as it was: its own name, and stage 3 after 2
                // wins. Spared stands on both sides so that a failing assertion shows its round.
                Assert.Equal((spared, "Marigold", 3), (spared, User.DisplayName, User.StageAvailableCount));
                Click("UISocialLoginConnect", "OKBtn");
                Connect();
            }

            Assert.Equal((spared, SocialLoginState.Success, 10001, 9, 0), (spared, State, Login.CurrentUser.NumberId, User.StageAvailableCount, User.Coins));
        }
    }

    [Fact]
    public void TheCloudIsWaitedForFortySecondsInTheForeground()
    {
        Begin("", won: 8);
        // Holds the cloud login in progress, so the social login has to wait for it until its time
        // runs out.
        Login.ChangeLoginState(KiiLoginState.Logining);
        int failures = 0;
        SocialStandIn.Order(SocialAnswer.Done, Nick);
        Social.Login(null, () => failures++);
        PlayUntil(() => State == SocialLoginState.LoginingToKii);
        Social.OnPause();
        // If these 5 seconds counted, the wait would be over 40 seconds (5 + 39.9) at the next
        // check, which still expects it to go on.
        Play(5);
        Social.OnResume();
        Play(39.9);
        Assert.Equal((SocialLoginState.LoginingToKii, 0), (State, failures));
        // 39.9 + 0.2 passes the 40 seconds, and the failure callback must have come exactly once.
        Play(0.2);
        Assert.Equal((SocialLoginState.Failed, 1, "Marigold"), (State, failures, User.DisplayName));
    }

    [Fact]
    public void ACloudThatFailsTakesTheSheetAway()
    {
        Begin("", won: 8);
        Login.ChangeLoginState(KiiLoginState.LoginFailed);
        CloudOrders.Order(CloudAnswer.Silent, "users/me");
        PressLogin();
        PlayUntil("UISocialSheet");
        // Nothing is clicked here: the sheet has to go by itself when the cloud fails.
        PlayUntil(() => !Windows.IsVisible<UISocialSheet>());
        Click("UISocialLoginConnect", "OKBtn");
        Assert.Equal((SocialLoginState.Failed, "Marigold"), (State, DB.GetString("DisplayName")));
    }

    [Fact]
    public void ANameThatShowsAsBlocksOpensItsOldAccountAndNoNewOne()
    {
        const string name = "Anna😀";
        Begin("first", won: 8);
        // No account has this name yet, so the sheet refuses to make one.
        Assert.False(TypeIntoSheet(name).Enabled);
        Click("UISocialSheet", "CancelBtn");
        Click("UISocialLoginConnect", "OKBtn");
        Connect(name: name);

        Begin("second", won: 1, "another-device");
        // The same name is accepted now that an account bears it.
        Assert.True(TypeIntoSheet(name).Enabled);
        Click("UISocialSheet", "ConnectBtn");
        PlayUntil(() => State == SocialLoginState.Success);
        Assert.Equal((9, name), (User.StageAvailableCount, SocialLoginManager.NickName));

        Button TypeIntoSheet(string typed)
        {
            PressLogin();
            PlayUntil("UISocialSheet");
            Type(typed);
            PlayUntilAnswered();
            Play(0.5);
            return Windows.Get<UISocialSheet>().GetChildComponent<Button>("ConnectBtn");
        }
    }

    [Fact]
    public void LoggingOutWaitsForTheUploadClearsTheSaveAndCanBeUndoneByConnecting()
    {
        Begin("", won: 8);
        Connect();
        PlayUntil("UISocialLoginConnect");
        UISocialLogout window = Windows.Open<UISocialLogout>();
        // Makes an upload seem to be running, so the first press must not log out but show
        // UploadFailed and leave the button for another try.
        Login.IsUploadingUserData = true;
        Click("UISocialLogout", "FBOKBtn");
        Assert.Equal(("UploadFailed", true), (window.GetChildComponent<Label>("MessageLabel").Key, window.GetChild("FBOKBtn").Active));

        Login.IsUploadingUserData = false;
        Play(0.5);
        Click("UISocialLogout", "FBOKBtn");
        // Logging out ends the application, so the game has to be started again by LogIn before
        // the cleared save can be looked at.
        PlayUntil(() => BaseApplication.BaseSingleton.IsQuitting);
        LogIn();
        Assert.Equal((SocialLoginState.UnLogin, 1, Device, true), (State, User.StageAvailableCount, Login.Account, User.IsDefaultName()));

        Windows.Open<UIFacebookPop>();
        Connect("UIFacebookPop");
        // A first connection from this pop-up would pay 100 coins, so 50 shows that the old reward
        // came back and nothing new was paid.
        Assert.Equal((SocialLoginState.Success, 9, 50, 10001), (State, User.StageAvailableCount, User.Coins, Login.CurrentUser.NumberId));
        Assert.Empty(Faults);
    }

    [Fact]
    public void ThePopUpPaysMoreAndAPlayerCanBeginAnewWithoutLeaving()
    {
        Begin("", won: 8);
        Click("UILogin", "PlayBtn");
        PlayUntilMap();
        Windows.Open<UIFacebookPop>();
        Connect("UIFacebookPop");
        // The pop-up pays 100 coins where the button of the login window pays 50.
        Assert.Equal((100, true), (User.Coins, Windows.Front!.GetChild("Gold").Active));

        Social.ResetAccountToNewUser();
        SocialLoginManager.LogOutToLoginUI(null);
        PlayUntil("UILogin");
        PlayUntilLogin();
        // Number 10002 follows the 10001 of the first account, so this is a new account and not
        // the old one emptied.
        Assert.Equal((SocialLoginState.UnLogin, 1, 10002, TAppFlow.LoginScreen), (State, User.StageAvailableCount, Login.CurrentUser.NumberId, GlobalVars.CurAppFlow));
        Assert.Empty(Faults);
    }

    [Fact]
    public void WithoutACloudEvenAConnectedPlayerHasNoSocialButton()
    {
        Begin("", won: 8);
        Connect();
        CloudOptions = CloudOptions.None;
        // The options are changed before the game starts anew, while the save still holds the
        // connection made above.
        Start();
        PlayUntil("UILogin");
        Assert.All<UIWindow>([Windows.Get<UILogin>(), Windows.Open<UISetting>(), Windows.Open<UIChangeName>()], window => Assert.False(window.GetChild("SocialLoginBtn").Active));
    }

    /// <summary>
    /// The name Marigold differs from Nick, so a test can tell whether connecting has replaced the
    /// player's own name.
    /// </summary>
    private void Begin(string save, int won, string device = Device)
    {
        Prepare(save, won, device);
        DB.SetString("DisplayName", "Marigold");
        DB.SetInt($"FtueType_{(int)IngameUi.FtueType.Map}", 100);
        LogIn();
    }

    /// <summary>
    /// Returns on success and on failure alike, so the caller has to check State.
    /// </summary>
    private void Connect(string window = "UILogin", string name = Nick)
    {
        SocialStandIn.Order(SocialAnswer.Done, name);
        PressLogin(window);
        PlayUntil(() => State is SocialLoginState.Success or SocialLoginState.Failed);
        PlayUntilAnswered();
    }

    /// <summary>A button that still grows would slip from under the finger.</summary>
    private void PressLogin(string window = "UILogin")
    {
        Play(1);
        Click(window, "SocialLoginBtn");
    }

    private void Pass(double days)
    {
        Leave();
        // The clock is replaced between leaving and logging in, so to the game the days pass while
        // it is closed.
        GameClock.Current = new ScriptedClock(GameClock.Current.Utc.AddDays(days));
        LogIn();
    }
}
