using BoardBot;

namespace Tools.Stages;

/// <summary>Finds the steps with which a stage keeps its band and most other rules, and the stars that go with them.</summary>
/// <param name="given">The steps in the file, which stay if they keep all rules.</param>
internal sealed class Tuner(Trial trial, PlayRules rules, int given)
{
    /// <summary>Enough to tell a stage that is far off, which then isn't worth more.</summary>
    private const int FewGames = 100;

    /// <summary>More than so few games are likely to be wrong by.</summary>
    private const double FarOff = 0.11;

    /// <summary>More than any stage may have, so as to say by how much one is too hard.</summary>
    private const int PlentyOfSteps = 60;

    private const int StarRounding = 100;
    private const int FirstStarRounding = 1000;

    public static int[] FindStars(Figures figures, double twoStars)
    {
        int low = Math.Min((int)(figures.ScoreOf(0.5) * PlayRules.FirstStar), figures.LowestBareScore);
        int first = Math.Max(StarRounding, low - low % (low < FirstStarRounding ? StarRounding : FirstStarRounding));
        int second = Math.Max(first + StarRounding, Nearest(twoStars));
        return [first, second, Math.Max(second + StarRounding, Nearest(PlayRules.ThreeStars))];

        int Nearest(double share)
        {
            int below = figures.ScoreOf(share) / StarRounding * StarRounding;
            return new[] { below, below + StarRounding }.MinBy(score => Math.Abs(figures.Reaching(score) - share));
        }
    }

    public Tuning FindSteps() => trial.Remember($"steps for {rules} from {given}", PlentyOfSteps, () =>
    {
        GameReport[] few = trial.PlayBot(FewGames, PlentyOfSteps);
        int tooMany = StepsFor(few, rules.Band.High + FarOff) ?? PlentyOfSteps;
        int most = Math.Clamp(tooMany, PlayRules.FewestSteps, rules.Waives(Rule.Steps) ? PlentyOfSteps : PlayRules.MostSteps);
        Figures rough = Best(few, trial.PlayChance(FewGames, most), most);
        bool isFarOff = rules.Check(rough).Any(miss => miss.By > FarOff);
        return new Tuning(isFarOff ? rough : Best(trial.PlayBot(Trial.Games, most), trial.PlayChance(Trial.Games, most), most), isFarOff, StepsFor(few, rules.Band.Middle));
    });

    /// <summary>The fewest with which so many of the games are won; none if they never are.</summary>
    private static int? StepsFor(GameReport[] games, double share) =>
        Enumerable.Range(1, PlentyOfSteps).Cast<int?>().FirstOrDefault(steps => Figures.WinsOf(games, steps!.Value) >= share);

    private Figures Best(GameReport[] bot, GameReport[] chance, int most)
    {
        int fewest = rules.Waives(Rule.Steps) ? 1 : PlayRules.FewestSteps;
        return Enumerable.Range(fewest, most - fewest + 1).Select(steps => Figures.Of(bot, chance, steps, trial.ChallengeSteps))
            .MinBy(figures => (
                rules.Band.Distance(figures.Wins),
                rules.Check(figures).Sum(miss => miss.By),
                figures.Steps == given ? 0 : 1,
                Math.Abs(figures.Wins - rules.Band.Middle)))!;
    }
}
