/*
 * Plays a batch of bot games on each stage that is found and prints one row of figures per stage.
 * Run fills an array with one report per game, in parallel, and Show sorts the won ones and
 * formats the row. Stages follow one another, so games/s is measured for each alone.
 */
using System.Diagnostics;
using BoardBot;
using Game.Board;

namespace Tools.Stages;

/// <summary>Lets the bot play many games on all cores, and shows how it fared.</summary>
internal static class BotCommand
{
    private const int DefaultGames = 200;

    public static int Run(string[] args)
    {
        var options = new Options(args, "games", "seed");
        int games = options.Number("games", DefaultGames);
        int seed = options.Number("seed", 1);
        BoardSettings settings = BoardSettings.ReadFolder("content/Config");
        Console.WriteLine("stage                  won   steps left   stars   scores of the won (a quarter, half, three quarters)   chain   reshuffles   games/s");
        foreach (StageInput input in StageInput.Find(options.Names))
        {
            var clock = Stopwatch.StartNew();
            var reports = new GameReport[games];
            // Each game writes only its own slot, so no lock is needed; with --seed 5, game 3 gets
            // seed 8 on whichever core it runs.
            Parallel.For(0, games, game => reports[game] = new Bot().Play(new BoardGame(input.Stage, seed + game, settings)));
            Show(Path.GetFileNameWithoutExtension(input.Path), reports, games / clock.Elapsed.TotalSeconds);
        }

        return 0;
    }

    private static void Show(string name, GameReport[] reports, double speed)
    {
        GameReport[] won = [.. reports.Where(report => report.IsWon).OrderBy(report => report.Score)];
        // Average and Score would throw without a won game; the blanks have the same widths, so
        // later columns stay in line.
        string ofWon = won.Length == 0
            ? $"{"-",12} {"-",7}   {"",50}"
            : $"{won.Average(report => report.StepsLeft),12:0.0} {won.Average(report => report.Stars),7:0.0}   "
                + $"{$"{Score(0.25)} {Score(0.5)} {Score(0.75)}",-50}";
        Console.WriteLine(
            $"{name,-20} {100.0 * won.Length / reports.Length,4:0}% {ofWon} {reports.Max(report => report.LongestChain),6}"
            + $" {reports.Average(report => report.Reshuffles),12:0.00} {speed,9:0}");

        // Needs won in rising order and a share below 1: of 10 won games, 0.25 gives index 2, the
        // third lowest score.
        int Score(double share) => won[(int)(won.Length * share)].Score;
    }
}
