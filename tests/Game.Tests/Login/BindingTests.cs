/*
 * Checks what binding a social id does to accounts, names, coins and the head picture. Prepare
 * sets up a save, LogIn logs it in, CloudOrders decides how the cloud answers a kind of request,
 * and Bind runs the social login to its end. Two saves in one test meet in the same cloud, so the
 * second can find what the first left there.
 */
using Engine.Pictures;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.Login;

public sealed class BindingTests : LoginTest
{
    private const string SocialId = "social-7";

    /// <summary>One white pixel.</summary>
    private static readonly byte[] Gif = Convert.FromBase64String("R0lGODlhAQABAIAAAP///wAAACwAAAAAAQABAAACAkQBADs=");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASocialIdLeadsAnotherSaveToTheSameAccountAndEarnsNoCoinsThere(bool searchFails)
    {
        Prepare("first", won: 8);
        LogIn();
        Assert.Equal(("done", 50), (Bind(), GlobalVars.GiveFacebookGold));
        // Bind passes an https address, and the account is expected to hold it with http.
        Assert.Equal((KiiUserType.SocialUser, "http://picture"), (Login.CurrentUser.UserType, Login.CurrentUser.HeadUrl));

        // This save has its own device and fewer wins, but binds the same social id. It must end
        // in the first account, with number 10001 and stage 9 open after 8 wins, and the 50 coins
        // on offer must drop to 0.
        Prepare("second", won: 2, device: "another-device");
        LogIn();
        CloudOrders.Order(searchFails ? CloudAnswer.Fail : CloudAnswer.Ok, "login");
        Assert.Equal(("done", 0), (Bind(), GlobalVars.GiveFacebookGold));
        LogIn();
        Assert.Equal((SocialId, 10001, 9, "Nick"), (Login.Account, Login.CurrentUser.NumberId, User.StageAvailableCount, User.DisplayName));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABindingThatFailsLeavesTheOldNameAndTheOldAccount(bool loggedOut)
    {
        Prepare("", won: 8);
        DB.SetString("DisplayName", "Marigold");
        LogIn();
        // The login works and only the request to users/me fails, so the binding breaks off after
        // it has begun. The name Nick must then be found neither in User nor in the save.
        CloudOrders.Order(CloudAnswer.Fail, "users/me");
        Assert.Equal(("failed", KiiLoginState.LoginFailed), (Bind(), Login.CurrLoginState));
        if (loggedOut)
        {
            Login.LogOut(keepName: true);
        }

        Assert.Equal(("Marigold", "Marigold"), (User.DisplayName, DB.GetString("DisplayName")));
        // The retry must log in by the device and not by the social id, and find the same account
        // number as before.
        Login.RetryAutoLogin();
        PlayUntilLogin();
        Assert.Equal((KiiLoginState.LoginSuccess, Device, 10001, "Marigold"), (Login.CurrLoginState, Login.Account, Login.CurrentUser.NumberId, User.DisplayName));
    }

    [Fact]
    public void APictureBecomesTheHeadOnceAndComesToAnotherSave()
    {
        Prepare("first", won: 8);
        // PutCloudFile is given an empty text, and the bytes of the GIF are then written over that
        // file.
        PutCloudFile("Files/face.gif", "");
        File.WriteAllBytes(Path.Combine(CloudFolder, "Files/face.gif"), Gif);
        DB.SetString("SocialHeadUrl", "https://files.cloud.invalid/face.gif");
        Start();
        // With publishing refused, the picture's address must stay in the save, so that a later
        // login can try again.
        CloudOrders.Order(CloudAnswer.Fail, "publish");
        PlayUntilLogin();
        Assert.True(DB.HasKey("SocialHeadUrl"));

        DB.SetInt("LastLoginToServerDay", 0);
        LogIn();
        string address = Login.GetUserHeadStr(null);
        Assert.StartsWith("http://", address);
        // Once the picture is published the address is gone from the save, and ChangeHead has
        // nothing left to do.
        Assert.Equal((false, false), (DB.HasKey("SocialHeadUrl"), Login.ChangeHead()));
        byte[] published = [];
        CloudTransport.Fetch(address, (file, _) => published = file);
        PlayUntilAnswered();
        // The account's picture must not be the GIF that was fetched: it has to be stored in
        // another format.
        Assert.Equal((true, false), (published.Length > 0, PictureFile.IsGif(published)));

        Prepare("second", won: 8);
        LogIn();
        Click("UILogin", "PlayBtn");
        PlayUntilMap();
        // The map must show the very picture object that Login holds, here in a save that never
        // had the social address.
        Assert.Same(Assert.IsType<Picture>(Login.MyHeadImg), Scene.Find("HeadObj")!.Find<Engine.Ui.Sprite>("SocialHead3d")!.Loose);
        Assert.Empty(Faults);
    }

    /// <summary>As the social login does it.</summary>
    private string Bind()
    {
        // The result tells which callback ran. The 50 coins are set first, so that a test can see
        // whether the binding keeps them or takes them away. The second wait lets requests that
        // are still open after the callback be answered.
        string? end = null;
        GlobalVars.GiveFacebookGold = 50;
        Login.RegeisterToLoginWithSocial(SocialId, "Nick", "https://picture", () => end = "done", () => end = "failed");
        PlayUntil(() => end is not null);
        PlayUntilAnswered();
        return end!;
    }
}
