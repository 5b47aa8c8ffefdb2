/*
 * Makes up friends and inbox messages for the gallery samples. Friends derives every value from a
 * player's rank, and Messages builds on it, giving each friend one message from Kinds in turn.
 */
using Game.Cloud;

namespace Game.Social;

/// <summary>For the gallery: friends and messages in all their states.</summary>
internal static class SampleFriends
{
    /// <summary>
    /// A fixed time, so the samples don't change with the real clock.
    /// </summary>
    public static readonly DateTime Now = new(2026, 5, 1, 9, 0, 0);

    private static readonly (KiiMsgType Type, string Data, RowState State)[] Kinds =
    [
        (KiiMsgType.SendFriendRequest, "", RowState.Open),
        (KiiMsgType.SendGiftHeart, "", RowState.Open),
        (KiiMsgType.AskReduceRiddleTime, "12,1", RowState.Open),
        (KiiMsgType.AskHeart, "", RowState.Done),
        (KiiMsgType.AskUnLockHelp, "20", RowState.Open),
        (KiiMsgType.AskHeart, "", RowState.Waiting),
        (KiiMsgType.AskReduceRiddleTime, "{0}", RowState.Open),
        (KiiMsgType.SendAskHeart, "", RowState.Open),
    ];

    /// <summary>
    /// Rank 3 gives stage 174, 483 stars and a last login 8 days before Now. Ranks 2, 5, 8 and so
    /// on get a RequestHeartTime after Now, 54.6 minutes for rank 2; the others get Now itself.
    /// </summary>
    public static CloudFriendData[] Friends(int count) =>
    [
        .. SamplePlayers.Board(count, own: 0).Select(player => new CloudFriendData
        {
            FriendUserId = player.UserId,
            DisplayName = player.Name,
            HeadUrl = player.Head,
            AvailabeStage = 183 - (player.Rank * 3),
            TotalStars = 510 - (player.Rank * 9),
            LastLoginTime = Now.AddDays(-Math.Pow(player.Rank - 1, 3)),
            RequestHeartTime = Now.AddMinutes(player.Rank % 3 == 2 ? player.Rank * 27.3 : 0),
        }),
    ];

    public static MessageEntry[] Messages(int count) =>
    [
        .. Friends(count).Select((friend, index) =>
        {
            (KiiMsgType type, string data, RowState state) = Kinds[index % Kinds.Length];
            // Kinds has eight entries, so the ninth message is a friend request again.
            return new MessageEntry(new CloudMessageData { MsgType = type, MsgData = data }, PlayerCard.Of(friend), state);
        }),
    ];
}
