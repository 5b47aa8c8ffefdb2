namespace Game.Cloud;

/// <summary>
/// What the cloud is to keep of a photo's file; none if it is no picture. Only the screen can read pictures, and hands this in.
/// </summary>
public delegate byte[]? PhotoCheck(string address, byte[] file);
