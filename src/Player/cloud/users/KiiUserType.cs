namespace Game.Cloud;

/// <summary>How far a player has made the account their own.</summary>
public enum KiiUserType
{
    NewAnonymousUser,
    NameChangedUser,
    SocialUser,
}
