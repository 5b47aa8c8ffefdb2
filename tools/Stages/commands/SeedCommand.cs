using BoardBot;
using Game.Board;

namespace Tools.Stages;

/// <summary>Looks for seeds on which the swaps of a lesson do what they are to show, and nothing else happens.</summary>
internal sealed class SeedCommand(Move?[] moves, string[] makes)
{
    private const int MostSeeds = 100_000;
    private const int Shown = 4;

    /// <summary>What a swap can be asked to do, by the board before and after it.</summary>
    private static readonly Dictionary<string, Func<GameArea, GameArea, bool>> Outcomes = new()
    {
        ["any"] = (_, _) => true,
        ["line"] = More(TBlockColor.LineBomb),
        ["bomb"] = More(TBlockColor.Bomb),
        ["x"] = More(TBlockColor.XBomb),
        ["rainbow"] = More(TBlockColor.ColorBomb),
        ["fire"] = (before, after) => Count(after, GameUitil.IsBomb) < Count(before, GameUitil.IsBomb),
        ["goal"] = (before, after) => after.PlayingStageData.CollectCount[0] > before.PlayingStageData.CollectCount[0],
        ["layer"] = (before, after) => Cells(before).Any(cell =>
            before.PlayingStageData.GridData[cell] != after.PlayingStageData.GridData[cell] || Hits(before, cell) != Hits(after, cell)),
    };

    private readonly MoveFinder _finder = new();

    public static int Run(string[] args)
    {
        var options = new Options(args, "moves", "makes", "seed");
        Move?[] moves = [.. Words("moves").Select(word => word == "?" ? (Move?)null : Move.ParseAll(word)[0])];
        string[] makes = Words("makes");
        if (moves.Length + makes.Length == 0 || makes.Except(Outcomes.Keys).Any())
        {
            throw new FormatException($"--moves wants swaps, ? for any; --makes for each one of: {string.Join(' ', Outcomes.Keys)}");
        }

        return new SeedCommand(moves, makes).Search(StageInput.Find(options.Names).First().Stage, options.Number("seed", 1)) ? 0 : 1;

        string[] Words(string option) => options.Text(option).Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    private static Func<GameArea, GameArea, bool> More(TBlockColor kind) => (before, after) => after.GetBlockTypeCount(kind) > before.GetBlockTypeCount(kind);

    private static int Count(GameArea area, Func<TSpecialBlock, bool> counts) => Cells(area).Count(cell => area.GetBlock(cell) is { } piece && counts(piece.special));

    private static int Hits(GameArea area, Position cell) =>
        area.GetGridData(cell).hp + (area.GetGridData(cell).HasPetals ? area.GetGridData(cell).flowerColor.Count(color => color != TBlockColor.None) : 0);

    private static IEnumerable<Position> Cells(GameArea area) =>
        Enumerable.Range(0, StageData.BirthSlots).Select(Position.CreatePosition).Where(area.Range.Contains);

    private bool Search(StageData stage, int first)
    {
        int found = 0;
        for (int seed = first; seed < first + MostSeeds && found < Shown; seed++)
        {
            var game = new BoardGame(stage, seed, Content.Here.Settings);
            game.Start();
            PlayCommand.Rest(game);
            if (Follow(game, 0) is { } line)
            {
                Console.WriteLine($"Seed {seed}   --moves \"{string.Join(' ', line)}\"   from and to: {string.Join("   ", line.Select(move => $"{move.From} {move.To}"))}");
                Console.Write(found++ == 0 ? $"{BoardPicture.Draw(game.Area)}\n" : "");
            }
        }

        Console.Write(found == 0 ? $"None of {MostSeeds} seeds does that. Leave a swap open with ?, or fix the first pieces.\n" : "");
        return found > 0;
    }

    private Move[]? Follow(BoardGame game, int made)
    {
        if (made == Math.Max(moves.Length, makes.Length))
        {
            return [];
        }

        Move? given = moves.ElementAtOrDefault(made);
        string outcome = makes.ElementAtOrDefault(made) ?? "any";
        foreach (Move legal in _finder.Find(game).Where(move => given is null || move == given || move.Reversed == given).ToArray())
        {
            Move move = given ?? Matching(game.Area, legal);
            BoardGame after = game.Copy();
            after.Swap(move.From, move.To);
            if (SettlesCalmly(after, outcome == "fire") && Outcomes[outcome](game.Area, after.Area) && Follow(after, made + 1) is { } rest)
            {
                return [move, .. rest];
            }
        }

        return null;
    }

    /// <summary>The hand should take the piece that makes the match, not the one that makes room.</summary>
    private static Move Matching(GameArea area, Move move)
    {
        TBlockColor color = area.GetBlock(move.From)!.color;
        return Run(TDirection.EDir_Up) + Run(TDirection.EDir_Down) >= 2 || Run(TDirection.EDir_Left) + Run(TDirection.EDir_Right) >= 2 ? move : move.Reversed;

        int Run(TDirection side) => Enumerable.Range(1, 2).Select(step => move.To.GoTo(side, step))
            .TakeWhile(cell => cell != move.From && area.Range.Contains(cell) && area.GetBlock(cell)?.color == color).Count();
    }

    /// <summary>A chain of matches would hide what is shown. After a special it can't be helped.</summary>
    private static bool SettlesCalmly(BoardGame game, bool mayChain)
    {
        do
        {
            game.Tick();
            if (game.Area.Tally.ComboCount > 1 && !mayChain)
            {
                return false;
            }
        }
        while (!game.IsTurnOver && !game.IsOver);
        return !game.IsOver;
    }
}
