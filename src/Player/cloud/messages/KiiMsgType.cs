namespace Game.Cloud;

/// <summary>What a message from a friend is about.</summary>
public enum KiiMsgType
{
    None,
    AskUnLockHelp,
    AskHeart,
    SendAskHeart,
    SendGiftHeart,
    AgreeUnLockHelp,
    SendFriendRequest,
    AskReduceRiddleTime,
    SendReduceRiddleTime,
    MAX,
}
