namespace Game.Config;

/// <summary>How an obstacle that covers several cells looks; what it does is the board's business.</summary>
/// <param name="Width">In cells, like the height.</param>
/// <param name="EditImg">Its picture in the stage editor.</param>
public sealed record BigGridPicture(string SpriteName, int Width, int Height, int OffsetX, int OffsetY, string EditImg);
