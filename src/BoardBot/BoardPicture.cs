using System.Text;
using Game.Board;

namespace BoardBot;

/// <summary>
/// A running board as text, four characters for a cell: what lies over or under the piece, the piece's colour, its
/// power, and the power's number.
/// </summary>
public static class BoardPicture
{
    public const string Legend = """
        1-6 colour   | eats its column   - eats its row   x cross bomb   o bomb   * rainbow   ^ flying bomb
        ~ bubble   t time bomb   ? random box   ! item box   k key   i incense   b bee   s syrup   N nut   F flame
        v virus   w splitting virus   W super virus
        . jelly   : double jelly   # cage   B treasure box   D closed door   d open door   f fish   T torch   e exit
        St stone   Ch chocolate   CM machine   BB big block   Fl flower   Je jet bottle, with hits or petals left
        """;

    private const string Powers = " ~|-xo*it?b!vwWsN^kF";

    public static string Draw(GameArea area)
    {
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

    private static string DrawCell(GameArea area, Position cell)
    {
        if (!area.IsUsed(cell))
        {
            return "    ";
        }

        char layer = DrawLayer(area, cell);
        if (area.GetBlock(cell) is not { } piece)
        {
            return $"{layer}{DrawObstacle(area, cell)}";
        }

        char color = piece.color == TBlockColor.None ? '_' : (char)('0' + (int)piece.color);
        int number = piece.special switch
        {
            TSpecialBlock.TimeBomb => piece.TimeBombCountDown,
            TSpecialBlock.Nut => piece.nutIndex,
            TSpecialBlock.SuperVirus or TSpecialBlock.Syrup => piece.specialHitCount,
            _ => -1,
        };
        return $"{layer}{color}{Powers[(int)piece.special]}{(number < 0 ? " " : number % 10)}";
    }

    private static char DrawLayer(GameArea area, Position cell)
    {
        GridFlag flags = area.PlayingStageData.GridData[cell];
        (GridFlag Flag, char Sign)[] signs =
        [
            (GridFlag.TreasureBox, 'B'), (GridFlag.Cage, '#'), (GridFlag.RoundDoor, area.IsClosedDoor(cell) ? 'D' : 'd'), (GridFlag.FishBirth, 'f'),
            (GridFlag.Torch, 'T'), (GridFlag.JellyDouble, ':'), (GridFlag.Jelly, '.'), (GridFlag.FruitExit, 'e'),
        ];
        return Array.Find(signs, sign => (flags & sign.Flag) != 0) is { Sign: not '\0' } found ? found.Sign : ' ';
    }

    private static string DrawObstacle(GameArea area, Position cell)
    {
        GridFlag flags = area.PlayingStageData.GridData[cell];
        GridData data = area.GetGridData(cell);
        return flags switch
        {
            _ when (flags & GridFlag.AnyStone) != 0 => $"St{StoneLevel(flags)}",
            _ when (flags & GridFlag.Chocolate) != 0 => "Ch ",
            _ when (flags & GridFlag.ChocolateMachine) != 0 => "CM ",
            _ when (flags & GridFlag.BigBlock) != 0 => $"BB{area.GetGridData(data.bigGridAttachTo).hp}",
            _ when (flags & GridFlag.Flower) != 0 => $"Fl{data.flowerColor.Count(color => color != TBlockColor.None)}",
            _ when (flags & GridFlag.JetBottle) != 0 => $"Je{data.hp}",
            _ => "   ",
        };
    }

    private static int StoneLevel(GridFlag flags) =>
        (flags & GridFlag.Stone6) != 0 ? 6
            : (flags & GridFlag.Stone5) != 0 ? 5
            : (flags & GridFlag.Stone4) != 0 ? 4
            : (flags & GridFlag.Stone3) != 0 ? 3
            : (flags & GridFlag.Stone2) != 0 ? 2 : 1;
}
