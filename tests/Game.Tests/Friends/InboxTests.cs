/*
 * Checks what happens to messages in the inbox: hearts given and asked for, friend requests, and
 * odd or answering messages. Strange accounts put the messages on the backend, the player opens
 * the social window and taps, and the tests compare row states, owned hearts, the day's counts and
 * stored messages. Kill followed by EnterMap stands for a restart, and a CloudOrders.Order goes
 * before the tap or opening whose answer it changes.
 */
using Game.Cloud;
using Game.IngameUi;
using Game.Social;

namespace Game.Tests.Friends;

public sealed class InboxTests : FriendsGame
{
    [Fact]
    public void ADayHasFiveHeartsToTakeAndTenToGiveWhateverButtonOrKill()
    {
        EnterMap();
        CloudGameUser friend = Stranger();
        int before = Hearts;
        Receive(friend, KiiMsgType.SendGiftHeart, 7);
        OpenSocial();
        // Two taps on one row pay one heart.
        Tap("Btn1", times: 2);
        Assert.Equal(before + 1, Hearts);
        Assert.Equal("Item_AddOneHeart 1", HudManager.Instance.Flights.Last());
        // One heart is taken already, so reading all takes four more of the seven and stops at
        // five. Two gifts stay unread.
        Tap("OneKeyBtn");
        Assert.Equal((before + 5, 5), (Hearts, InboxRows.Count(state => state == RowState.Done)));
        AssertBox("MessageGetHeartLimit");

        Receive(friend, KiiMsgType.AskHeart, 11);
        OpenSocial();
        Tap("OneKeyBtn", times: 2);
        AssertBox("MessageHeartLimit");
        // Ten of the eleven asks are answered, so one ask stays beside the two gifts. These are
        // the three messages counted after the restart.
        Assert.Equal(10, Stored(friend, ShareDataType.Message).Count);

        // The account never hears of the counts.
        Me.FriendHeart = 0;
        Me.SendFriendHeart = 0;
        // The zeros are uploaded so that the next login finds them in the account. The limits must
        // hold after the restart all the same.
        Assert.True(Succeeds(CloudLoginManager.Instance!.UploadUserData));
        Kill();
        EnterMap();
        OpenSocial();
        Tap("Btn1");
        AssertBox("MessageGetHeartLimit");
        Tap("OneKeyBtn");
        AssertBox("MessageHeartLimit");
        Assert.Equal((before + 5, 3), (Hearts, Me.Messages.Count));

        SkipDays(1);
        EnterMap();
        before = Hearts;
        OpenSocial();
        Tap("OneKeyBtn");
        Settle();
        // The new day lets the leftovers through: two gifts taken, one ask answered and nothing
        // left to read.
        Assert.Equal((before + 2, 2, 1, 0), (Hearts, Me.FriendHeart, Me.SendFriendHeart, Me.Messages.Count));
        Assert.Empty(Faults);
    }

    [Fact]
    public void NewMailComesWithTheOpeningAndNeverUnderAFinger()
    {
        EnterMap();
        CloudGameUser friend = Stranger();
        int before = Hearts;
        Send();
        OpenSocial();
        Assert.Equal([RowState.Open], InboxRows);

        // This answer knows of a heart that is taken on the way, and of one that isn't seen yet.
        Send();
        CloudOrders.Order(CloudAnswer.Late, "GameUserShareData");
        int sent = CloudTransport.Instance!.Sent;
        // Three openings while the late answer is on its way must share one request.
        Array.ForEach([1, 2, 3], _ => OpenSocial());
        Assert.Equal(sent + 1, CloudTransport.Instance.Sent);
        Tap("Btn1");
        Play(5);
        // The answer has come by now, but the open list keeps its single row; the new heart waits
        // for the next opening.
        Assert.Equal([RowState.Done], InboxRows);
        Tap("CancelBtn");

        OpenSocial();
        // The late answer still held the heart taken meanwhile. It must not be listed or paid
        // again, so only the newer one is there.
        Assert.Equal((before + 1, 1), (Hearts, InboxRows.Length));
        Tap("Btn1");
        Settle();
        OpenSocial();
        // With nothing left to read, the window opens on the friends' tab.
        Assert.Equal((before + 2, UISocial.FriendsTabIndex), (Hearts, Social.SelectTabIndex));

        void Send() => As(friend, () => Store.UploadGameMessage(friend, Me.UserId!, KiiMsgType.SendGiftHeart));
    }

    [Fact]
    public void AKillRightAfterTakingAHeartNeitherLosesItNorPaysItAgain()
    {
        EnterMap();
        int before = Hearts;
        Receive(Stranger(), KiiMsgType.SendGiftHeart);
        OpenSocial();
        Tap("Btn1");
        // There is no Settle after the tap, so the test doesn't wait for the answer before the
        // kill. After the restart the heart must be there once, counted once, and its message
        // gone.
        Kill();
        EnterMap();
        Assert.Equal((before + 1, 1, 0), (Hearts, HeartLimit.Taken.Count, Me.Messages.Count));
    }

    [Fact]
    public void ReadingAllStopsAtTwentyFriends()
    {
        EnterMap();
        Befriend(18);
        Requests(4);
        OpenSocial();
        Tap("OneKeyBtn");
        AssertBox("MessageFriendsCountLimit");
        // Eighteen friends and two of the four requests make twenty. The other two must stay open,
        // and stored on the backend.
        Assert.Equal([RowState.Done, RowState.Done, RowState.Open, RowState.Open], InboxRows);
        Tap("Btn1");
        AssertBox("MessageFriendsCountLimit");
        Assert.Equal((20, 2), (Stored(Me, ShareDataType.Friend).Count, Stored(Me, ShareDataType.Message).Count));

        UIAddFriend.ShowAddFriendUI();
        Tap("AddBtn");
        AssertToast("AddFriendFull");

        // A friend with a SocialPlateformId doesn't count towards the twenty. That leaves 19 that
        // count, so one more request passes and the list holds 21.
        Me.Friends[0].SocialPlateformId = "from a network";
        OpenSocial();
        Tap("Btn1");
        Settle();
        Assert.Equal(21, Me.Friends.Count);
    }

    [Theory]
    [MemberData(nameof(Failures))]
    public void AMessageWhoseAnswerFailsStaysUnreadAndUncounted(CloudAnswer trouble)
    {
        EnterMap();
        CloudGameUser friend = Requests(1)[0];
        Receive(friend, KiiMsgType.AskHeart);
        OpenSocial();
        // Round 0 accepts the friend request by its own button, round 1 answers the ask for a
        // heart by the button for all. The number of friends therefore equals done while the
        // trouble lasts.
        foreach (int done in (int[])[0, 1])
        {
            CloudOrders.Order(trouble);
            Tap(done == 0 ? "Btn1" : "OneKeyBtn");
            Assert.Equal(RowState.Waiting, InboxRows[done]);
            AssertBox("FriendNoAnswer");
            Assert.Equal((RowState.Open, 0, done), (InboxRows[done], HeartLimit.Given.Count, Me.Friends.Count));

            // Btn1 now belongs to the row that failed, as an earlier row is done and has lost its
            // button. The double tap must send one answer, which the count of stored messages
            // confirms at the end.
            Tap("Btn1", times: 2);
            Settle();
            Assert.Equal(RowState.Done, InboxRows[done]);
        }

        Assert.Equal((1, 1), (Me.SendFriendHeart, Stored(friend, ShareDataType.Message).Count));
        Tap("CancelBtn");
        Assert.Null(PopUp);
    }

    [Fact]
    public void OddMessagesBreakNoRowAndAnswersAreNotListed()
    {
        EnterMap();
        CloudGameUser odd = Stranger();
        odd.DisplayName = "[b]{0}\n\"&" + new string('ก', 200);
        odd.HeadUrl = "http://example.org/no-picture";
        Receive(odd, KiiMsgType.AgreeUnLockHelp);
        Receive(odd, KiiMsgType.SendReduceRiddleTime);
        OpenSocial();
        // The two messages received so far are answers. They make no rows, so the inbox counts as
        // empty and the friends' tab is chosen.
        Assert.Equal(UISocial.FriendsTabIndex, Social.SelectTabIndex);

        Array.ForEach(["3,1", "3,99", "{1},x,"], data => Receive(odd, KiiMsgType.AskReduceRiddleTime, data: data));
        CloudMessageData request = ShareBucket.New<CloudMessageData>(Me.UserId);
        request.MsgType = KiiMsgType.SendFriendRequest;
        request.MsgData = "a&1&2";
        request.FromUserId = odd.UserId!;
        request.Save();
        Settle();
        Reload();
        OpenSocial();
        // Only "3,1" yields a box: three pieces, with index 1 giving UIRiddleName2. The index 99
        // and the unreadable text must leave their rows without one.
        Assert.Equal([(3, "UIRiddleName2")], Social.Inbox.View.Entries.Select(entry => entry.Box).OfType<(int, string)>());

        Tap("Btn2", times: 2);
        Assert.Equal(3, InboxRows.Length);
        Tap("OneKeyBtn");
        Settle();
        Assert.All(InboxRows, state => Assert.Equal(RowState.Done, state));
        Assert.Empty(Me.Friends);
        // As many remain stored as there were answers at the start, which reading all doesn't
        // touch.
        Assert.Equal(2, Stored(Me, ShareDataType.Message).Count);
        Assert.Empty(Faults);
    }
}
