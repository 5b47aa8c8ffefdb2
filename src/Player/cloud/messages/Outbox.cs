using Game.App;

namespace Game.Cloud;

/// <summary>
/// Puts messages into inboxes. Hearts and asks for them always go; of other kinds only one waits at a time. Each has a mark by
/// which the server knows it when it is sent again, since one without an answer may have arrived.
/// </summary>
internal sealed class Outbox
{
    private readonly Dictionary<(string To, KiiMsgType Type, string Data), string> _unanswered = [];
    private int _sent;

    public void Send(CloudGameUser from, string targetUserId, KiiMsgType type, string data, Action<SendResult> end)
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

    private void SaveUnlessWaiting(CloudMessageData message, Action<SendResult> end) => ShareBucket.Fetch<CloudMessageData>(message.Owner, inbox =>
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

    private void Save(CloudMessageData message, Action<SendResult> end)
    {
        (string, KiiMsgType, string) sameAgain = (message.Owner, message.MsgType, message.MsgData);
        string mark = _unanswered.Remove(sameAgain, out string? known) ? known : $"{SteadyClock.UtcNow.Ticks}-{_sent++}";
        message["Mark"] = mark;
        message.Save((_, state) =>
        {
            if (state.ResponseCode == CloudRequestState.NoAnswer)
            {
                _unanswered[sameAgain] = mark;
            }

            end(state.ResponseSuccess ? SendResult.Sent : SendResult.Failed);
        });
    }
}
