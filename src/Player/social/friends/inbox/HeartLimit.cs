using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>
/// How many hearts a day may be taken from friends, or given to them. The account counts for all of the player's
/// saves. The save counts too, in the tick that pays, so that neither a kill nor a lost upload gives a heart more.
/// </summary>
/// <param name="Refusal">The key of the text for one too many.</param>
internal sealed record HeartLimit(string Key, int Most, string Refusal)
{
    public static readonly HeartLimit Taken = new(nameof(CloudGameUser.FriendHeart), 5, "MessageGetHeartLimit");
    public static readonly HeartLimit Given = new(nameof(CloudGameUser.SendFriendHeart), 10, "MessageHeartLimit");

    private readonly Saved<int> _saved = new(Key, 0);

    public int Count
    {
        get => Math.Max(CloudGameUser.Current.Number(Key), _saved.Value);
        set
        {
            CloudGameUser.Current[Key] = value;
            _saved.Value = value;
        }
    }

    public bool IsReached => Count >= Most;

    /// <summary>None for a kind that is never counted.</summary>
    public static HeartLimit? Of(KiiMsgType type) => type switch
    {
        KiiMsgType.SendGiftHeart or KiiMsgType.SendAskHeart => Taken,
        KiiMsgType.AskHeart => Given,
        _ => null,
    };

    public static void BeginDay() => Taken.Count = Given.Count = 0;
}
