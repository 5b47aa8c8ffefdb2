using System.Text.Json;
using BoardBot;
using Game.Board;

namespace Tools.Stages;

/// <summary>Plays one stage many times, always on the same seeds: the stage's own if it has one, and after the swaps of its lesson.</summary>
internal sealed class Trial(Content content, StageInput input)
{
    /// <summary>So many games make a figure of the plan.</summary>
    public const int Games = 400;

    /// <summary>Of the second player, who takes longer: enough to see what only the bot can win.</summary>
    private const int SecondGames = 100;

    private readonly Move[] _taught = content.TaughtSwaps(input.Name);

    public bool IsHasty { get; init; }

    public int FirstSeed { get; init; } = 1;

    /// <summary>The second player sees each turn to its end.</summary>
    public bool LooksAhead { get; init; }

    public int ChallengeSteps { get; } = content.ChallengeSteps;

    /// <summary>With the stage's own steps and stars. What was measured once isn't played again.</summary>
    public Figures Measure(int games = Games)
    {
        int steps = input.Stage.StepLimit;
        Figures figures = Remember(FiguresOf(games), steps, () => Figures.Of(PlayBot(games, steps, forScore: true), PlayChance(games, steps), steps, ChallengeSteps, PlaySecond(steps)));
        return figures with { Stars = input.Stage.StarScore };
    }

    /// <summary>What <see cref="Measure"/> has found before, if it has.</summary>
    public Figures? Recall() => Cache.Has(Key(FiguresOf(Games), input.Stage.StepLimit)) ? Measure() : null;

    public GameReport[] PlayBot(int games, int steps, bool forScore = false) =>
        Play(games, steps, seed => new Bot(seed) { Taught = _taught, IsHasty = IsHasty, SkipsBonus = !forScore });

    public GameReport[] PlayChance(int games, int steps) => Play(games, steps, seed => new ChancePlayer(seed) { Taught = _taught, SkipsBonus = true });

    private GameReport[] PlaySecond(int steps) => Play(SecondGames, steps, seed => new TryingPlayer(seed) { Taught = _taught, LooksAhead = LooksAhead, SkipsBonus = true });

    /// <summary>Keeps an answer for as long as nothing changes that the games with these steps depend on.</summary>
    public T Remember<T>(string question, int steps, Func<T> find) => Cache.Get(Key(question, steps), find);

    private string FiguresOf(int games) => $"figures of {games}, and with {ChallengeSteps} steps fewer";

    private string Key(string question, int steps) => string.Join(
        '\n', question, StageFile.Write(With(steps)), input.Stage.LoadedStageNum, string.Join(' ', _taught), IsHasty, LooksAhead, FirstSeed, JsonSerializer.Serialize(content.Settings));

    private GameReport[] Play(int games, int steps, Func<int, AutoPlayer> player)
    {
        StageData stage = With(steps);
        BoardSettings settings = content.Settings;
        var reports = new GameReport[games];
        Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, game =>
            reports[game] = player(FirstSeed + game).Play(new BoardGame(stage, stage.Seed != 0 ? stage.Seed : FirstSeed + game, settings)));
        return reports;
    }

    /// <summary>Without stars, since the first would raise the scores by which it is to be set.</summary>
    private StageData With(int steps)
    {
        StageData stage = input.Stage.Copy();
        stage.StepLimit = steps;
        Array.Clear(stage.StarScore);
        return stage;
    }
}
