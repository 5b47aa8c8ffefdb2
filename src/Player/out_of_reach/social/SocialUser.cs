namespace Game.OutOfReach;

/// <summary>One of the player's friends in the social network.</summary>
public sealed record SocialUser(string Name, string Id, string ImgUrl);
