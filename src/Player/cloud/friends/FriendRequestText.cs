using System.Globalization;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>What a friend request says of its sender: name, newest stage, finished stages, stars, head and scores.</summary>
internal static class FriendRequestText
{
    public const char Separator = '&';

    public static string Write(CloudGameUser sender) => string.Join(
        Separator,
        sender.DisplayName,
        sender.AvailabeStage,
        sender.FinishedStageCount,
        sender.Stars.Total(),
        sender.HeadUrl,
        StringHelper.TransArrayIntToString(sender.Scores));

    /// <summary>The fields are counted from the end, since the name may hold the separator.</summary>
    /// <returns>The sender as a friend of the player, not stored yet. None for fields that make no sense.</returns>
    public static CloudFriendData? Read(string senderId, string[]? fields)
    {
        if (fields is not [_, .., string newest, string finished, string stars, string head, string scores]
            || !IsNumber(newest, out int newestStage) || !IsNumber(finished, out int finishedStages) || !IsNumber(stars, out int totalStars))
        {
            return null;
        }

        CloudFriendData friend = ShareBucket.New<CloudFriendData>(CloudGameUser.Current.UserId);
        friend.FriendUserId = senderId;
        friend.DisplayName = string.Join(Separator, fields[..^5]);
        friend.AvailabeStage = newestStage;
        friend.FinishedStage = finishedStages;
        friend.TotalStars = totalStars;
        friend.HeadUrl = head;
        friend.Scores = StringHelper.TransStringToIntArray(scores, CapsConfig.TotalStageCount);
        friend.LastLoginTime = GlobalVars.ServerTime;
        return friend;
    }

    private static bool IsNumber(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
