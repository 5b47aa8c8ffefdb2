using BoardBot;

namespace Tools.Stages;

/// <summary>What many games tell of a stage. All shares are of the bot's games unless they say otherwise.</summary>
internal sealed record Figures
{
    private const int LastThings = 2;
    private const int LongHunt = 8;

    public required int Steps { get; init; }

    public double Wins { get; init; }

    /// <summary>The wins of random legal moves.</summary>
    public double Chance { get; init; }

    /// <summary>The wins of the <see cref="TryingPlayer"/>, for whom no stage is tuned.</summary>
    public double? Second { get; init; }

    /// <summary>The wins with the steps of the challenge.</summary>
    public double Fewer { get; init; }

    /// <summary>Of the losses, those with three quarters done or next to nothing missing.</summary>
    public double Close { get; init; }

    /// <summary>The mean share of its steps that a win takes.</summary>
    public double Used { get; init; }

    /// <summary>Games that end with a long run of moves which get none of the last things.</summary>
    public double Hunts { get; init; }

    /// <summary>The share of all moves that change no goal's number.</summary>
    public double Idle { get; init; }

    /// <summary>Where both players got stuck too often.</summary>
    public Snag[] Snags { get; init; } = [];

    /// <summary>The mean of a game.</summary>
    public double Reshuffles { get; init; }

    /// <summary>Games won in the first quarter of the steps.</summary>
    public double Early { get; init; }

    /// <summary>Of the wins, rising, before any is raised to the first star.</summary>
    public int[] Scores { get; init; } = [];

    /// <summary>Of the wins without a bonus phase, those of chance too: nothing raises these to the first star.</summary>
    public int LowestBareScore { get; init; }

    /// <summary>The scores that the stage asks for.</summary>
    public int[] Stars { get; init; } = [0, 0, 0];

    public double MeanStars => 1 + Reaching(Stars[1]) + Reaching(Stars[2]);

    /// <summary>From games that had these steps or more. The scores only hold if they had just these.</summary>
    public static Figures Of(GameReport[] bot, GameReport[] chance, int steps, int challengeSteps, GameReport[]? second = null)
    {
        GameReport[] won = [.. bot.Where(game => Won(game, steps))];
        Standing[] lost = [.. bot.Where(game => !Won(game, steps)).Select(game => game.After(steps))];
        return new Figures
        {
            Steps = steps,
            Wins = WinsOf(bot, steps),
            Chance = WinsOf(chance, steps),
            Second = second is null ? null : WinsOf(second, steps),
            Fewer = WinsOf(bot, steps - challengeSteps),
            Close = lost.Length == 0 ? 1 : Share(lost, end => end.Done >= 0.75 || end.Missing <= LastThings),
            Used = won.Length == 0 ? 1 : won.Average(game => game.StepsUsed) / steps,
            Hunts = Share(bot, game => EndsInHunt(game, steps)),
            Idle = Idleness(bot, steps),
            Snags = Snag.FindAll([.. bot.Concat(second ?? []).Where(game => !Won(game, steps))], steps),
            Reshuffles = bot.Average(game => game.After(steps).Reshuffles),
            Early = WinsOf(bot, steps / 4),
            Scores = [.. won.Select(game => game.Score).Order()],
            LowestBareScore = bot.Concat(chance).Where(game => game is { IsWon: true, HadBonusPhase: false }).Select(game => game.Score).Append(int.MaxValue).Min(),
        };
    }

    public static double WinsOf(GameReport[] games, int steps) => Share(games, game => Won(game, steps));

    /// <summary>The share of the wins with this score or more.</summary>
    public double Reaching(int score) => Share(Scores, reached => reached >= score);

    /// <summary>The score that this share of the wins reaches.</summary>
    public int ScoreOf(double share) => Scores.Length == 0 ? 0 : Scores[Math.Min(Scores.Length - 1, (int)(Scores.Length * (1 - share)))];

    /// <param name="gap">Between two figures.</param>
    public string Format(string gap) => string.Join(
        gap,
        $"steps {Steps}",
        $"wins {Wins:0.00}",
        $"chance {Chance:0.00}",
        $"second {(Second is { } second ? $"{second:0.00}" : "-")}",
        $"fewer {Fewer:0.00}",
        $"close {Close:0.00}",
        $"used {Used:0.00}",
        $"hunt {Hunts:0.00}",
        $"idle {Idle:0.00}",
        $"reshuffles {Reshuffles:0.00}",
        $"early {Early:0.00}");

    public string FormatStars() => $"stars {Reaching(Stars[1]):0.00} {Reaching(Stars[2]):0.00}";

    private static bool Won(GameReport game, int steps) => game.IsWon && game.StepsUsed <= steps;

    private static double Share<T>(T[] all, Func<T, bool> counts) => all.Length == 0 ? 0 : all.Count(counts) / (double)all.Length;

    private static double Idleness(GameReport[] games, int steps)
    {
        int idle = 0;
        int all = 0;
        foreach (GameReport game in games)
        {
            int moves = Math.Min(steps, game.StepsUsed);
            all += moves;
            idle += Enumerable.Range(1, moves).Count(step => game.After(step).Missing == game.After(step - 1).Missing);
        }

        return all == 0 ? 0 : idle / (double)all;
    }

    /// <summary>The move that wins at last is no part of the hunt.</summary>
    private static bool EndsInHunt(GameReport game, int steps)
    {
        int end = Won(game, steps) ? game.StepsUsed - 1 : Math.Min(steps, game.StepsUsed);
        return end >= LongHunt && game.After(end).Missing <= LastThings && game.After(end - LongHunt).Missing == game.After(end).Missing;
    }
}
