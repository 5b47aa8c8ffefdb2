namespace Game.Board;

/// <summary>Colour bubbles change colour after each step.</summary>
internal sealed class ColorBubbles(GameArea area) : BoardRule(area)
{
    /// <summary>Takes a new colour, without making a line if it can.</summary>
    public void OnDropEndChangeBubbleColor(Position cell) => throw new NotImplementedException();
}
