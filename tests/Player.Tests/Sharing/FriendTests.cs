/*
 * Plays friend requests, the limit on friends, suggestions and likes through Store against a test
 * cloud. LogIn makes an account the current player, Me, while Stranger gives another account for
 * which As can act, so the order of logins decides whose inbox and friend list is looked at.
 * Checks look at the loaded Me as well as at the records that Stored finds in the cloud. The
 * helpers at the end turn Store's callbacks into plain results, which most steps here assert.
 */
using Game.Cloud;
using Game.Config;

namespace Player.Tests.Sharing;

public sealed class FriendTests : SharingTest
{
    [Theory]
    [MemberData(nameof(Servers))]
    public void TwoPlayersBecomeFriendsHearOfEachOtherAndPart(CloudServerType server)
    {
        // A request carries its fields as text split at '&', so a name with two '&' of its own and
        // with quotes shows that it still arrives whole.
        const string Tricky = "Tom & 1 & 'Jo'";
        Use(server);
        CloudGameUser bob = LogIn("Bob", finished: 3);
        CloudGameUser tom = LogIn(Tricky, finished: 7);
        CloudGameUser third = Stranger();
        Assert.True(Add(bob));
        Assert.False(Add(bob), "The first request still waits.");
        Assert.True(Add(third), "It holds back none to others.");

        LogIn("Bob");
        Assert.True(Succeeds(Assert.Single(Me.Messages).Read));
        CloudFriendData friend = Assert.Single(Me.Friends);
        // Seven finished stages at two stars each make 14 stars and open stage 8. Index 6 is the
        // seventh stage, with 7000 points.
        Assert.Equal((tom.UserId, Tricky, 8, 7, 14, 7000), (friend.FriendUserId, friend.DisplayName, friend.AvailabeStage, friend.FinishedStage, friend.TotalStars, friend.Scores[6]));
        Assert.Empty(Stored(Me, ShareDataType.Message));
        Assert.False(Add(tom));
        // Bob's 3 stages at 2 stars gave 4 open stages and 6 stars, which Tom still sees at his
        // next login. Three stars at index 3, the fourth stage, make 9; with the riddle stars in
        // the total it would be 11.
        LocalUser.Current.StageAvailableCount = 5;
        LocalUser.Current.StageStars[3] = 3;
        LocalUser.Current.RiddleStars[0] = 2;
        Assert.True(Succeeds(CloudLoginManager.Instance!.UploadUserData));

        LogIn(Tricky);
        friend = Assert.Single(Me.Friends);
        Assert.Equal(("Bob", 4, 6), (friend.DisplayName, friend.AvailabeStage, friend.TotalStars));
        // Tom's own entry in the friend record. It is saved so that it must outlast the refresh of
        // Bob's progress a day later.
        DateTime askAgain = friend.RequestHeartTime = Now.AddDays(1);
        friend.Save();

        SkipDays(1);
        LogIn(Tricky);
        friend = Assert.Single(Me.Friends);
        Assert.Equal((5, 9, 3, askAgain, askAgain.AddDays(-1).Date), (friend.AvailabeStage, friend.TotalStars, friend.Stars[3], friend.RequestHeartTime, friend.LastLoginTime.Date));
        // One side ends the friendship for both: Bob's record of Tom goes too.
        Assert.True(Succeeds((ok, failed) => Store.DeleteFriend(bob.UserId!, ok, failed)));
        Assert.Empty(Me.Friends);
        Assert.Empty(Stored(bob, ShareDataType.Friend));
        Assert.Empty(Errors);
    }

    [Theory]
    [MemberData(nameof(TroublesAndLosses))]
    public void WhateverRequestGoesWrongTheCallEndsAndCanBeMadeAgain(CloudServerType server, CloudAnswer trouble)
    {
        Use(server);
        LogIn("Ann");
        CloudGameUser asked = Stranger();
        CloudGameUser asking = Stranger();

        // After three failed attempts the asked player must still have one request, even if a lost
        // answer hid that an attempt had got through.
        Assert.Equal(3, FailuresBeforeSuccess(trouble, (ok, failed) => Store.SendAddGameFriendRequest((int)asked.NumberId, _ => ok(), _ => failed())));
        Assert.Single(Stored(asked, ShareDataType.Message));

        Receive(asking, KiiMsgType.SendFriendRequest);
        CloudMessageData request = Me.Messages[0];
        // The last argument checks the state before the call succeeds: no friend yet and the
        // request unread, so it can be read again.
        Assert.Equal(3, FailuresBeforeSuccess(trouble, request.Read, () => Assert.True(Me is { Friends: [], Messages: [{ IsRead: false }] })));
        Assert.Single(Stored(Me, ShareDataType.Friend));
        Assert.Single(Stored(asking, ShareDataType.Friend));

        Assert.Equal(1, FailuresBeforeSuccess(trouble, Store.SyncFriendsDatas, () => Assert.Single(Me.Friends)));
        Assert.Equal(2, FailuresBeforeSuccess(trouble, (ok, failed) => Store.GetOtherUserInfo(asking.UserId!, getWholeInfo: true, _ => ok(), failed)));
        Assert.Equal(1, FailuresBeforeSuccess(trouble, (ok, failed) => Store.DeleteFriend(asking.UserId!, ok, failed), () => Assert.Single(Me.Friends)));

        // What was loaded of them still says that they are friends.
        Assert.True(Add(asking));
        // The outdated friendship must not pass for an acceptance: the new request waits in the
        // other's inbox, and no friend appears here.
        Assert.Empty(Me.Friends);
        Assert.Single(Stored(asking, ShareDataType.Message));
        Assert.Empty(Errors);
    }

    [Fact]
    public void TwoWhoAskEachOtherHaveOneRecordEach()
    {
        CloudGameUser ann = LogIn("Ann");
        CloudGameUser other = Stranger();
        Assert.True(Add(other));
        Receive(other, KiiMsgType.SendFriendRequest);
        // Acts as the other's machine accepting Ann's request, with one record for each owner. Ann
        // then reads the request that she holds herself, which must not add a second pair.
        As(other, () =>
        {
            ShareBucket.New<CloudFriendData>(ann.UserId).Describing(other, Now).Save();
            ShareBucket.New<CloudFriendData>(other.UserId).Describing(ann, Now).Save();
        });
        Assert.True(Succeeds(Me.Messages[0].Read));
        Assert.Equal([1, 1, 1], [Me.Friends.Count, Stored(ann, ShareDataType.Friend).Count, Stored(other, ShareDataType.Friend).Count]);

        CloudGameUser next = Stranger();
        // Here the other's request is in the cloud before Ann asks, so her asking counts as the
        // acceptance and sends no message.
        As(next, () => Store.UploadGameMessage(next, ann.UserId!, KiiMsgType.SendFriendRequest));
        Assert.True(Add(next), "Their own request is accepted.");
        Assert.Equal([other.DisplayName, next.DisplayName], Me.Friends.Select(friend => friend.DisplayName));
        Assert.Empty(Stored(next, ShareDataType.Message));
    }

    [Fact]
    public void NobodyGetsMoreThanTwentyFriendsEvenWhenAllAreAcceptedAtOnce()
    {
        CloudGameUser ann = LogIn("Ann", finished: 5);
        // Three rounds of 7 make 21 requests, one above the limit: 14 friends after two rounds,
        // then 6 of the last 7. The one too many is used up as well.
        for (int round = 0; round < 3; round++)
        {
            for (int i = 0; i < 7; i++)
            {
                CloudGameUser stranger = Stranger();
                As(stranger, () => Store.UploadGameMessage(stranger, ann.UserId!, KiiMsgType.SendFriendRequest));
            }

            Reload();
            // The load is not awaited, so seven answers run beside it and beside each other, and
            // the limit must hold even then.
            Store.RefreshPublicData(Me);
            Me.Messages.ToList().ForEach(request => request.Read());
            Reload();
        }

        Assert.Equal((20, 0, false), (Me.Friends.Count, Me.Messages.Count, Store.CheckUserQuality()));
        Assert.Equal(Me.Friends.OrderByDescending(friend => friend.AvailabeStage), Me.Friends);
        Assert.Empty(Stored(CloudFriendNomination.TodaysBucket().Name, CloudClause.Equals("UserId", ann.UserId)));

        CloudGameUser bob = LogIn("Bob");
        // Bob has room but Ann, who asks, has none: his Read succeeds and uses up the request, and
        // neither gains a friend.
        Store.UploadGameMessage(ann, bob.UserId!, KiiMsgType.SendFriendRequest);
        PlayUntilAnswered();
        Reload();
        Assert.True(Succeeds(Assert.Single(Me.Messages).Read));
        Assert.Empty(Me.Friends);
        Assert.Equal(20, Stored(ann, ShareDataType.Friend).Count);
    }

    [Fact]
    public void ARequestThatMakesNoSenseIsUsedUp()
    {
        LogIn("Ann");
        string sender = Stranger().UserId!;
        // A sound request has six fields. These have no text, an empty one, three fields, five
        // fields, a word for a number, and a number too large for int. Reading must succeed for
        // all, or such a request could not be cleared away.
        foreach (string? text in (string?[])[null, "", "Bob&2&1", "2&1&3&1&0", "Bob&two&1&3&1&0", "Bob&2&1&99999999999&1&0"])
        {
            Assert.True(Succeeds((ok, failed) => Store.AgreeToBeFriend(sender, text?.Split('&'), ok, failed)), text);
        }

        Assert.False(Succeeds((ok, failed) => Store.AgreeToBeFriend("of-another-server", "Bob&2&1&3&1&0".Split('&'), ok, failed)));
        Assert.Empty(Me.Friends);
        Assert.All([Me.NumberId, 7, 99999], number => Assert.False(Succeeds((ok, failed) => Store.SendAddGameFriendRequest((int)number, _ => ok(), _ => failed()))));
    }

    [Theory]
    [MemberData(nameof(TroublesAndLosses))]
    public void StrangersWhoHaveComeFarEnoughAreSuggested(CloudServerType server, CloudAnswer trouble)
    {
        Use(server);
        // Four finished stages are too few to be suggested and five are enough: below, Anna is
        // offered Bobby but not Beginner.
        LogIn("Beginner", finished: 4);
        CloudGameUser bob = LogIn("Bobby", finished: 5);
        Assert.False(Succeeds((ok, failed) => Store.GetNominationFriends(_ => ok(), failed)), "There is only he himself.");

        LogIn("Anna", finished: 6);
        Assert.Equal(2, FailuresBeforeSuccess(trouble, (ok, failed) => Store.GetNominationFriends(_ => ok(), failed)));
        Assert.Equal([(bob.UserId!, "Bobby", 6, 10)], Suggestions().Select(one => (one.UserId, one.DisplayName, one.AvailabeStage, one.TotalStar)));

        // Halving i gives the ids 0 to 13 twice each. Entry 9, the second one of id 4, has stars
        // that are no number. Pages must still come, without a player twice.
        for (int i = 0; i < 28; i++)
        {
            Put(CloudFriendNomination.TodaysBucket(), $$"""{"UserId": "{{i / 2}}", "DisplayName": null, "TotalStar": "{{(i == 9 ? "many" : "3")}}"}""");
        }

        string[][] pages = [.. Enumerable.Range(0, 8).Select(_ => Suggestions().Select(one => one.UserId).ToArray())];
        Assert.All(pages, page => Assert.InRange(page.Length, 4, 7));
        Assert.All(pages, Assert.Distinct);
        Assert.True(pages.DistinctBy(page => page[0]).Count() > 1);
    }

    [Theory]
    [MemberData(nameof(TroublesAndLosses))]
    public void ALikeAddsExactlyOneAndIsSpentOnlyThen(CloudServerType server, CloudAnswer trouble)
    {
        Use(server);
        string bob = LogIn("Bob").UserId!;
        LogIn("Cleo");
        Assert.Equal(1, Like(bob));

        LogIn("Ann");
        CloudGameUser seen = Answer<CloudGameUser>((found, failed) => Store.GetOtherUserInfo(bob, getWholeInfo: false, found, failed));
        Assert.Equal(1, FailuresBeforeSuccess(trouble, (ok, failed) => Store.LikePlayer(bob, _ => ok(), failed), () => Assert.Equal(3, LocalUser.Current.SentimentChance)));
        // The object was fetched when Cleo's like was the only one; Ann's like must bring the
        // loaded copy up to date too.
        Assert.Equal(2, seen.Sentiment);
        Assert.False(Likes(bob));
        Assert.False(Likes(Me.UserId!));
        Assert.False(Likes(Answer<List<CloudLevelData>>((found, failed) => Store.GetLevelScoreData(1, "", found, failed))[0].UserId));

        string twice = Stranger().UserId!;
        // Not awaited, so the next like meets one still under way for the same player and must be
        // refused.
        Store.LikePlayer(twice, null, null);
        Assert.False(Likes(twice));
        Assert.Equal(1, Like(Stranger().UserId!));
        Assert.False(Likes(Stranger().UserId!));
        // Three likes at two pet points each; the refused ones have paid nothing.
        Assert.Equal((3, 6, 0), (LocalUser.Current.GameStatistics!.TotalSentiment, LocalUser.Current.PetPoint, Stored(Me, ShareDataType.Public).Count));

        LogIn("Bob");
        Assert.Equal((2, 2), (Me.PublicData.Sentiment, LocalUser.Current.Sentiment));
    }

    [Theory]
    [MemberData(nameof(Servers))]
    public void ALikeThatAKillInterruptsIsGivenSpentAndPaidOnce(CloudServerType server)
    {
        Use(server);
        string bob = LogIn("Bob").UserId!;
        // Each round has its own account, AnnFalse or AnnTrue. The first is killed before its
        // request leaves, the second once it has left.
        foreach (bool hasLeft in (bool[])[false, true])
        {
            LogIn($"Ann{hasLeft}");
            int sent = CloudTransport.Instance!.Sent;
            Store.LikePlayer(bob, _ => Assert.Fail("It was answered."), null);
            Play(0.02);
            PlayUntil(() => !hasLeft || CloudTransport.Instance.Sent > sent);
            Assert.Equal(hasLeft, CloudTransport.Instance.Sent > sent);
            Die();

            // The first login settles the like, leaving 3 - 1 = 2 chances and paying 2 points; the
            // second must not settle it again.
            LogIn($"Ann{hasLeft}");
            LogIn($"Ann{hasLeft}");
            Assert.Equal((2, 2), (LocalUser.Current.SentimentChance, LocalUser.Current.PetPoint));
        }

        Assert.Equal(2, LogIn("Bob").PublicData.Sentiment);
    }

    [Fact]
    public void ALikeThatAnOlderVersionHasLeftUnansweredIsGivenOnce()
    {
        string bob = LogIn("Bob").UserId!;
        LogIn("Ann");
        // The liked player's id stands before the comma. The next login settles this note, and the
        // login after it must find nothing left to do.
        DB.SetString("UnansweredLike", $"{bob},123");
        for (int logins = 0; logins < 2; logins++)
        {
            LogIn("Ann");
            Assert.Equal((2, 2), (LocalUser.Current.SentimentChance, LocalUser.Current.PetPoint));
        }
    }

    private bool Add(CloudGameUser other) => Succeeds((ok, failed) => Store.SendAddGameFriendRequest((int)other.NumberId, _ => ok(), _ => failed()));

    /// <summary>
    /// Returns the player's count of likes after this one, for likes that must succeed; Likes tells
    /// whether a like was accepted or refused.
    /// </summary>
    private int Like(string userId) => Answer<int>((counted, failed) => Store.LikePlayer(userId, counted, failed));

    private bool Likes(string userId) => Succeeds((ok, failed) => Store.LikePlayer(userId, _ => ok(), failed));

    private List<CloudFriendNomination> Suggestions() => Answer<List<CloudFriendNomination>>(Store.GetNominationFriends);
}
