using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Cloud;

/// <summary>What reading a message of each kind does.</summary>
internal static class MessageEffects
{
    private static StatisticsData? Statistics => LocalUser.Current.GameStatistics;

    /// <returns>False for a kind that does nothing; <paramref name="end"/> is then never called.</returns>
    public static bool Apply(CloudMessageData message, Action<bool> end)
    {
        switch (message.MsgType)
        {
            case KiiMsgType.SendAskHeart or KiiMsgType.SendGiftHeart:
                end(TakeHeart());
                return true;
            case KiiMsgType.AskHeart:
                Answer(KiiMsgType.SendGiftHeart, "", "Social:Help A Heart To Friend", () => Statistics?.SendHeartCount += 1);
                return true;
            case KiiMsgType.AskUnLockHelp:
                Answer(KiiMsgType.AgreeUnLockHelp, message.MsgData, "Social:Help Friend To Unlock", () => Statistics?.UnLockBlockHelpCount += 1);
                return true;
            case KiiMsgType.AskReduceRiddleTime:
                Answer(KiiMsgType.SendReduceRiddleTime, message.MsgData, "Social:Reduce Riddle Time Friend", null);
                return true;
            case KiiMsgType.SendFriendRequest:
                CloudStore.Instance!.AgreeToBeFriend(message.FromUserId, message.MsgData.Split(FriendRequestText.Separator), () => end(true), () => end(false));
                return true;
            default:
                return false;
        }

        // An earlier answer that still waits in the asker's inbox is as good as this one.
        void Answer(KiiMsgType type, string data, string designEvent, Action? count) => CloudStore.Instance!.Outbox.Send(CloudGameUser.Current, message.FromUserId, type, data, result =>
        {
            if (result == SendResult.Sent)
            {
                count?.Invoke();
                Analytics.DesignEvent(designEvent);
            }

            end(result != SendResult.Failed);
        });
    }

    private static bool TakeHeart()
    {
        if (!Ledger.Grant(RewardValue.Item(PurchasedItem.Item_AddOneHeart), "Social"))
        {
            return false;
        }

        Statistics?.GetHeartCount += 1;
        return true;
    }
}
