namespace Game.Cloud;

/// <summary>How many messages an inbox keeps, and in which order.</summary>
internal static class Inbox
{
    private const int NeverTrimmed = 20;

    private static readonly (KiiMsgType Type, int Most, int Kept)[] Limits =
    [
        (KiiMsgType.SendFriendRequest, 10, 9),
        (KiiMsgType.AskHeart, 10, 9),
        (KiiMsgType.SendGiftHeart, 15, 14),
        (KiiMsgType.AskUnLockHelp, 3, 2),
        (KiiMsgType.AskReduceRiddleTime, 3, 2),
    ];

    /// <summary>The highest kind first, the newest first within each. Unknown kinds are left out.</summary>
    public static IEnumerable<CloudMessageData> InOrder(IEnumerable<CloudMessageData> messages) => messages
        .Where(message => message.MsgType is > KiiMsgType.None and < KiiMsgType.MAX)
        .OrderByDescending(message => message.MsgType)
        .ThenByDescending(message => message.ModifyTime);

    /// <summary>A crowded inbox loses the oldest of each kind that it has too many of, in the cloud too.</summary>
    public static void ReduceMessageData(CloudGameUser user)
    {
        if (user.Messages.Count <= NeverTrimmed)
        {
            return;
        }

        foreach ((KiiMsgType type, int most, int kept) in Limits)
        {
            CloudMessageData[] newestFirst = [.. user.Messages.Where(message => message.MsgType == type).OrderByDescending(message => message.CreateTime)];
            int allowed = most + (type == KiiMsgType.SendFriendRequest ? user.Friends.Count : 0);
            foreach (CloudMessageData old in newestFirst.Length > allowed ? newestFirst[kept..] : [])
            {
                user.Messages.Remove(old);
                old.Delete();
            }
        }
    }
}
