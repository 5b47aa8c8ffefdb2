/*
 * Supplies the windows of the friends' part in each state worth looking at, as named examples that
 * open a window and fill it. The helpers open the real window first and then hand sample data
 * straight to its view, so the looks don't depend on what a backend answers.
 */
using Game.App;
using Game.Social;
using Game.Tests.AllWindows;

namespace Game.Tests.Friends;

/// <summary>Every look of the friends' windows, and all that they say in a box.</summary>
public sealed class FriendWindowExamples : IWindowExamples
{
    /// <summary>
    /// Each key serves twice: as the name of its example and as the text that is looked up for the
    /// box.
    /// </summary>
    private static readonly string[] Boxes =
        ["MessageFriendsCountLimit", "MessageGetHeartLimit", "MessageHeartLimit", "DeleteFriendAlert", "UIAskFriendHeartSuccess", "FriendAskFailed", "FriendNoAnswer"];

    /// <summary>
    /// The two message examples show four rows each, the second taking the latter half of a batch
    /// of eight. The requests come in kinds 0 to 2 with four friends, and kind 0 once more with an
    /// empty list.
    /// </summary>
    public IEnumerable<WindowExample> Examples =>
    [
        Social("no friends", UISocial.FriendsTabIndex, _ => { }),
        Social("friends", UISocial.FriendsTabIndex, window => ShowFriends(window, deleting: false)),
        Social("deleting", UISocial.FriendsTabIndex, window => ShowFriends(window, deleting: true)),
        Social("no messages", UISocial.InboxTabIndex, _ => { }),
        Social("messages", UISocial.InboxTabIndex, window => window.Inbox.View.Show(SampleFriends.Messages(4))),
        Social("other messages", UISocial.InboxTabIndex, window => window.Inbox.View.Show(SampleFriends.Messages(8)[4..])),
        .. Enumerable.Range(0, 3).Select(kind => Ask(kind, friends: 4)),
        Ask(0, friends: 0),
        .. Boxes.Select(key => WindowExample.Of<UIMessageBox>(key, _ => UIMessageBox.Show(Localization.Get(key), issub: false, null, "UIMessageTitle"))),
    ];

    private static void ShowFriends(UISocial window, bool deleting)
    {
        window.Friends.View.SetDeleting(deleting);
        // Days away are reckoned from the samples' own Now, so that they fit the login times in
        // the same samples.
        window.Friends.View.Show(PlayerCard.Own, SampleFriends.Friends(4), SampleFriends.Now);
    }

    /// <summary>
    /// The tab is chosen before fill runs, so the data lands in the view that is on show. An empty
    /// fill leaves the look that opening alone gives.
    /// </summary>
    private static WindowExample Social(string name, int tab, Action<UISocial> fill) => WindowExample.Of<UISocial>(name, window =>
    {
        Windows.Open<UISocial>();
        window.SelectTab(tab);
        fill(window);
    });

    private static WindowExample Ask(int kind, int friends) => WindowExample.Of<UIFriendsRequest>($"kind {kind} with {friends}", window =>
    {
        UIFriendsRequest.ShowFriendRequestUI(kind);
        window.View.Show(FriendAsk.OfKind(kind), SampleFriends.Friends(friends));
    });
}
