/*
 * Follows a player who asks friends for hearts or help and who looks for new friends by number or
 * from suggestions. Answers of the cloud are arranged beforehand with CloudOrders.Order or Spoil,
 * the windows are worked with Tap, and Settle lets pending requests finish. Besides the windows,
 * the tests read the messages stored for the other users, because a double tap or a repeated try
 * must not send a second one.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.OutOfReach;
using Game.Shop;
using Game.Social;

namespace Game.Tests.Friends;

public sealed class AskAndAddTests : FriendsGame
{
    private static AskView Grid => Windows.Get<UIFriendsRequest>().View;

    private static UIAddFriend Adding => Windows.Get<UIAddFriend>();

    [Theory]
    [MemberData(nameof(Failures))]
    public void WithoutHeartsTheChosenAreAskedAndThoseNotReachedComeBack(CloudAnswer trouble)
    {
        EnterMap();
        CloudGameUser[] friends = Befriend(3);
        UINoMoreHearts.PopUp();
        Tap("AskFriendHeartBtn");
        // All three friends are chosen at first, so this tap leaves one out and two are asked.
        Tap("Head1");
        CloudOrders.Order(trouble);
        Tap("SendBtn", times: 2);
        Assert.Equal("UIFriendsRequest", PopUp);
        AssertBox("FriendAskFailed");
        // One request failed and one arrived. The friend who was reached leaves the grid; the one
        // left out and the one not reached remain, both chosen again.
        Assert.Equal((2, 1), (Grid.Chosen.Length, friends.Sum(friend => Stored(friend, ShareDataType.Message).Count)));

        // These taps unselect both friends. Sending to nobody must do nothing and keep the window
        // open; tapping both again then lets the request through.
        Tap("Head1");
        Tap("Head2");
        Tap("SendBtn");
        Settle();
        Assert.Equal("UIFriendsRequest", PopUp);
        Tap("Head1");
        Tap("Head2");
        Tap("SendBtn");
        AssertBox("UIAskFriendHeartSuccess");
        Assert.All(friends, friend => Assert.Single(Stored(friend, ShareDataType.Message)));

        Tap("AskFriendHeartBtn");
        Tap("AddFriendBtn");
        Tap("CancelBtn");
        Assert.Equal("UINoMoreHearts", PopUp);
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheSuggestionsThatAreHeldComeBackWithoutTheCloud()
    {
        EnterMap();
        UIAddFriend.ShowFriendUI();
        Settle();
        List<CloudFriendNomination>? held = Adding.FriendNominations;
        Assert.NotNull(held);
        // Leaves the window on the other tab, to show that it opens on the suggestions again. The
        // list must be the very same object, so nothing was fetched anew.
        Adding.SelectTab(UIAddFriend.NumberTab);
        Tap("CancelBtn");
        Play(0.5);

        UIAddFriend.ShowFriendUI();
        PlayUntil("UIAddFriend");
        Assert.Same(held, Adding.FriendNominations);
        Assert.Equal(UIAddFriend.SuggestionsTab, Adding.SelectedTab);
    }

    [Fact]
    public void InAStageLeavingTheSearchForFriendsLeadsBackToTheHearts()
    {
        EnterMap();
        EnterStage();
        PlayUntilBoard();
        UINoMoreHearts.PopUp();
        UIFriendsRequest.ShowFriendRequestUI(0);
        Tap("AddFriendBtn");
        // One tap already leads back to the hearts. The second must not close that window too.
        Tap("CancelBtn", times: 2);
        Play(1);
        Assert.Equal("UINoMoreHearts", PopUp);
        Tap("CloseBtn");
        PlayUntilMap();
    }

    [Fact]
    public void HelpAndRiddleTimeHaveTheirOwnMessagesAndPauses()
    {
        EnterMap();
        CloudGameUser friend = Befriend(1)[0];
        GlobalVars.CurStageNum = 20;
        // Each kind of request has its own pause: after sending, the friend is missing from that
        // kind's list but can still be asked for the next.
        foreach (int kind in (int[])[1, 2, 0])
        {
            UIFriendsRequest.ShowFriendRequestUI(kind);
            Tap("SendBtn");
            AssertBox("UIAskFriendHeartSuccess");
            UIFriendsRequest.ShowFriendRequestUI(kind);
            Assert.Empty(Grid.Friends);
            Tap("CloseBtn");
        }

        Assert.Equal(["1 20", "2 ", "7 1,0"], Stored(friend, ShareDataType.Message).Select(message => $"{message["Value1"]} {message["Value2"]}").Order());
    }

    [Fact]
    public void EachNumberGetsItsAnswerAndTheButtonComesBack()
    {
        EnterMap();
        CloudGameUser other = Stranger();
        CloudGameUser asking = Stranger();
        // This stranger has already sent a request to the player, so entering their number at the
        // end makes both friends at once instead of sending another request.
        As(asking, () => Store.UploadGameMessage(asking, Me.UserId!, KiiMsgType.SendFriendRequest));
        UIAddFriend.ShowAddFriendUI();
        (string Typed, CloudAnswer Answer, string Toast)[] tries =
        [
            ("10000", CloudAnswer.Ok, "AddFriendMsg4"),
            ($"{Me.NumberId}", CloudAnswer.Ok, "AddFriendSelf"),
            ("{0}", CloudAnswer.Ok, "AddFriendMsg4"),
            ("99999", CloudAnswer.Ok, "AddFriendMsg3"),
            ("12345678901", CloudAnswer.Ok, "AddFriendMsg4"),
            ($"{other.NumberId}", CloudAnswer.Fail, "AddFriendMsg3"),
            ($"{other.NumberId}", CloudAnswer.Silent, "AddFriendMsg3"),
            ($" {other.NumberId}", CloudAnswer.Ok, "AddFriendMsg2"),
            ($"{other.NumberId}", CloudAnswer.Ok, "AddFriendMsg3"),
            ($"{asking.NumberId}", CloudAnswer.Ok, "AddFriendNow"),
        ];
        // The order matters for the number that comes up four times: after two failed tries the
        // third, typed with a space in front, goes through, and the fourth is refused because the
        // request is already on its way.
        foreach ((string typed, CloudAnswer answer, string toast) in tries)
        {
            // Gives the last toast time to go, so that AssertToast can't take it for the new one.
            Play(2.5);
            Adding.GetChildComponent<TextInput>("NumberIdTxt").Value = typed;
            if (answer != CloudAnswer.Ok)
            {
                CloudOrders.Order(answer);
            }

            Tap("AddBtn", times: 2);
            AssertToast(toast);
        }

        Assert.Single(Stored(other, ShareDataType.Message));
    }

    [Theory]
    [MemberData(nameof(Failures))]
    public void ASuggestionIsMarkedOnlyWhenItsRequestHasArrived(CloudAnswer trouble)
    {
        EnterMap();
        CloudGameUser[] others = [Stranger(), Stranger()];
        Array.ForEach(others, one => As(one, () => Put(CloudFriendNomination.TodaysBucket(), $$"""{"UserId":"{{one.UserId}}","DisplayName":"{{one.DisplayName}}"}""")));
        // Spoils the fetching of the suggestions. The window must then fall back to the number tab
        // with the keyboard ready; the next opening gets the list.
        Spoil(1, trouble);
        UIAddFriend.ShowAddFriendUI();
        Settle();
        Assert.Equal(UIAddFriend.NumberTab, Adding.SelectedTab);
        Assert.True(Adding.GetChildComponent<TextInput>("NumberIdTxt").HasKeyboard);
        Tap("CancelBtn");

        UIAddFriend.ShowAddFriendUI();
        Settle();
        CloudOrders.Order(trouble);
        Tap("HeartBtn");
        AssertToast("AddFriendMsg3");
        Assert.Equal([RowState.Open, RowState.Open], Adding.FriendNominations!.Select(Adding.StateOf));
        Tap("HeartBtn", times: 2);
        // The request is still under way, so the row may not be marked before Settle has brought
        // the answer.
        Assert.False(Adding.FriendNominations![0].HasSendRequest);
        Settle();
        Assert.Equal([RowState.Done, RowState.Open], Adding.FriendNominations.Select(Adding.StateOf));

        Windows.Open<UIAddFriendRecommend>();
        // Asks everyone on the list at once. The first stranger already has a request and must not
        // get another, so each ends with exactly one message.
        Tap("OneKeyBtn");
        Settle();
        Assert.Null(PopUp);
        Assert.All(others, one => Assert.Single(Stored(one, ShareDataType.Message)));
        Windows.Open<UIAddFriendRecommend>();
        Tap("CancelBtn");
        PlayUntil("UIStageInfo");
        Assert.Empty(Faults);
    }
}
