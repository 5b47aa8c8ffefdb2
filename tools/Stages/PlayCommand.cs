/*
 * Replays a list of moves on each stage that is found and prints the board at the start and after
 * every move. Run chooses a seed and makes a new game per stage; Play starts it and takes each
 * move through Parse, Swap, Rest and Show. Rest has to come before Show, since it ticks the game
 * until the turn or the game is over.
 */
using System.Globalization;
using Game.Board;
using Tools.BoardBot;

namespace Tools.Stages;

/// <summary>Plays given moves and shows the board after every rest.</summary>
internal static class PlayCommand
{
    /// <summary>
    /// The index of a letter is cast to TDirection, so this order must match the values of that
    /// enum.
    /// </summary>
    private const string Directions = "URDL";

    public static int Run(string[] args)
    {
        var options = new Options(args, "moves", "seed");
        string[] moves = options.Text("moves").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        BoardSettings settings = BoardSettings.ReadFolder("content/Config");
        foreach (StageInput input in StageInput.Find(options.Names))
        {
            // A 0 gets here only when no seed was typed, since Number refuses a typed 0.
            int seed = BoardGame.ChooseSeed(input.Stage, options.Number("seed", 0));
            Console.WriteLine($"{input.Path}, seed {seed}\n{BoardPicture.Legend}");
            Play(new BoardGame(input.Stage, seed, settings), moves);
        }

        return 0;
    }

    private static void Play(BoardGame game, string[] moves)
    {
        game.Start();
        Rest(game);
        Show(game, "start");
        foreach (string move in moves)
        {
            (Position from, Position to) = Parse(move);
            string result = game.Swap(from, to) ? "" : " may not be";
            // Read after the swap but before the rest: if an accepted swap has cost no step once
            // the board rests, the title says that it makes nothing.
            int steps = game.StepsLeft;
            Rest(game);
            Show(game, $"{move}{(result.Length == 0 && game.StepsLeft == steps ? " makes nothing" : result)}");
        }
    }

    private static (Position From, Position To) Parse(string move)
    {
        // 3,4R gives index 1 and the parts 3 and 4, so column 3, row 4. An empty move gets -1,
        // because move[^1] would throw on it.
        int direction = move.Length == 0 ? -1 : Directions.IndexOf(char.ToUpperInvariant(move[^1]));
        string[] cell = move.TrimEnd('U', 'R', 'D', 'L', 'u', 'r', 'd', 'l').Split(',');
        if (direction < 0 || cell.Length != 2 || !int.TryParse(cell[0], CultureInfo.InvariantCulture, out int x)
            || !int.TryParse(cell[1], CultureInfo.InvariantCulture, out int y))
        {
            throw new FormatException($"\"{move}\" is no move. One looks like 3,4R: column, row, and U, R, D or L.");
        }

        var from = new Position(x, y);
        return (from, from.GoTo((TDirection)direction));
    }

    private static void Rest(BoardGame game)
    {
        // Ticks once before it asks, so even a turn that already counts as over moves on by one
        // tick.
        do
        {
            game.Tick();
        }
        while (!game.IsTurnOver && !game.IsOver);
    }

    private static void Show(BoardGame game, string title)
    {
        GameArea area = game.Area;
        // IsWon is asked first, so that a won game isn't called lost when IsOver holds as well.
        string end = game.IsWon ? ", won" : game.IsOver ? $", lost: {game.FailReason}" : "";
        Console.WriteLine($"\n== {title}: {game.StepsLeft} steps left, {game.Score} points, hash {game.Hash():x16}{end}");
        Console.WriteLine(BoardPicture.Draw(area));
        Console.WriteLine("goals   " + string.Join("  ", Enumerable.Range(0, StageData.GoalSlots)
            .Where(slot => area.Stage.CollectCount[slot] > 0)
            .Select(slot => $"{area.Stage.CollectColors[slot]} {area.PlayingStageData.CollectCount[slot]}/{area.Stage.CollectCount[slot]}")));
        Console.WriteLine("counts  " + string.Join("  ", Enum.GetValues<TBlockColor>()
            .Where(kind => kind is > TBlockColor.None and < TBlockColor.MaxCount && area.GetBlockTypeCount(kind) > 0)
            .Select(kind => $"{kind} {area.GetBlockTypeCount(kind)}")));
    }
}
