using BoardBot;
using Game.Board;

namespace Tools.Stages;

/// <summary>Plays given moves and shows the board after every rest.</summary>
internal static class PlayCommand
{
    public static int Run(string[] args)
    {
        var options = new Options(args, "moves", "seed");
        Move[] moves = Move.ParseAll(options.Text("moves"));
        BoardSettings settings = Content.Here.Settings;
        foreach (StageInput input in StageInput.Find(options.Names))
        {
            int seed = BoardGame.ChooseSeed(input.Stage, options.Number("seed", 0));
            Console.WriteLine($"{input.Path}, seed {seed}\n{BoardPicture.Legend}");
            Play(new BoardGame(input.Stage, seed, settings), moves);
        }

        return 0;
    }

    private static void Play(BoardGame game, Move[] moves)
    {
        game.Start();
        Rest(game);
        Show(game, "start");
        foreach (Move move in moves)
        {
            string result = game.Swap(move.From, move.To) ? "" : " may not be";
            int steps = game.StepsLeft;
            Rest(game);
            Show(game, $"{move}{(result.Length == 0 && game.StepsLeft == steps ? " makes nothing" : result)}");
        }
    }

    public static void Rest(BoardGame game)
    {
        do
        {
            game.Tick();
        }
        while (!game.IsTurnOver && !game.IsOver);
    }

    private static void Show(BoardGame game, string title)
    {
        GameArea area = game.Area;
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
