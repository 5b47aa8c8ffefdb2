/*
 * Checks the plan and the drawn boards against each other and yields a Miss for each rule that is
 * broken. Check takes one drawn stage, CheckLines the text of the plan, and CheckRare the drawn
 * stages of the map together. Exceptions come from the plan's lines through Waives, so a stage
 * that is asked about needs a line there. Check and CheckLines do their work only while their
 * results are enumerated.
 */
using Game.Board;

namespace Tools.Stages;

/// <summary>What is asked of the stages together and of the plan itself. No game is played for it.</summary>
internal sealed class PlanRules(Plan plan)
{
    private const int FewestAppearances = 6;
    private const int StagesForAnException = 20;

    /// <summary>Up to here news come quickly.</summary>
    private const int LastOfQuickNews = 30;

    /// <summary>
    /// Made once, since each check of a stage compares it with the others. The keys are those of
    /// plan.Stages, so a lookup for any stage from there succeeds.
    /// </summary>
    private readonly Dictionary<StageName, Likeness> _looks = plan.Stages.ToDictionary(stage => stage.Key, stage => new Likeness(stage.Value.Stage));

    /// <summary>What one stage that has a file misses.</summary>
    public IEnumerable<Miss> Check(PlanLine line, StageData stage) =>
        CheckNews(line, stage).Concat(CheckOthers(line.Name, stage)).Where(miss => !Waives(line.Name, miss.Rule));

    /// <summary>What the lines miss, whether their stages are drawn or not.</summary>
    public IEnumerable<Miss> CheckLines()
    {
        // A missing, doubled, surplus or misplaced line gives this one miss, which no exception
        // can waive.
        if (!plan.Lines.Select(line => line.Name).SequenceEqual(StageName.All))
        {
            yield return new(Rule.Plan, "it needs one line for each stage, in their order");
        }

        foreach (PlanLine line in plan.Lines)
        {
            // Both ends have to fit: for a plain stage 30 the limits are 0.55-0.90, so 0.50-0.80
            // fails at its low end. Contains rounds to six digits, so a band of 0.62-0.78 isn't
            // refused over the last bits of 0.7 - 0.08.
            if (Allowed(line) is var allowed && !(allowed.Contains(line.Band.Low) && allowed.Contains(line.Band.High)) && !Waives(line.Name, Rule.Plan))
            {
                yield return new(Rule.Plan, $"the band of {line.Name} has to lie within {allowed}");
            }

            // Waives compares names exactly, so a misspelt or capitalised exception would silently
            // waive nothing.
            foreach (string unknown in line.Exceptions.Except(Enum.GetValues<Rule>().Select(Miss.NameOf)))
            {
                yield return new(Rule.Exceptions, $"{line.Name} names \"{unknown}\", which is no rule");
            }
        }

        int[] news = [.. plan.Lines.Where(line => line.Introduces is not null).Select(line => line.Name.Number)];
        foreach ((int before, int next) in news.Zip(news.Skip(1)))
        {
            // The later stage decides which pace holds and whether it is waived. From 27 to 30 a
            // gap of 3 is fine; from 28 to 31 it is too short, as 5 to 8 are wanted by then.
            if ((next <= LastOfQuickNews ? next - before > 3 : next - before is < 5 or > 8) && !Waives(new StageName(Series.Map, next), Rule.Pace))
            {
                yield return new(Rule.Pace, $"something new comes at {before}, and next at {next}");
            }
        }

        // Stages are counted, not their exceptions, and the division rounds down: 290 lines allow
        // 14 stages.
        if (plan.Lines.Count(line => line.Exceptions.Count > 0) is var excepted && excepted > plan.Lines.Count / StagesForAnException)
        {
            yield return new(Rule.Exceptions, $"{excepted} stages have one, and {plan.Lines.Count / StagesForAnException} may");
        }
    }

    /// <summary>Things that are in too few stages of the map.</summary>
    public IEnumerable<Miss> CheckRare()
    {
        // Starting from the mechanics, not from the stages, also lists those that appear nowhere,
        // with a count of 0. Stages not drawn yet don't count.
        string[] rare =
        [
            .. from thing in Things.Mechanics
               let count = plan.Stages.Count(stage => stage.Key.Series == Series.Map && thing.Value(stage.Value.Stage))
               where count < FewestAppearances
               select $"{thing.Key} {count}",
        ];
        return rare.Length == 0 ? [] : [new Miss(Rule.Rare, $"in fewer than {FewestAppearances} stages of the map are {string.Join(", ", rare)}")];
    }

    /// <summary>
    /// The first arm that fits wins, so the order matters: a hard stage 4 gets 0.50-0.65 and not
    /// the 0.95-1.00 of the first five. The three stages of a riddle centre on 0.70, 0.55 and 0.40,
    /// and the fourth starts over at 0.70.
    /// </summary>
    private static Band Allowed(PlanLine line) => (line.Name.Series, line.Kind, line.Name.Number) switch
    {
        (Series.Riddle, _, int number) => Band.About(0.7 - 0.15 * ((number - 1) % StageName.StagesOfRiddle)),
        (not Series.Map, _, 10) => Band.About(0.6),
        (not Series.Map, _, _) => new Band(0.8, 1),
        (_, StageKind.Hard, <= 20) => new Band(0.5, 0.65),
        (_, StageKind.Hard, _) => new Band(0.3, 0.47),
        (_, _, <= 5) => new Band(0.95, 1),
        (_, StageKind.New or StageKind.Relief, _) => new Band(0.8, 1),
        (_, _, <= 20) => new Band(0.75, 1),
        (_, _, <= 60) => new Band(0.55, 0.9),
        _ => new Band(0.48, 0.85),
    };

    private bool Waives(StageName name, Rule rule) => plan[name].Exceptions.Contains(Miss.NameOf(rule));

    private IEnumerable<Miss> CheckNews(PlanLine line, StageData stage)
    {
        string[] things = [.. Things.Of(stage)];
        foreach (string thing in things)
        {
            // A thing that no line introduces gives null, and a comparison with null is false. The
            // negated form therefore reports it, where a plain "greater than" would let it pass.
            if (plan.Introduction(thing) is var first && !(first <= line.Name.Known))
            {
                yield return new(Rule.Unmet, $"{thing} is only introduced at {first?.ToString() ?? "no stage"}");
            }
        }

        if (line.Introduces is { } news && Things.IsOnBoard(news) && !things.Contains(news))
        {
            yield return new(Rule.Shown, $"it has no {news}");
        }

        if (line.Introduces is not null && !plan.Content.HasLesson(line.Name.File))
        {
            yield return new(Rule.Lesson, $"Config/FTUE{line.Name.Number}.txt is missing");
        }
    }

    /// <summary>An exception of any stage that takes part will do.</summary>
    private IEnumerable<Miss> CheckOthers(StageName name, StageData stage)
    {
        var look = new Likeness(stage);
        foreach ((StageName other, StageInput input) in plan.Stages.Where(other => other.Key != name && !Waives(other.Key, Rule.Alike)))
        {
            double difference = look.Difference(_looks[other]);
            // Boards with like goals must differ by 1/6, others by 0.1. A difference of 0.12 is
            // thus a miss only for like goals; with others it goes on to the test of the outline.
            if (difference < 1 / 6.0 && (Goals.AreAlike(stage, input.Stage) ? 1 / 6.0 : 0.1) is var least && difference < least)
            {
                yield return new(Rule.Alike, $"only {difference:0.00} of it differs from {other}, and {least:0.00} is wanted");
            }
            else if (name.Series == Series.Map && other.Series == Series.Map && look.HasOutlineOf(_looks[other]))
            {
                yield return new(Rule.Alike, $"it has the outline of {other}");
            }
        }

        // Tries each row of three that holds this stage: for 7 these are 5 to 7, 6 to 8 and 7 to
        // 9. Rows that reach past the ends of a series or include an undrawn stage drop out, since
        // HasSameGoals finds no such stage.
        for (int first = name.Number - 2; first <= name.Number; first++)
        {
            if (Enumerable.Range(first, 3).Select(number => name with { Number = number }).All(other => other == name || HasSameGoals(other)))
            {
                yield return new(Rule.Row, $"{first} to {first + 2} have the same kinds of goals");
            }
        }

        // Comparing each neighbour with this stage is enough for all three to be alike. A
        // neighbour with an exception breaks the row.
        bool HasSameGoals(StageName other) => plan.Stages.TryGetValue(other, out StageInput? input) && Goals.AreAlike(stage, input.Stage) && !Waives(other, Rule.Row);
    }
}
