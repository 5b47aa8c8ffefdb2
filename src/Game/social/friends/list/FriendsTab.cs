/*
 * Connects the view of the friends' tab to requests to the cloud. Asking for a heart and deleting
 * both go through Await, which puts the friend into View.Waiting, redraws, sends, and undoes the
 * waiting when the answer comes. Deleting first needs the view's deletion mode, some marks and a
 * confirmation.
 */
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>What the buttons of the friends' tab do: ask for a heart, look for more friends, and part from some.</summary>
internal sealed class FriendsTab
{
    /// <summary>A friend who has been away for longer would find the request stale.</summary>
    private const double MostDaysAway = 4;

    public FriendsTab(UIWindow window)
    {
        View = new FriendsView(window.GetChild("Friend")) { OnAsk = AskForHeart };
        window.AddButtonClick("AddFriendBtn", AddFriend);
        window.AddButtonClick("AddFriendBtn1", AddFriend);
        window.AddButtonClick("DelFriendBtn", () => View.SetDeleting(true));
        window.AddButtonClick("DelBtn1", ConfirmDeletion);
        window.AddButtonClick("DelBtn2", () => View.SetDeleting(false));
    }

    public FriendsView View { get; }

    public void RefreshFriends() => View.Show(PlayerCard.Own, CloudGameUser.Current.Friends, FriendAsk.Now);

    private static void AddFriend()
    {
        if (!FriendNotices.AskForName())
        {
            UIAddFriend.ShowAddFriendUI();
        }
    }

    private void AskForHeart(CloudFriendData friend)
    {
        // Someone last seen exactly 4 days ago still counts as around. The request is sent either
        // way; only its delivers flag differs.
        bool isAround = (GlobalVars.ServerTime - friend.LastLoginTime).TotalDays <= MostDaysAway;
        Await(friend, end => FriendAsk.Hearts.Send(friend, end, delivers: isAround), FriendNotices.Chime);
    }

    private void ConfirmDeletion()
    {
        // Filtering the entries leaves out marked friends who are no longer listed, and the array
        // keeps the choice as it was when the question was asked.
        CloudFriendData[] marked = [.. View.Entries.Select(entry => entry.Friend).Where(View.Marked.Contains)];
        if (marked.Length > 0)
        {
            UIMessageBox.ShowConfirm(
                Localization.Get("DeleteFriendAlert"), issub: true, null, () => Delete(marked), Localization.Get("Cancel"), Localization.Get("Confirm"));
        }
    }

    private void Delete(CloudFriendData[] friends)
    {
        Windows.Get<UIMessageBox>().Close();
        View.Rewind();
        foreach (CloudFriendData friend in friends)
        {
            // Each friend has a request of their own, so one can fail while the others succeed.
            Await(friend, end => CloudStore.Instance!.DeleteFriend(friend.FriendUserId, () => end(true), () => end(false)), FriendNotices.RefreshMap);
        }
    }

    /// <summary>The friend's row waits for the end of the request, and takes no other meanwhile.</summary>
    private void Await(CloudFriendData friend, Action<Action<bool>> request, Action onSuccess)
    {
        // Add is false for a friend who already waits, so a second press sends nothing.
        if (!View.Waiting.Add(friend))
        {
            return;
        }

        RefreshFriends();
        request(succeeded =>
        {
            // Must come before the redraw, as the rows read this set and would otherwise keep
            // their wheel. It happens on failure too, which lets the player try again.
            View.Waiting.Remove(friend);
            RefreshFriends();
            if (succeeded)
            {
                onSuccess();
            }
            else
            {
                FriendNotices.Toast(FriendAsk.NoAnswer);
            }
        });
    }
}
