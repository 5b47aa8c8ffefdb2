/*
 * Follows messages between players: sent through Store, loaded into Me.Messages, then read, which
 * answers or pays out and deletes them from the cloud. Since a heart is worth something, the tests
 * spoil requests with Spoil or kill the game with Die at chosen moments, then log in again and
 * count hearts and stored messages. The others cover the trimming of a crowded inbox, loads that
 * overlap with reads, and calls made without a cloud.
 */
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Player.Tests.Sharing;

public sealed class MessageTests : SharingTest
{
    private static int Hearts => Owned(PurchasedItem.Item_AddOneHeart);

    [Theory]
    [MemberData(nameof(TroublesAndLosses))]
    public void AHeartIsAskedForGivenAndTakenOnce(CloudServerType server, CloudAnswer trouble)
    {
        Use(server);
        // With a lost answer the cloud has done the work and just the reply is missing, so the
        // message is already deleted; with other trouble it is still there.
        int undeleted = trouble == CloudAnswer.Lost ? 0 : 1;
        CloudGameUser bob = LogIn("Bob");
        CloudGameUser ann = LogIn("Ann");
        Assert.Equal(1, FailuresBeforeSuccess(trouble, (ok, failed) => Store.UploadGameMessage(bob.UserId!, KiiMsgType.AskHeart, ok, failed)));

        LogIn("Bob");
        CloudMessageData ask = Assert.Single(Me.Messages);
        // The request that sends the heart is spoiled, so the ask stays unread, uncounted and
        // stored. If just the answer was lost, the heart is in the cloud already, and Ann must
        // still find a single one after the second try.
        Spoil(after: 0, trouble);
        Assert.False(Succeeds(ask.Read));
        Assert.Equal((false, 0, 1), (ask.IsRead, LocalUser.Current.GameStatistics!.SendHeartCount, Stored(Me, ShareDataType.Message).Count));

        // The answer arrives, but the request to delete the ask meets trouble.
        Spoil(after: 1, trouble);
        Assert.True(Succeeds(ask.Read));
        Assert.False(Succeeds(ask.Read));
        Assert.Equal(undeleted, Stored(Me, ShareDataType.Message).Count);
        Reload();
        Assert.Equal((0, 1, 0), (Me.Messages.Count, LocalUser.Current.GameStatistics.SendHeartCount, Stored(Me, ShareDataType.Message).Count));

        LogIn("Ann");
        int before = Hearts;
        // Taking a heart waits for no answer, so the first request here is the deletion. Its
        // trouble must neither hold the heart back nor pay it again at the next login.
        Spoil(after: 0, trouble);
        Assert.True(Succeeds(Assert.Single(Me.Messages).Read));
        Assert.Equal(undeleted, Stored(ann, ShareDataType.Message).Count);
        LogIn("Ann");
        Assert.Equal((before + 1, 0, 0), (Hearts, Me.Messages.Count, Stored(ann, ShareDataType.Message).Count));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AKillAfterTakingAHeartLosesNothingAndPaysNothingTwice()
    {
        LogIn("Ann");
        int before = Hearts;
        Receive(Stranger(), KiiMsgType.SendGiftHeart, count: 3);
        // Each round takes one of the three hearts and kills the game 1, 2 or 3 ticks of 0.02
        // later, so the kill falls at different points after the read. The round number is also
        // the count of hearts taken so far.
        for (int ticks = 1; ticks <= 3; ticks++)
        {
            int sent = CloudTransport.Instance!.Sent;
            Me.Messages[0].Read();
            Assert.Equal(sent, CloudTransport.Instance.Sent);
            Play(ticks * 0.02);
            Die();
            LogIn("Ann");
            Assert.Equal((before + ticks, 3 - ticks), (Hearts, Me.Messages.Count));
        }
    }

    [Fact]
    public void AsksForHelpAreAnsweredWithTheirDataAlsoWhileAnEarlierAnswerWaits()
    {
        LogIn("Ann");
        CloudGameUser asker = Stranger();
        // The second ask for unlocking succeeds without a new message while the agreement with
        // "20" still waits, so three asks leave two answers.
        foreach ((KiiMsgType type, string data) in (ReadOnlySpan<(KiiMsgType, string)>)[(KiiMsgType.AskUnLockHelp, "20"), (KiiMsgType.AskReduceRiddleTime, "3,1"), (KiiMsgType.AskUnLockHelp, "40")])
        {
            Receive(asker, type, data: data);
            Assert.True(Succeeds(Assert.Single(Me.Messages).Read));
        }

        Assert.Equal(
            [(KiiMsgType.AgreeUnLockHelp, "20"), (KiiMsgType.SendReduceRiddleTime, "3,1")],
            Stored(asker, ShareDataType.Message).Select(ShareBucket.As<CloudMessageData>).Select(answer => (answer.MsgType, answer.MsgData)));

        Receive(asker, KiiMsgType.AgreeUnLockHelp);
        Receive(asker, KiiMsgType.AskHeart);
        Me.Messages[0].Read();
        Me.Messages[0].Dismiss();
        Reload();
        Assert.Empty(Stored(Me, ShareDataType.Message));
        // Still the same two, so nothing was sent for the messages read and dismissed here.
        Assert.Equal(2, Stored(asker, ShareDataType.Message).Count);
    }

    /// <summary>
    /// A row gives the count of messages of the type, the count of older ones of another type, and
    /// how many of the type remain. Twenty gifts alone all stay. Among 21 messages, 15 gifts stay
    /// too, but 16 are cut to the newest 14.
    /// </summary>
    [Theory]
    [InlineData(KiiMsgType.SendGiftHeart, 20, 0, 20)]
    [InlineData(KiiMsgType.SendGiftHeart, 15, 6, 15)]
    [InlineData(KiiMsgType.SendGiftHeart, 16, 5, 14)]
    [InlineData(KiiMsgType.AskHeart, 11, 10, 9)]
    [InlineData(KiiMsgType.AskUnLockHelp, 4, 17, 2)]
    [InlineData(KiiMsgType.AskReduceRiddleTime, 4, 17, 2)]
    [InlineData(KiiMsgType.SendFriendRequest, 13, 12, 13)]
    [InlineData(KiiMsgType.SendFriendRequest, 14, 11, 9)]
    public void ACrowdedInboxKeepsTheNewest(KiiMsgType type, int count, int others, int kept)
    {
        var user = new CloudGameUser();
        user.Friends.AddRange([new(), new(), new()]);
        // Age 0 is the newest, and Reverse puts the oldest first. So TakeLast picks the newest,
        // and Skip(others) fits only if none of the other type was dropped.
        user.Messages.AddRange(Enumerable.Range(0, count + others).Select(age =>
        {
            CloudMessageData message = ShareBucket.New<CloudMessageData>("me");
            message.MsgType = age < count ? type : KiiMsgType.SendAskHeart;
            message["_created"] = 1000 - age;
            return message;
        }).Reverse());
        CloudMessageData[] newest = [.. user.Messages.TakeLast(kept)];

        Inbox.ReduceMessageData(user);
        Assert.Equal(newest, user.Messages.Skip(others));
    }

    [Fact]
    public void OnlyTheOwnerTidiesAnInboxAndTwoLoadsAtOnceDoubleNothing()
    {
        CloudGameUser bob = LogIn("Bob");
        LogIn("Ann");
        CloudGameUser stranger = Stranger();
        for (int i = 0; i < 21; i++)
        {
            Assert.True(Succeeds((ok, failed) => Store.UploadGameMessage(bob.UserId!, i < 16 ? KiiMsgType.SendGiftHeart : KiiMsgType.AskHeart, ok, failed, $"{i}")));
        }

        int sent = CloudTransport.Instance!.Sent;
        // Ann looks into Bob's inbox with two requests and sees all 21, although 16 gifts are too
        // many: a visitor must not trim it.
        Assert.Equal(21, Answer<CloudGameUser>((found, failed) => Store.GetOtherUserInfo(bob.UserId!, getWholeInfo: true, found, failed)).Messages.Count);
        Assert.Equal(sent + 2, CloudTransport.Instance.Sent);

        LogIn("Bob");
        // Bob's own login drops gifts 0 and 1. Gifts 15 down to 2 come first, then the asks 20
        // down to 16, which makes 14 + 5 = 19.
        string[] order = [.. Enumerable.Range(2, 14).Reverse().Concat([20, 19, 18, 17, 16]).Select(i => $"{i}")];
        Assert.Equal(order, Me.Messages.Select(message => message.MsgData));
        Assert.Equal(19, Stored(Me, ShareDataType.Message).Count);

        // A record without a DataType and one with values of the wrong kind: neither may show up
        // among the messages, and the first must be gone after the loads.
        Put(ShareBucket.Open(), """{"Value1": 4}""");
        As(stranger, () => Put(ShareBucket.Open(), $$"""{"_owner": "{{bob.UserId}}", "DataType": 1, "Value1": "four", "Value3": [1], "Value4": "{{stranger.UserId}}"}"""));
        Store.RefreshPublicData(Me);
        bool loaded = false;
        Store.RefreshPublicData(Me, () => loaded = true);
        PlayUntil(() =>
        {
            Assert.Equal(order, Me.Messages.Select(message => message.MsgData));
            return loaded;
        });
        Assert.All(Stored("GameUserShareData", CloudClause.Equals("_owner", bob.UserId)), record => Assert.True(record.Has("DataType")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AMessageThatIsReadDuringALoadStaysRead()
    {
        LogIn("Ann");
        Receive(Stranger(), KiiMsgType.AskHeart, count: 2);
        Store.RefreshPublicData(Me);
        Me.Messages[0].Read();
        CloudOrders.Order(CloudAnswer.Silent);
        Me.Messages[1].Read();
        Play(1);
        // The load began before the reads, so it must not bring back an unread copy of the message
        // whose answer is still awaited.
        Assert.True(Assert.Single(Me.Messages).IsRead);
    }

    [Fact]
    public void WithoutACloudEverythingEndsInItsErrorCallback()
    {
        Life.Cloud = CloudOptions.None;
        Start();
        Action<Action, Action>[] calls =
        [
            (ok, failed) => Store.UploadGameMessage("bob", KiiMsgType.AskHeart, ok, failed),
            (ok, failed) => Store.SendAddGameFriendRequest(10002, _ => ok(), _ => failed()),
            (ok, failed) => Store.GetNominationFriends(_ => ok(), failed),
            (ok, failed) => Store.GetOtherUserInfo("bob", getWholeInfo: true, _ => ok(), failed),
            (ok, failed) => Store.LikePlayer("bob", _ => ok(), failed),
            (ok, failed) => Store.UploadLevelData(1, 100, 1, "", ok, failed),
            (ok, failed) => Store.GetLevelScoreData(1, "", _ => ok(), failed),
            (ok, failed) => Store.UploadStageComment("Nice", 1, _ => ok(), failed),
            (ok, failed) => Store.GetChallengeList((_, _, _, _) => ok(), failed),
            (ok, failed) => Store.GetChallengeLevelScoreRankList(1, 0, clearlist: true, ok, failed),
            Store.SyncFriendsDatas,
            Store.AutoJoinRoom,
            Store.GetChallengeReward,
        ];
        Assert.All(calls, call => Assert.False(Succeeds(call)));
        Assert.Empty(Errors);
    }
}
