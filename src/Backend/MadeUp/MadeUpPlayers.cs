namespace Backend;

/// <summary>Those who keep a new player company, numbered from 1 in the order of their names.</summary>
internal sealed class MadeUpPlayers(string[] names, StarScores stars, Dialect dialect)
{
    public const int Most = 200, LastStage = 9999;

    public const string StageTag = "Stage";

    public MadeUpPlayer[] All => field ??= [.. names.Take(Most).Select((name, index) => new MadeUpPlayer(index + 1, dialect.IdOf(index + 1), name))];

    /// <summary>What others see of one, in the keys of an account.</summary>
    public JsonObject? Profile(string userId)
    {
        if (Array.Find(All, player => player.Id == userId) is not { } player)
        {
            return null;
        }

        int finished = StagesUpTo(StageTag, player.Reach);
        int[] won = [.. Enumerable.Range(1, finished).Select(player.StarsOn)];
        var profile = new JsonObject
        {
            ["displayName"] = player.Name,
            ["HeadUrl"] = player.Head,
            ["UserType"] = 1,
            ["AvailabeStage"] = StagesUpTo(StageTag, finished + 1),
            ["FinishedStageCount"] = finished,
            ["Stars"] = string.Join(',', won),
            ["TotalStar"] = won.Sum(),
            ["ChallengeReputation"] = WeekRivals.MostInAWeek + finished * Dice.For(player.Number, finished).Next(2, 12),
        };
        return dialect.Name(profile, player.Number);
    }

    /// <summary>How many stages there are, but at most so many. Found by halving, since each question may cost the host a file.</summary>
    public int StagesUpTo(string tag, int most)
    {
        int known = 0;
        while (known < most)
        {
            int middle = (known + most + 1) / 2;
            (known, most) = stars.OfStage(tag, middle) is null ? (known, middle - 1) : (middle, most);
        }

        return known;
    }
}
