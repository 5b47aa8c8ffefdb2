namespace Game.OutOfReach;

/// <summary>Whom the player knows in the social network. In the stand-in that is nobody.</summary>
public sealed class SocialDatas
{
    private SocialDatas() => Only<SocialDatas>.Set(this);

    public static SocialDatas Instance => Only<SocialDatas>.Instance ?? new SocialDatas();

    /// <summary>Those who don't play yet.</summary>
    public List<SocialUser> FriendsOutsideGameList { get; } = [];
}
