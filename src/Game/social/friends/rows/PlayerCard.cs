using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>What a row says of a player. It is read from the record once, so that scrolling has nothing to parse.</summary>
/// <param name="UserId">Empty for the player.</param>
internal sealed record PlayerCard(string UserId, string Name, string Head, int Stage = 0, int Stars = 0)
{
    public static PlayerCard Own
    {
        get
        {
            LocalUser me = LocalUser.Current;
            return new("", me.GetDisplayName(), OwnHead.Text, me.StageAvailableCount, me.StageStars.Sum());
        }
    }

    public static PlayerCard Of(CloudFriendData friend) =>
        new(friend.FriendUserId, friend.DisplayName, friend.HeadUrl, friend.AvailabeStage, friend.TotalStars);

    public static PlayerCard Of(CloudFriendNomination stranger) =>
        new(stranger.UserId, stranger.DisplayName, stranger.HeadUrl, stranger.AvailabeStage, stranger.TotalStar);

    /// <summary>A friend's record knows a newer head than their message.</summary>
    public static PlayerCard SenderOf(CloudMessageData message) =>
        new(message.FromUserId, message.DisplayName, CloudStore.Instance!.GetFriend(message.FromUserId)?.HeadUrl ?? message.HeadUrl);
}
