namespace Game.Cloud;

/// <summary>Puts messages into inboxes. Hearts and asks for them always go; of other kinds only one waits at a time.</summary>
internal static class Outbox
{
    public static void Send(CloudGameUser from, string targetUserId, KiiMsgType type, string data, Action<SendResult> end)
    {
        if (!CloudStore.CanReach(targetUserId))
        {
            end(SendResult.Failed);
            return;
        }

        CloudMessageData message = ShareBucket.New<CloudMessageData>(targetUserId);
        message.MsgType = type;
        message.MsgData = type == KiiMsgType.SendFriendRequest ? FriendRequestText.Write(from) : data;
        message.DisplayName = from.DisplayName;
        message.FromUserId = from.UserId ?? "";
        message.HeadUrl = from.HeadUrl;
        if (type is KiiMsgType.AskHeart or KiiMsgType.SendAskHeart or KiiMsgType.SendGiftHeart or KiiMsgType.AskReduceRiddleTime)
        {
            Save(message, end);
        }
        else
        {
            SaveUnlessWaiting(message, end);
        }
    }

    private static void SaveUnlessWaiting(CloudMessageData message, Action<SendResult> end) => ShareBucket.Fetch<CloudMessageData>(message.Owner, inbox =>
    {
        if (inbox is null)
        {
            end(SendResult.Failed);
        }
        else if (inbox.Exists(waiting => waiting.FromUserId == message.FromUserId && waiting.MsgType == message.MsgType))
        {
            end(SendResult.AlreadyWaiting);
        }
        else
        {
            Save(message, end);
        }
    });

    private static void Save(CloudMessageData message, Action<SendResult> end) =>
        message.Save((_, state) => end(state.ResponseSuccess ? SendResult.Sent : SendResult.Failed));
}
