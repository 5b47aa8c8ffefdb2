using BoardBot;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>A stage to be watched.</summary>
/// <param name="Seed">0 leaves it to the stage.</param>
/// <param name="Moves">Without any list the bot plays.</param>
public sealed record WatchOrder(StageData Stage, int Seed, IReadOnlyList<Move>? Moves)
{
    /// <param name="stage">A file, the name of one in content/stages, or the number of a level.</param>
    /// <param name="moves">Such as "3,4R 5,5U".</param>
    /// <param name="from">Where a file is looked for, if not in the current folder.</param>
    /// <exception cref="FormatException">The stage or a move can't be read.</exception>
    public static WatchOrder Read(string stage, int seed, string? moves, string from = "")
    {
        string file = ConfigFiles.FindStage(stage, from) ?? throw new FormatException($"there is no stage {stage}; name one like 7 or mechanics/jelly, or a file");
        try
        {
            StageData data = StageFile.Read(File.ReadAllText(file), Path.GetFileNameWithoutExtension(file));
            return new WatchOrder(data, seed, moves is null ? null : [.. Move.ParseAll(moves).Select(move => OnBoard(move, data))]);
        }
        catch (InvalidDataException fault)
        {
            throw new FormatException($"{file}: {fault.Message}", fault);
        }
    }

    private static Move OnBoard(Move move, StageData stage) =>
        PlayRange.Of(stage) is var range && range.Contains(move.From) && range.Contains(move.To) ? move : throw new FormatException($"{move} leaves the board");
}
