using Game.Board;

namespace Tools.Stages;

/// <summary>What the measured games of one stage have to show.</summary>
internal sealed class PlayRules(PlanLine line, StageData stage)
{
    public const int FewestSteps = 15, MostSteps = 40;

    /// <summary>Of the bot's middle score.</summary>
    public const double FirstStar = 0.4;

    /// <summary>Of the bot's wins.</summary>
    public const double ThreeStars = 0.35;

    private const int LastWithoutSkill = 14, LastWithSpareSteps = 9, LastOfNewcomers = 10;
    private const int FewestLosses = 40;
    private const double OneInTen = 0.1;
    private const double MostReshuffles = 0.3;
    private const double MostIdle = 0.7;

    /// <summary>Of the bot's wins.</summary>
    private const double LeastOfSecond = 0.25;

    public Band Band => line.Band;

    /// <summary>Of the bot's wins. Newcomers play worse than it does.</summary>
    public double TwoStars => line.Name.IsOnMapUpTo(LastOfNewcomers) ? 0.9 : 0.7;

    private bool IsNew => line.Introduces is not null;

    /// <summary>Goals of a few large things can't be missed narrowly.</summary>
    private bool LosesWidely => line.Kind == StageKind.Hard || Goals.KindsOf(stage).Any(kind =>
        kind is TBlockColor.Nut1 or TBlockColor.LineBomb or TBlockColor.Bomb or TBlockColor.XBomb or TBlockColor.ColorBomb or TBlockColor.FlyBomb);

    public bool Waives(Rule rule) => line.Exceptions.Contains(Miss.NameOf(rule));

    /// <summary>All but the stars, which follow from the steps.</summary>
    public IEnumerable<Miss> Check(Figures figures) => Weigh(figures).Where(miss => Math.Round(miss.By, 6) > 0 && !Waives(miss.Rule));

    public IEnumerable<Miss> CheckStars(Figures figures)
    {
        int[] stars = figures.Stars;
        bool fit = Band.About(TwoStars).Contains(figures.Reaching(stars[1])) && Band.About(ThreeStars).Contains(figures.Reaching(stars[2]))
            && stars[0] > 0 && stars[0] <= figures.LowestBareScore && stars[0] <= figures.ScoreOf(0.5) * Band.About(FirstStar).High;

        // On a fixed seed many games may end with one score, and then none fit better than the best.
        int[] best = Tuner.FindStars(figures, TwoStars);
        return fit || stars.SequenceEqual(best) || figures.Scores.Length == 0 || Waives(Rule.Stars) ? [] : [new Miss(Rule.Stars, $"{string.Join(' ', best)} would fit: tune it")];
    }

    /// <summary>Tells apart all lines that are judged differently.</summary>
    public override string ToString() => $"{line.Name} {line.Kind} {IsNew} {Band} {string.Join(' ', line.Exceptions)}";

    /// <summary>Each rule with how far it is missed, which is 0 or less where it is kept.</summary>
    private IEnumerable<Miss> Weigh(Figures figures)
    {
        yield return new(Rule.Band, $"{Band} is wanted: make it {(figures.Wins < Band.Low ? "easier" : "harder")}", Band.Distance(figures.Wins));
        yield return new(Rule.Steps, $"{FewestSteps} to {MostSteps} are wanted", figures.Steps is < FewestSteps or > MostSteps ? 1 : 0);
        if (!line.Name.IsOnMapUpTo(LastWithoutSkill))
        {
            double most = Math.Max(figures.Wins / 2, IsNew ? figures.Wins - 0.2 : 0);
            yield return new(Rule.Skill, $"chance may win {most:0.00}: put goals where they have to be aimed at", figures.Chance - most);
        }

        // Fewer games than the plan's would have had as many losses in proportion.
        if ((1 - figures.Wins) * Trial.Games >= FewestLosses - 0.5)
        {
            double least = LosesWidely ? 0.5 : 2 / 3.0;
            yield return new(Rule.Close, $"{least:0.00} is wanted: ask for more and smaller things, none walled in for long", least - figures.Close);
        }

        if (!line.Name.IsOnMapUpTo(LastWithSpareSteps))
        {
            double least = IsNew ? 0.5 : 0.6;
            yield return new(Rule.Used, $"{least:0.00} is wanted: add a colour goal that takes about as long", least - figures.Used);
        }

        yield return new(Rule.Hunt, "open up the last corners, or ask for less than all", figures.Hunts - OneInTen);
        yield return new(Rule.Reshuffles, "give it more room, or a colour less", (figures.Reshuffles - MostReshuffles + 0.001) / 2);
        yield return new(Rule.Early, "it plays itself: a colour more, or a goal that takes time", figures.Early - OneInTen);
        if (line.Name.Series == Series.Map)
        {
            yield return new(Rule.Idle, $"{MostIdle:0.00} is the most: start nuts lower, or add a goal that moves count for", figures.Idle - MostIdle);
        }

        foreach (Snag snag in figures.Snags)
        {
            yield return new(Rule.Stuck, $"{snag}: give it a way out", snag.Excess);
        }

        if (figures.Second is { } second)
        {
            yield return new(Rule.Second, "only the bot wins: show what has to be done", figures.Wins * LeastOfSecond - second);
        }
    }
}
