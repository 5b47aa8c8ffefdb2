/*
 * Drives the friend list by taps and then compares what the window shows, what the player's own
 * data holds and what the backend has stored. Apart from the ranking test, which calls FriendEntry
 * directly, the tests enter the map, make friends out of strange accounts and open the social
 * window. A tap only starts a request, so backend checks come after Settle has let the answers
 * arrive.
 */
using System.Text.Json.Nodes;
using Engine.Drawing;
using Game.Cloud;
using Game.Config;
using Game.Social;

namespace Game.Tests.Friends;

public sealed class FriendListTests : FriendsGame
{
    /// <summary>
    /// Reads the button as it is drawn, not the friend's stamp. After a change of time some frames
    /// must be played before the value means anything, as CanAskAfter does.
    /// </summary>
    private static bool CanAsk => Social.GetChild("FriendItem/HeartBtn").Active;

    [Fact]
    public void AListWithPicturesOpenedAHundredTimesHoldsNoMorePagesThanOnce()
    {
        EnterMap();
        Befriend(4);
        // Pictures are dealt in turn by i % Count. The check below expects Count loose pages, so
        // these four friends must cover each picture, which holds only while Count is at most 4.
        foreach ((int i, CloudFriendData friend) in Me.Friends.Index())
        {
            friend.HeadUrl = SocialPortraits.AddressOf(i % SocialPortraits.Count);
            friend.Save();
        }

        var renderer = new Renderer(Scene);
        PageTable pages = Scene.Services.Pages;
        List<int> held = [];
        for (int opening = 0; opening < 100; opening++)
        {
            OpenSocial();
            PlayUntilAnswered();
            renderer.Compose(1);
            // Counted while the window is open and just composed. A page that leaked with each
            // opening would make the later counts grow.
            held.Add(pages.Held.Count(number => pages[number].IsLoose));
            Social.Close();
        }

        Assert.All(held, count => Assert.Equal(SocialPortraits.Count, count));
        // The last window is closed by now; the second of play gives its pages time to be let go.
        Play(1);
        Assert.DoesNotContain(pages.Held, number => pages[number].IsLoose);
    }

    [Fact]
    public void TheRanksLeaveThePlayersFreeAndEndAtFifty()
    {
        DateTime now = SampleFriends.Now;
        FriendEntry[] three = FriendEntry.Ranked([Friend(10, 400), Friend(30, 0.9), Friend(20, 365)], ownStars: 20, now);

        // The player's own 20 stars take rank 3, which is why the list jumps from 2 to 4; a friend
        // with equal stars stands ahead. Of the days away, 0.9 counts as 0 and 365 stays, while
        // 400 comes out as 1.
        Assert.Equal([(1, 30, 0), (2, 20, 365), (4, 10, 1)], three.Select(entry => (entry.Rank, entry.Card.Stars, entry.DaysAway)));
        // Sixty friends hold 1 to 60 stars, so the fifty best run from 60 down to 11. The player
        // with 0 stars is below them and takes none of those ranks.
        Assert.Equal(11, FriendEntry.Ranked(Enumerable.Range(1, 60).Select(stars => Friend(stars, 0)), 0, now)[^1].Card.Stars);

        CloudFriendData Friend(int stars, double daysAway) => new() { TotalStars = stars, LastLoginTime = now.AddDays(-daysAway) };
    }

    [Fact]
    public void TheListKnowsAsMuchAsAFriendsProfile()
    {
        EnterMap();
        CloudGameUser friend = Befriend(1)[0];
        // Written under the friend's account before the list is opened. The profile window is then
        // visited in between, and the list must show the same three values on return.
        As(friend, () => friend.Write(new JsonObject { ["displayName"] = "Marigold", ["HeadUrl"] = "5", ["AvailabeStage"] = 23 }, state => Assert.True(state.ResponseSuccess)));
        OpenSocial();
        UIUserInfo.ShowDetailsByUserId(friend.UserId!);
        PlayUntil("UIUserInfo");
        Settle();
        Tap("CancelBtn");
        PlayUntil("UISocial");

        PlayerCard inList = Assert.Single(Social.Friends.View.Entries).Card;
        Assert.Equal(("Marigold", "5", 23), (inList.Name, inList.Head, inList.Stage));
    }

    [Fact]
    public void AFriendIsAskedOnceInADayAndOneWhoIsAwayGetsNothing()
    {
        EnterMap();
        CloudGameUser friend = Befriend(1)[0];
        OpenSocial();
        // The second tap hits the same spot before the answer is awaited, and must not send a
        // second message.
        Tap("HeartBtn", times: 2);
        Settle();
        Assert.Single(Stored(friend, ShareDataType.Message));

        EnterMap();
        OpenSocial();
        Assert.Matches(@"23:59:\d\d$", Social.GetChildComponent<Engine.Ui.Label>("FriendItem/TimeCount").Text);
        // The leaps add up. After 23.9 hours about six minutes are left, three days back add
        // nothing to them, and 0.1 hours more complete the 24, though the calendar then stands
        // almost three days behind.
        Assert.False(CanAskAfter(TimeSpan.FromHours(23.9)));
        Assert.False(CanAskAfter(TimeSpan.FromDays(-3)));
        Assert.True(CanAskAfter(TimeSpan.FromHours(0.1)), "A calendar that is set back prolongs nothing.");

        Me.Friends[0].LastLoginTime = Now.AddDays(-5);
        Tap("HeartBtn");
        Settle();
        Assert.False(CanAsk);
        // The one message is still that of the first tap: asking a friend who is five days away
        // uses up the button but stores nothing.
        Assert.Single(Stored(friend, ShareDataType.Message));

        bool CanAskAfter(TimeSpan leap)
        {
            GameClock.Current.MoveCalendar(leap);
            Play(0.1);
            return CanAsk;
        }
    }

    [Theory]
    [MemberData(nameof(Failures))]
    public void AFailureTakesTheStampBackAndDeletesNobody(CloudAnswer trouble)
    {
        EnterMap();
        CloudGameUser friend = Befriend(1)[0];
        OpenSocial();
        // Asking takes more than one request, so the trouble strikes the first in one round and
        // the second in the other. The button goes at once, and must be back after a reload in
        // both.
        foreach (int requestsThatPass in (int[])[0, 1])
        {
            Spoil(requestsThatPass, trouble);
            Tap("HeartBtn");
            Assert.False(CanAsk);
            Settle();
            AssertToast("FriendNoAnswer");
            Reload();
            Assert.True(CanAsk && Me.Friends[0].RequestHeartTime < Now);
        }

        // Ordered once, so the first Delete fails and must leave the row and the count alone,
        // while the second goes through.
        CloudOrders.Order(trouble);
        Delete();
        Assert.Equal((1, 0), (Social.Friends.View.Entries.Length, LocalUser.Current.GameStatistics!.DeleteFriendCount));
        Delete();
        Assert.Equal((0, 1), (Social.Friends.View.Entries.Length, LocalUser.Current.GameStatistics.DeleteFriendCount));
        Assert.Empty(Stored(friend, ShareDataType.Friend));
        Assert.Empty(Stored(friend, ShareDataType.Message));

        void Delete()
        {
            Tap("DelFriendBtn");
            Tap("DelBtn1");
            // With no friend marked, DelBtn1 opens no question and the social window stays in
            // front. Only after State is tapped does it lead to the box whose RightBtn confirms;
            // the double tap there must still count as one deletion.
            Assert.Equal("UISocial", PopUp);
            Tap("State");
            Tap("DelBtn1");
            Tap("RightBtn", times: 2);
            Settle();
        }
    }

    [Fact]
    public void AskingAFriendWhoHasLeftMeanwhileBringsNoFriendshipBack()
    {
        EnterMap();
        CloudGameUser friend = Befriend(1)[0];
        OpenSocial();
        // The window was opened before this, so its row outlives the friendship. Saving a stamp
        // for that row must not create the friend record anew.
        As(friend, () => FriendList.Remove(friend, Me.UserId!, Assert.True));
        Tap("HeartBtn");
        Settle();

        Assert.Empty(Stored(Me, ShareDataType.Friend));
        Assert.Empty(Stored(friend, ShareDataType.Message));
    }
}
