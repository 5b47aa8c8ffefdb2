/*
 * Measures whether the challenge's made-up players are fair rivals for the bot. Run starts one
 * game on a fresh save and lets it log in, then Compete fetches the scores of each past day and
 * plays that day's stages outside the game, through UntilWon. The averages over all days decide
 * the exit code.
 */
using BoardBot;
using Game.App;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Play;

namespace Tools.Soak;

/// <summary>The bot, without pets or items, against the made-up players of the challenge on past days.</summary>
internal static class RivalSoak
{
    private const int Room = 1, FirstTen = 10, TicksToAnswer = 10, TicksToLogIn = 200;

    /// <summary>A player who wins all five is seldom the bot on its first try.</summary>
    private const int MostTries = 200;

    public static int Run(int days, int seed)
    {
        DirectoryInfo save = Directory.CreateTempSubdirectory();
        TitleGame.MakeSave(save.FullName);
        (double Share, int Wins, int RankOfFive)[] results;
        using (var game = new TitleGame(save.FullName))
        {
            game.Load();
            game.Play(TicksToLogIn);
            // The spread plays all days at once, while the game still lives. With 60 days, seed 1
            // gives the days 61 to 120 and seed 2 goes on at 121, so no two share one.
            results = [.. Enumerable.Range(1, days).Select(back => Compete(game, GlobalVars.ServerTime.Date.AddDays(-back), (seed * days) + back))];
        }

        save.Delete(recursive: true);
        double ahead = results.Average(day => day.Share);
        int worst = results.Max(day => day.RankOfFive);
        int firsts = results.Count(day => day.RankOfFive == 1);
        Console.WriteLine($"One run wins {results.Average(day => day.Wins):0.0} stages and has {ahead:P0} of the room ahead of it.");
        Console.WriteLine($"Five wins are first on {firsts} of {days} days, and at worst in place {worst}.");
        // Being first on some days but not on all takes at least two days to pass.
        return ahead is >= 0.25 and <= 0.75 && worst <= FirstTen && firsts > 0 && firsts < days ? 0 : 1;
    }

    private static (double Share, int Wins, int RankOfFive) Compete(TitleGame game, DateTime day, int seed)
    {
        int[] rivals = [];
        var ofDay = CloudClause.And(CloudClause.Equals("RoomId", Room), CloudClause.Equals("ChallengeDay", DateTime.SpecifyKind(day, DateTimeKind.Utc)));
        new CloudBucket("GameChallenge").Query(new CloudQuery(ofDay) { Limit = 200 }, (found, _) => rivals = [.. found.Select(one => new CloudChallenge(one).ChallengeScore)]);
        // The answer arrives only while the game plays, so it gets 10 ticks at a time, a million
        // in all, before this gives up.
        for (int left = 100_000; rivals.Length == 0; left--)
        {
            game.Play(left > 0 ? TicksToAnswer : throw new InvalidDataException($"Nobody played on {day:d}"));
        }

        StageData[] stages = [.. ChallengeManager.StagesOf(day).Select(number => StageLoader.LoadStage(number)!)];
        Array.ForEach(stages, stage => stage.StepLimit -= CapsConfig.Instance.ChallengeModeStepReduce);
        // The order of the stages must survive the parallel play, since a run ends at its first
        // loss. ToArray plays the games here, once.
        GameReport[][] tries = [.. stages.AsParallel().AsOrdered().Select(stage => UntilWon(stage, seed).ToArray())];
        int wins = tries.TakeWhile(games => games[0].IsWon).Count();
        // The lost stage still adds its score: after win, win, loss it is two wins and three
        // scores.
        int run = CloudStore.RankingValue(wins, tries.Take(wins + 1).Sum(games => games[0].Score));
        int five = CloudStore.RankingValue(stages.Length, tries.Sum(games => games[^1].Score));
        return (rivals.Count(score => score > run) / (double)rivals.Length, wins, 1 + rivals.Count(score => score > five));
    }

    private static IEnumerable<GameReport> UntilWon(StageData stage, int seed)
    {
        GameReport? last = null;
        for (int round = 0; round < MostTries && last is not { IsWon: true }; round++)
        {
            // Each round moves the seed on by 200, which leaves room for the stage number.
            int own = (((seed * MostTries) + round) * MostTries) + stage.LoadedStageNum;
            yield return last = new Bot(own).Play(new BoardGame(stage, stage.Seed != 0 ? stage.Seed : own, CapsConfig.Instance.BoardSettings));
        }
    }
}
