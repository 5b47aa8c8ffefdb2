/*
 * Checks that hearts sent by friends stop at five a day and that the rest stay unread for the next
 * day.
 */
using Game.Cloud;
using Game.Shop;
using Game.Social;

namespace Player.Tests.Friends;

public sealed class InboxTests : PlayerTest
{
    private readonly InboxReader _reader = new(static () => { }, static () => { });

    [Fact]
    public void ADayHasFiveHeartsToTakeHoweverManyFriendsSendOne()
    {
        Start();
        CloudMessageData[] gifts = [.. Enumerable.Range(0, 7).Select(static _ => new CloudMessageData { MsgType = KiiMsgType.SendGiftHeart })];
        Assert.Equal((1, null), Read(gifts[0]));
        // The first gift is already read, so 5 - 1 = 4 more are taken and two stay open.
        Assert.Equal((4, "MessageGetHeartLimit"), Read(gifts));
        Assert.Equal((5, 2), (Owned(PurchasedItem.Item_AddOneHeart), gifts.Count(_reader.IsOpen)));

        HeartLimit.BeginDay();
        Assert.Equal((2, null), Read(gifts));
    }

    private (int Read, string? Refusal) Read(params CloudMessageData[] messages)
    {
        (int, string?) end = default;
        // Relies on the reader calling back before it returns; otherwise the result would stay (0,
        // null).
        _reader.Read(messages, (read, refusal) => end = (read, refusal));
        return end;
    }
}
