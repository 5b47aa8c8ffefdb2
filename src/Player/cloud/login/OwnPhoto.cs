namespace Game.Cloud;

/// <summary>News: the player's head is this photo from now on, and on its way to the cloud.</summary>
internal sealed record OwnPhoto(string Address, byte[] File);
