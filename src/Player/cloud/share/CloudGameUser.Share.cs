namespace Game.Cloud;

/// <summary>What an account shares with other players. It is empty until the share data have been loaded.</summary>
public sealed partial class CloudGameUser
{
    public const int MostGameFriends = 20;

    public CloudUserPublicData PublicData { get; internal set; } = new();

    public List<CloudFriendData> Friends { get; } = [];

    /// <summary>Those that wait to be read.</summary>
    public List<CloudMessageData> Messages { get; } = [];

    public List<CloudInviteData> Invites { get; } = [];

    public List<CloudUserUseCode> UseCodes { get; } = [];

    public bool HasRoomForFriend => HasRoomAmong(Friends);

    /// <summary>The player's own.</summary>
    internal static CloudGameUser Current => CloudLoginManager.Instance!.CurrentUser;

    internal bool HasShareData { get; set; }

    /// <summary>Loads of the share data and changes of the friends, so that no load undoes a change.</summary>
    internal InTurn ShareJobs { get; } = new();

    /// <summary>Friends from a social network take no room.</summary>
    internal static bool HasRoomAmong(IEnumerable<CloudFriendData> friends) =>
        friends.Count(friend => friend.SocialPlateformId.Length == 0) < MostGameFriends;

    internal CloudFriendData? FindFriend(string? userId) => Friends.Find(friend => friend.FriendUserId == userId);

    /// <summary>A friend who stays keeps the record that windows hold, brought up to date.</summary>
    internal void ReplaceFriends(IEnumerable<CloudFriendData> loaded) =>
        Friends.ReplaceWith(loaded.Select(fresh => Friends.Find(known => known.Id == fresh.Id)?.RefreshedFrom(fresh) ?? fresh));
}
