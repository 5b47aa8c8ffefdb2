using System.Globalization;
using Game.Board;

namespace BoardBot;

/// <summary>A swap as people write it: 3,4R is column, row and the way that the piece goes.</summary>
public readonly record struct Move(Position From, TDirection Direction)
{
    private const string Directions = "URDL";

    public Position To => From.GoTo(Direction);

    /// <summary>The same swap, begun at the other piece.</summary>
    public Move Reversed => Between(To, From);

    public static Move Between(Position from, Position to) => new(from, GameUitil.GetDirFromPos(from, to));

    /// <summary>The swaps that were made in a game.</summary>
    public static Move[] AllOf(BoardGame game) => [.. game.Inputs.Where(input => input.Act == BoardAct.Swap).Select(swap => Between(swap.From, swap.To))];

    /// <exception cref="FormatException">A word is no move.</exception>
    public static Move[] ParseAll(string moves) => [.. moves.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    public override string ToString() => $"{From}{Directions[(int)Direction]}";

    private static Move Parse(string move)
    {
        int direction = Directions.IndexOf(char.ToUpperInvariant(move[^1]));
        return direction >= 0 && move[..^1].Split(',') is [string column, string row]
            && int.TryParse(column, CultureInfo.InvariantCulture, out int x) && int.TryParse(row, CultureInfo.InvariantCulture, out int y)
                ? new Move(new Position(x, y), (TDirection)direction)
                : throw new FormatException($"\"{move}\" is no move. One looks like 3,4R: column, row, and U, R, D or L.");
    }
}
