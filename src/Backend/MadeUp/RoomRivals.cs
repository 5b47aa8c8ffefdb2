using Foundation;

namespace Backend;

/// <summary>
/// The made-up players of a room on a day. Each one's runs and their times follow from day and room; the clock only
/// says which have been played. So no result ever falls, and a past day is final.
/// </summary>
internal sealed class RoomRivals(World world)
{
    private const int Fewest = 30, Most = 150, ThereAtMidnight = 4, MostRuns = 3;

    /// <summary>Those who win every stage are counted out, not left to chance: a player who does so too must end among the first ten.</summary>
    private const int MostChampions = 6;

    private const float DaysWithoutChampion = 0.25f;

    /// <summary>The share of the others whose best run ends after 0 stages, after at most 1, at most 2 and at most 3.</summary>
    private static readonly float[] EndAfter = [0.22f, 0.5f, 0.74f, 0.9f];

    private readonly Dictionary<DateOnly, IReadOnlyList<int>[]> _stages = [];

    public int CountByNight(Room room, DateOnly day) =>
        room.IsOpen && StagesOf(day).Length > 0 ? Math.Min(world.MadeUp.All.Length, Dice.For(day.DayNumber, room.RoomId).Next(Fewest, Most + 1)) : 0;

    /// <summary>Best first.</summary>
    public List<Result> In(Room room, DateOnly day)
    {
        double passed = (world.Now.Local - day.ToDateTime(TimeOnly.MinValue)).TotalDays;
        MyRandom dice = Dice.For(room.RoomId, day.DayNumber, Most);
        MadeUpPlayer[] players = dice.Draw(world.MadeUp.All, CountByNight(room, day));
        int champions = dice.Share() < DaysWithoutChampion ? 0 : dice.Next(1, MostChampions + 1);
        List<Result> results = [];
        for (int i = 0; i < players.Length; i++)
        {
            (float Time, Result Result)[] runs = Runs(players[i], StagesOf(day), dice, isEarly: i < ThereAtMidnight, isChampion: i >= players.Length - champions);
            if (runs.Where(run => run.Time <= passed).Select(run => run.Result).MaxBy(result => result.Rank) is { } best)
            {
                results.Add(best);
            }
        }

        return [.. results.OrderByDescending(result => result.Rank)];
    }

    /// <summary>With their times as shares of the day. The last one gets furthest.</summary>
    private static (float Time, Result Result)[] Runs(MadeUpPlayer player, IReadOnlyList<int>[] stages, MyRandom dice, bool isEarly, bool isChampion)
    {
        const float LastStart = 0.99f;
        float luck = dice.Share();
        int furthest = isChampion ? stages.Length : Math.Min(stages.Length - 1, EndAfter.Count(share => share < luck));
        var runs = new (float, Result)[dice.Next(isEarly ? 2 : 1, MostRuns + 1)];
        float time = isEarly ? 0 : dice.Next(0f, LastStart);
        for (int i = 0; i < runs.Length; i++)
        {
            runs[i] = (time, Play(player, stages, i == runs.Length - 1 ? furthest : dice.Next(0, furthest), dice));
            time = dice.Next(time, LastStart);
        }

        return runs;
    }

    private static Result Play(MadeUpPlayer player, IReadOnlyList<int>[] stages, int won, MyRandom dice)
    {
        int fewestStars = won == stages.Length ? 2 : 1;
        int score = stages.Take(won + 1).Select((stage, index) => StarBand.Score(stage, index < won ? dice.Next(fewestStars, 4) : 0, dice.Share())).Sum();
        return new Result(player, won, score);
    }

    private IReadOnlyList<int>[] StagesOf(DateOnly day) =>
        _stages.TryGetValue(day, out IReadOnlyList<int>[]? stages) ? stages : _stages[day] = [.. world.Stars.OfChallenge(day).Where(stage => stage.Count == 3)];

    public sealed record Result(MadeUpPlayer Player, int Stages, int Score)
    {
        public int Rank => Ranking.Of(Stages, Score);
    }
}
