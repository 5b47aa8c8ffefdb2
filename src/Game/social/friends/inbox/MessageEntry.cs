using System.Globalization;
using Game.Cloud;

namespace Game.Social;

/// <summary>A message as its row shows it.</summary>
internal sealed record MessageEntry(CloudMessageData Message, PlayerCard Sender, RowState State)
{
    private const int KindsOfBoxes = 4;

    public KiiMsgType Type { get; } = Message.MsgType;

    public bool IsHeart => HeartLimit.Of(Type) == HeartLimit.Taken;

    public string ContentKey { get; } = $"MessageType{(int)Message.MsgType}";

    public string ButtonKey => Type switch
    {
        KiiMsgType.AskUnLockHelp or KiiMsgType.AskHeart => "UIMessageSendHeart",
        KiiMsgType.AskReduceRiddleTime => "UIMessageReduceRiddle",
        KiiMsgType.SendFriendRequest => "UIMessageFriendRequest1",
        _ => "UIMessageGetHeart",
    };

    /// <summary>What a request for help with a riddle is about; none when its data name no box.</summary>
    public (int Riddle, string NameKey)? Box { get; } =
        Message.MsgData.Split(',') is [string first, string second] && Parse(first) is { } riddle && Parse(second) is < KindsOfBoxes and { } step
            ? (riddle, $"UIRiddleName{step + 1}")
            : null;

    private static int? Parse(string text) => short.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out short number) ? number : null;
}
