using Game.Cloud;
using Game.Config;

namespace Tests.Shared;

/// <summary>Saves that are one player's, because they share a device id.</summary>
public abstract partial class LoginTest
{
    protected const string Device = "one-device";

    /// <summary>Opens a save, which begins with so many stages won: each with two stars.</summary>
    protected void Prepare(string save, int won, string device = Device)
    {
        PutCloudFile("ServerExtend.txt", "OpenSubscribe,0|FriendCount,20|FriendPassStage,5");
        PutCloudFile("Notices.json", "[]");
        SwitchTo(save);
        DB.SetString("AutoGenDevicesId", device);
        SavedProgress.Write(won);
    }

    protected void LogIn()
    {
        Start();
        PlayUntilLogin();
        Assert.Equal(KiiLoginState.LoginSuccess, Login.CurrLoginState);
    }

    /// <summary>The work that has followed a login since the log was last taken.</summary>
    protected List<string> TakeWork() => [.. TakeLog().Where(entry => entry.Event == "after login").Select(entry => $"{entry.Values[0].Value}")];
}
