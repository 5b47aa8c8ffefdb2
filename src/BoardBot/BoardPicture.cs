/*
 * Draws the board as rows of fixed width, so that columns line up under their numbers. Draw writes
 * the heading and asks DrawCell for each cell, which puts the sign from DrawLayer first and then
 * either the piece or, where there is none, three characters from DrawObstacle. Signs of layers
 * come from CellLayers, which the legend reads too, while those of powers are kept here.
 */
using System.Text;
using Game.Board;

namespace BoardBot;

/// <summary>
/// A running board as text, four characters for a cell: what lies over or under the piece, the piece's colour, its
/// power, and the power's number.
/// </summary>
public static class BoardPicture
{
    public static readonly string Legend = $"""
        1-6 colour   | eats its column   - eats its row   x cross bomb   o bomb   * rainbow   ^ flying bomb
        ~ bubble   t time bomb   ? random box   ! item box   k key   i incense   b bee   s syrup   N nut   F flame
        v virus   w splitting virus   W super virus
        {Explain(CellLayers.All.Where(layer => !layer.FillsCell))}   D the same, closed
        {Explain(CellLayers.All.Where(layer => layer.FillsCell))}   with hits or petals left
        """;

    /// <summary>
    /// Indexed by the number of the TSpecialBlock, so the order must follow that enum, and a value
    /// beyond the end would throw. The blank at 0 shows no power.
    /// </summary>
    private const string Powers = " ~|-xo*it?b!vwWsN^kF";

    public static string Draw(GameArea area)
    {
        // Three blanks, as wide as the row number and its two blanks below.
        var text = new StringBuilder("   ");
        for (int x = area.Range.XStart; x <= area.Range.XEnd; x++)
        {
            text.Append($" {x}  ");
        }

        for (int y = area.Range.YStart; y <= area.Range.YEnd; y++)
        {
            text.Append($"\n{y}  ");
            for (int x = area.Range.XStart; x <= area.Range.XEnd; x++)
            {
                text.Append(DrawCell(area, new Position(x, y)));
            }
        }

        return text.ToString();
    }

    /// <summary>
    /// Where several layers share a sign, only the first one's flag is named.
    /// </summary>
    private static string Explain(IEnumerable<CellLayer> layers) => string.Join("   ", layers.DistinctBy(layer => layer.Sign).Select(layer => $"{layer.Sign} {layer.Flag}"));

    private static string DrawCell(GameArea area, Position cell)
    {
        if (!area.IsUsed(cell))
        {
            return "    ";
        }

        string layer = DrawLayer(area, cell);
        if (area.GetBlock(cell) is not { } piece)
        {
            // A layer that fills the cell is drawn only here, where no piece stands in it.
            return $"{layer}{DrawObstacle(area, cell)}";
        }

        char color = piece.color == TBlockColor.None ? '_' : (char)('0' + (int)piece.color);
        // Below zero means that this kind has no number to show.
        int number = piece.special switch
        {
            TSpecialBlock.TimeBomb => piece.TimeBombCountDown,
            TSpecialBlock.Nut => piece.nutIndex,
            TSpecialBlock.SuperVirus or TSpecialBlock.Syrup => piece.specialHitCount,
            _ => -1,
        };
        // Only the last digit is shown, so that the cell keeps its width: a countdown of 12
        // appears as 2.
        return $"{layer}{color}{Powers[(int)piece.special]}{(number < 0 ? " " : number % 10)}";
    }

    private static string DrawLayer(GameArea area, Position cell)
    {
        GridFlag flags = area.PlayingStageData.GridData[cell];
        // If several layers lie here, the first in the table's order is shown.
        string sign = CellLayers.All.FirstOrDefault(layer => !layer.FillsCell && (flags & layer.Flag) != 0)?.Sign ?? " ";
        return area.IsClosedDoor(cell) ? sign.ToUpperInvariant() : sign;
    }

    private static string DrawObstacle(GameArea area, Position cell)
    {
        CellLayer layer = CellLayers.Of(area.PlayingStageData.GridData[cell] & CellLayers.Fillers);
        GridData data = area.GetGridData(cell);
        // The hits of a big block are kept at the cell it is attached to, so each of its cells
        // shows the same count. A flower shows the colours it still has, and obstacles without a
        // count show a blank.
        int? left = layer.Flag switch
        {
            GridFlag.BigBlock => area.GetGridData(data.bigGridAttachTo).hp,
            GridFlag.Flower => data.flowerColor.Count(color => color != TBlockColor.None),
            GridFlag.JetBottle => data.hp,
            _ => layer.Goal == TBlockColor.Stone ? layer.Hits : null,
        };
        // The sign is padded to two characters, which with a digit or blank makes the three that a
        // piece would take.
        return $"{layer.Sign,-2}{(left is null ? " " : left)}";
    }
}
