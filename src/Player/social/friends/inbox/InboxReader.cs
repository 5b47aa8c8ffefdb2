using Game.Cloud;

namespace Game.Social;

/// <summary>
/// Reads messages within the limits, for one button as for "read all". What needs the cloud goes one after another,
/// so that each message is held against the count that the one before has left.
/// </summary>
/// <param name="changed">A message has been dealt with, well or not.</param>
/// <param name="befriended">It has made a friend.</param>
internal sealed class InboxReader(Action changed, Action befriended)
{
    private readonly InTurn _turns = new();
    private readonly HashSet<CloudMessageData> _waiting = [];

    public bool IsBusy => _waiting.Count > 0;

    /// <summary>It can be read, and nobody waits for its answer.</summary>
    public bool IsOpen(CloudMessageData message) => !message.IsFinished && !message.IsRead && !_waiting.Contains(message);

    /// <param name="end">Is told how many were read, and the key of the last reason why one wasn't.</param>
    public void Read(IEnumerable<CloudMessageData> messages, Action<int, string?> end)
    {
        CloudMessageData[] open = [.. messages.Where(IsOpen)];
        int left = open.Length;
        int read = 0;
        string? lastRefusal = null;
        _waiting.UnionWith(open);
        foreach (CloudMessageData message in open)
        {
            void Finish(string? refusal)
            {
                _waiting.Remove(message);
                read += refusal is null ? 1 : 0;
                lastRefusal = refusal ?? lastRefusal;
                changed();
                if (--left == 0)
                {
                    end(read, lastRefusal);
                }
            }

            if (HeartLimit.Of(message.MsgType) == HeartLimit.Taken)
            {
                ReadNow(message, Finish);
            }
            else
            {
                string? outcome = FriendAsk.NoAnswer;
                _turns.Run(
                    next => ReadNow(message, refusal =>
                    {
                        outcome = refusal;
                        next(refusal is null);
                    }),
                    () => Finish(null),
                    () => Finish(outcome));
            }
        }
    }

    private void ReadNow(CloudMessageData message, Action<string?> end)
    {
        HeartLimit? limit = HeartLimit.Of(message.MsgType);
        bool befriends = message.MsgType == KiiMsgType.SendFriendRequest;
        if (limit is { IsReached: true } || (befriends && !CloudGameUser.Current.HasRoomForFriend))
        {
            end(limit?.Refusal ?? "MessageFriendsCountLimit");
            return;
        }

        message.Read(
            () =>
            {
                limit?.Count += 1;
                if (befriends)
                {
                    befriended();
                }

                end(null);
            },
            () => end(FriendAsk.NoAnswer));
    }
}
