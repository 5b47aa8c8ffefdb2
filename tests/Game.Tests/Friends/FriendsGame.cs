/*
 * Gives the friends' tests their steps: getting a player to the map, making other accounts send
 * requests, tapping buttons and waiting for answers. EnterMap comes first, since the rest needs a
 * logged-in player and windows. Tap waits until its button can be reached, but not for what the
 * tap sets off; that is left to Settle, AssertBox or AssertToast.
 */
using Engine.Device;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Map;
using Game.Shop;
using Game.Social;

namespace Game.Tests.Friends;

/// <summary>A player on the map who uses the friends' windows with a finger, among accounts that only send requests.</summary>
public abstract class FriendsGame : SharingTest
{
    public static TheoryData<CloudAnswer> Failures => [CloudAnswer.Fail, CloudAnswer.Silent];

    protected static UISocial Social => Windows.Get<UISocial>();

    protected static int Hearts => Owned(PurchasedItem.Item_AddOneHeart);

    private protected static RowState[] InboxRows => [.. Social.Inbox.View.Entries.Select(entry => entry.State)];

    protected void EnterMap(string name = "Ann")
    {
        // The file has to be in the cloud before LogIn, so that the login can find it.
        PutCloudFile("ServerExtend.txt", "OpenSubscribe,0");
        LogIn(name);
        LeaveTitle();
        // Windows that are queued or already open are cleared first, as they would stand between
        // the finger and the map.
        MapPopManager.ClearMapPopWindow();
        Windows.State!.CloseAllPopUpWindow();
        PlayUntilMap();
    }

    protected void OpenSocial()
    {
        Windows.State!.CloseAllPopUpWindow();
        Play(0.3);
        UISocial.ShowSocialUI();
        PlayUntil("UISocial");
    }

    /// <summary>So many ask the player, who accepts.</summary>
    protected CloudGameUser[] Befriend(int count)
    {
        CloudGameUser[] friends = Requests(count);
        // Walks a copy, because reading a request can take it out of Me.Messages, and a list that
        // changes under a foreach throws.
        foreach (CloudMessageData request in Me.Messages.ToArray())
        {
            Assert.True(Succeeds(request.Read));
        }

        return friends;
    }

    protected CloudGameUser[] Requests(int count)
    {
        // Made into an array at once. A lazy sequence would create new strangers each time it is
        // walked, and the caller would get others than those who sent the requests.
        CloudGameUser[] strangers = [.. Enumerable.Range(0, count).Select(_ => Stranger())];
        Array.ForEach(strangers, one => As(one, () => Store.UploadGameMessage(one, Me.UserId!, KiiMsgType.SendFriendRequest)));
        Reload();
        return strangers;
    }

    /// <summary>Taps the topmost button of that name that the pop-up shows; a second tap goes to the same spot.</summary>
    protected void Tap(string button, int times = 1)
    {
        Reach reach = default;
        // The condition also stores the reach it finds, so the loop below taps where the button
        // was when the wait ended. The window must be fully shown, not still opening, and the
        // button must be touchable.
        PlayUntil(() => Windows.Front is { uiWindowState: UIWindowStateEnum.Show } window && Shown(window.UIObject, button) is { } node && (reach = Scene.Touches.ReachOf(node)).Possible);
        for (int i = 0; i < times; i++)
        {
            Finger(InputKind.Press, reach.Point);
            Finger(InputKind.Release, reach.Point);
        }
    }

    protected void Settle()
    {
        PlayUntilAnswered();
        // An answer can lead to a further request a moment later, hence the short play and the
        // second wait.
        Play(0.6);
        PlayUntilAnswered();
    }

    /// <summary>Reads the box and closes it.</summary>
    protected void AssertBox(string key)
    {
        PlayUntil("UIMessageBox");
        Assert.Equal(Localization.Get(key), Windows.Get<UIMessageBox>().GetChildComponent<Label>("MessageLabel").Text);
        Tap("MidBtn");
        Play(0.5);
        // Fails if the box is still there or has come up a second time.
        Assert.NotEqual("UIMessageBox", PopUp);
    }

    protected void AssertToast(string key) =>
        PlayUntil(() => Scene.Root.AllBelow<Label>().Exists(label => label.Node.ActiveInTree && label.Text == Localization.Get(key)));

    /// <summary>
    /// Among rows with equal button names the highest active one wins, so a row whose button has
    /// gone gives way to the next. Without a match MaxBy returns null, and Tap goes on waiting.
    /// </summary>
    private static Node? Shown(Node window, string name) =>
        window.AllBelow<Button>().Select(button => button.Node).Where(node => node.Name == name && node.ActiveInTree).MaxBy(node => node.WorldPosition.Y);
}
