namespace Game.Social;

/// <summary>Who the social network says the player is.</summary>
public sealed record SDKUser(string NickName, string Id, string PlatformHeadUrl);
