using Engine.Scenes;

namespace Game.Social;

/// <summary>For the gallery: fills the window that asks friends.</summary>
public sealed class AskSample : Component
{
    public int Friends { get; set; }

    public int Kind { get; set; }

    protected override void OnCreate() => new AskView(Node.Parent!).Show(FriendAsk.OfKind(Kind), SampleFriends.Friends(Friends));
}
