/*
 * Sets up players and profile windows for the tests derived from it. OnMap brings a player through
 * login to the map, and OpenProfile and TextOf work from there.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Social;

namespace Game.Tests.Profiles;

/// <summary>Players on a map on which nothing comes by itself.</summary>
public abstract class ProfileGame : SharingTest
{
    protected ProfileGame() => PutCloudFile("ServerExtend.txt", "OpenSubscribe,0");

    protected static Node Profile => Windows.Get<UIUserInfo>().UIObject;

    protected CloudGameUser OnMap(string name, int finished = 4)
    {
        SwitchTo(name);
        // These values keep the guides away. They are written after SwitchTo, so that they land in
        // this player's save, and before the login.
        DB.SetInt("FtueType_1", 99);
        DB.SetInt("JumpGiftGuide", 1);
        LogIn(name, finished);
        Click("UILogin", "PlayBtn");
        PlayUntilMap();
        return Me;
    }

    protected void OpenProfile(string? userId)
    {
        UIUserInfo.ShowDetailsByUserId(userId!);
        PlayUntil("UIUserInfo");
    }

    protected static string TextOf(Node window, string label) => window.Find<Label>(label)!.Text;
}
