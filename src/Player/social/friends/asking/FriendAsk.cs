using System.Globalization;
using Game.App;
using Game.Cloud;
using Game.Modes;

namespace Game.Social;

/// <summary>Something that friends are asked for. The friend's record is stamped first, and a failure takes the stamp back.</summary>
/// <param name="IntroKey">What the window says over the friends.</param>
/// <param name="Picture">Shows what is asked for.</param>
internal sealed record FriendAsk(
    KiiMsgType Type, string IntroKey, string Picture, Func<CloudFriendData, DateTime> StampOf, Action<CloudFriendData, DateTime> Stamp, Func<string> Data)
{
    /// <summary>The key of the text for a request that the cloud hasn't answered.</summary>
    public const string NoAnswer = "FriendNoAnswer";

    public static readonly FriendAsk Hearts = new(
        KiiMsgType.AskHeart, "MessageTip", "Item_AddOneHeart", friend => friend.RequestHeartTime, (friend, time) => friend.RequestHeartTime = time, () => "");

    public static readonly FriendAsk Help = new(
        KiiMsgType.AskUnLockHelp,
        "MessageTip1",
        "FriendsKey",
        friend => friend.RequestHelpTime,
        (friend, time) => friend.RequestHelpTime = time,
        () => GlobalVars.CurStageNum.ToString(CultureInfo.InvariantCulture));

    public static readonly FriendAsk RiddleTime = new(
        KiiMsgType.AskReduceRiddleTime,
        "FriendUnlockRiddle",
        "FriendsHourglass",
        friend => friend.SendHelpTime,
        (friend, time) => friend.SendHelpTime = time,
        () => string.Create(CultureInfo.InvariantCulture, $"{Riddles.CurStageNum},{Riddles.GetCurrentRewardProgress()}"));

    private static readonly TimeSpan Pause = TimeSpan.FromHours(24);

    /// <summary>The time of the stamps. A calendar that is set back makes no pause longer.</summary>
    public static DateTime Now => SteadyClock.UtcNow + SteadyClock.Zone;

    /// <summary>The friends who can be asked now.</summary>
    public IEnumerable<CloudFriendData> Candidates =>
        this == RiddleTime ? Riddles.GetCanHelpFriends() : CloudGameUser.Current.Friends.Where(friend => StampOf(friend) <= Now);

    private static RiddleManager Riddles => RiddleManager.Instance!;

    public static FriendAsk OfKind(int type) => type switch { 0 => Hearts, 1 => Help, _ => RiddleTime };

    /// <param name="delivers">False only begins the pause.</param>
    public void Send(CloudFriendData friend, Action<bool> end, bool delivers = true)
    {
        DateTime before = StampOf(friend);
        string data = Data();
        Stamp(friend, Now + Pause);
        friend.Save((_, state) =>
        {
            if (!state.ResponseSuccess)
            {
                TakeBack();
            }
            else if (delivers)
            {
                CloudStore.Instance!.UploadGameMessage(friend.FriendUserId, Type, Sent, TakeBack, data);
            }
            else
            {
                end(true);
            }
        });

        void Sent()
        {
            if (this == RiddleTime)
            {
                Riddles.AddAskedHelpFriends(friend.FriendUserId);
                Riddles.SaveAskedHelpFriendsData();
            }

            end(true);
        }

        // Even a save that has timed out may have been stored.
        void TakeBack()
        {
            Stamp(friend, before);
            friend.Save();
            end(false);
        }
    }
}
