/*
 * Gives a bubble a colour other than its present one, draws again while that makes a line, then
 * has Matches eat whatever line is left.
 */
namespace Game.Board;

/// <summary>Colour bubbles change colour after each step.</summary>
internal sealed class ColorBubbles(GameArea area) : BoardRule(area)
{
    private readonly List<TBlockColor> _colors = [];

    /// <summary>Takes a new colour, without making a line if it can.</summary>
    public void OnDropEndChangeBubbleColor(Position cell)
    {
        if (Area.GetBlock(cell) is not { special: TSpecialBlock.ColorBubble } bubble)
        {
            return;
        }

        _colors.Clear();
        for (int color = 1; color <= Playing.ColorCount; color++)
        {
            if (color != (int)bubble.color)
            {
                _colors.Add((TBlockColor)color);
            }
        }

        // A stage with a single colour leaves nothing to draw from.
        if (_colors.Count == 0)
        {
            return;
        }

        bubble.Recolor(Area.GameSeed.Pick(_colors));
        // A colour is struck off only when drawn while the bubble wears it, as it is then known to
        // make a line. With 2, 3 and 4 listed and the bubble at 2, another 2 leaves 3 and 4. An
        // empty list ends the search with the line still standing.
        while (Area.MatchFinder.IsHaveLine(cell) && _colors.Count > 0)
        {
            TBlockColor color = Area.GameSeed.Pick(_colors);
            if (color == bubble.color)
            {
                _colors.Remove(color);
            }
            else
            {
                bubble.Recolor(color);
            }
        }

        Listener.BubbleRecolored(bubble);
        Area.Matches.EatLine(cell);
    }
}
