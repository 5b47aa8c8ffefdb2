using Engine.Scenes;
using Engine.Ui;

namespace Game.Social;

/// <summary>For the gallery: fills the window of friends and messages that was made before it, whose tabs and delete mode then work.</summary>
public sealed class SocialSample : Component
{
    public int Rows { get; set; }

    public int Tab { get; set; }

    public bool Deleting { get; set; }

    protected override void OnCreate()
    {
        Node window = Node.Parent!;
        var friends = new FriendsView(window.Find("Friend")!);
        friends.Show(new PlayerCard("", "Clementine", "2", 176, 486), SampleFriends.Friends(Rows), SampleFriends.Now);
        friends.SetDeleting(Deleting);
        if (Deleting)
        {
            friends.FlipMark(friends.Entries[1].Friend);
        }

        new InboxView(window.Find("Message")!).Show(SampleFriends.Messages(Rows));
        window.Find<Button>("DelFriendBtn")!.OnClick = () => friends.SetDeleting(true);
        window.Find<Button>("DelBtn2")!.OnClick = () => friends.SetDeleting(false);
        SampleTabs.Wire(window, Tab, "Friend", "Message");
    }
}
