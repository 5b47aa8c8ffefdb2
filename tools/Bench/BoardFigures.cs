/*
 * Times two parts of the board game: whole games played by the bot, and single swaps judged on one
 * full board. Print loads the stages and builds the board first, which keeps that work off the
 * clocks, then hands PlayAll and JudgeAll to Measure, which takes the median of their results. The
 * paths are relative, so the working folder must be the one that holds content.
 */
using System.Diagnostics;
using BoardBot;
using Game.Board;

namespace Tools.Bench;

/// <summary>
/// games_ratio: the time that the bot's games take on their own clock, against the time to compute them, its
/// thinking included. swaps_judged_per_s: whether one swap makes a match.
/// </summary>
internal static class BoardFigures
{
    /// <summary>
    /// Measure keeps the values for round numbers 22 to 42, which PlayAll takes as seeds; of these
    /// 21 the median has ten on either side.
    /// </summary>
    private const int Rounds = 21;
    private const int JudgingRounds = 10_000;

    public static void Print()
    {
        BoardSettings settings = BoardSettings.ReadFolder(Path.Combine("content", "Config"));
        StageData[] stages = [.. Directory.GetFiles(Path.Combine("content", "stages", "mechanics"), "*.txt").Order().Select(Read)];
        Figure.Print("games_ratio", Measure(seed => PlayAll(stages, settings, seed)));

        GameArea full = new BoardGame(FullBoard(), 1, settings).Area;
        Figure.Print("swaps_judged_per_s", Measure(_ => JudgeAll(full)));
    }

    /// <summary>The first rounds only warm the code up.</summary>
    private static double Measure(Func<int, double> round) =>
        Figure.Median([.. Enumerable.Range(1, 2 * Rounds).Select(round).Skip(Rounds)]);

    private static StageData Read(string path) => StageFile.Read(File.ReadAllText(path), Path.GetFileNameWithoutExtension(path), 1);

    private static double PlayAll(StageData[] stages, BoardSettings settings, int seed)
    {
        long start = Stopwatch.GetTimestamp();
        double played = stages.Sum(stage => new Bot().Play(new BoardGame(stage, seed, settings)).Seconds);
        // Higher is faster: 600 s of play computed in 2 s give 300.
        return played / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private static StageData FullBoard()
    {
        var stage = new StageData { ColorCount = 5, StepLimit = 20 };
        foreach (Position cell in PlayRange.Whole)
        {
            stage.GridData[cell] = GridFlag.GenerateCap;
        }

        return stage;
    }

    private static double JudgeAll(GameArea area)
    {
        var judge = new SwapJudge();
        judge.Load(area);
        // Read after Load, so that only the judging can make the two readings differ.
        long memory = GC.GetAllocatedBytesForCurrentThread();
        long start = Stopwatch.GetTimestamp();
        long judged = 0;
        int matches = 0;
        for (int round = 0; round < JudgingRounds; round++)
        {
            for (int x = 0; x < GameArea.BlockCountX; x++)
            {
                for (int y = 0; y < GameArea.BlockCountY; y++)
                {
                    var cell = new Position(x, y);
                    // Pairing a cell only with its neighbours at x + 1 and y + 1 judges no pair
                    // twice: a 3 by 3 grid would give 12 swaps a round.
                    if (x + 1 < GameArea.BlockCountX)
                    {
                        matches += judge.MakesMatch(cell, new Position(x + 1, y)) ? 1 : 0;
                        judged++;
                    }

                    if (y + 1 < GameArea.BlockCountY)
                    {
                        matches += judge.MakesMatch(cell, new Position(x, y + 1)) ? 1 : 0;
                        judged++;
                    }
                }
            }
        }

        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        // The clock has stopped by now, so these checks cost the rate nothing.
        return matches > 0 && GC.GetAllocatedBytesForCurrentThread() == memory
            ? judged / seconds
            : throw new InvalidOperationException("Judging swaps found nothing, or took memory");
    }
}
