/*
 * Works out whether enough of what each goal asks for can turn up, and yields a sentence where it
 * can't. Check picks the slots in use, looks for goals that get in each other's way, then asks
 * FindLack about each slot. FindLack chooses a way of counting by the kind of goal and gives back
 * null or a reason. Many kinds end in Compare, which sets what the board has against what is
 * needed, unless something lays more during play.
 */
namespace Game.Board;

/// <summary>Goals that can't be met: nothing counts them, or only luck would bring enough of what they ask for.</summary>
internal static class GoalCheck
{
    /// <summary>All three count layers taken off jelly, and only the first of them that a stage has.</summary>
    private static readonly TBlockColor[] JellyGoals = [TBlockColor.Jelly, TBlockColor.Syrup, TBlockColor.Bee];

    /// <summary>Matches make them, as many as the player likes.</summary>
    private static readonly TBlockColor[] MadeByMatches = [TBlockColor.Bomb, TBlockColor.LineBomb, TBlockColor.XBomb, TBlockColor.ColorBomb];

    public static IEnumerable<string> Check(StageData stage, BoardSettings settings)
    {
        // A count of 0 or less marks an unused slot, whose colour is then ignored.
        int[] slots = [.. Enumerable.Range(0, StageData.GoalSlots).Where(slot => stage.CollectCount[slot] > 0)];
        if (slots.Length == 0)
        {
            yield return "It has no goal, so it is won at once.";
        }

        foreach (IGrouping<TBlockColor, int> same in slots.GroupBy(slot => stage.CollectColors[slot]).Where(same => same.Count() > 1))
        {
            yield return $"Two goals ask for {same.Key}, and only the first one counts.";
        }

        // The order is that of JellyGoals, not of the slots: goals for Bee and Jelly give Jelly
        // first. If all three are asked for, the sentence names the first two.
        TBlockColor[] jellies = [.. JellyGoals.Where(kind => slots.Any(slot => stage.CollectColors[slot] == kind))];
        if (jellies.Length > 1)
        {
            yield return $"{jellies[0]} and {jellies[1]} both count jelly, and only the first one does.";
        }

        foreach (int slot in slots)
        {
            if (FindLack(stage, settings, stage.CollectColors[slot], stage.CollectCount[slot]) is { } lack)
            {
                yield return $"The goal {stage.CollectCount[slot]} {stage.CollectColors[slot]} can't be met: {lack}.";
            }
        }
    }

    /// <summary>
    /// Null means that the goal can be met; otherwise the text is the reason that Check puts after
    /// the colon.
    /// </summary>
    private static string? FindLack(StageData stage, BoardSettings settings, TBlockColor kind, int count)
    {
        // && binds tighter than ||, so the last two conditions concern flying bombs alone: either
        // the settings allow them, or the fish together give at least the count.
        if (MadeByMatches.Contains(kind) || kind == TBlockColor.FlyBomb && (settings.OpenPlaneBomb || stage.FishBirths.Values.Sum() >= count))
        {
            return null;
        }

        if (GameUitil.IsPlainColor(kind))
        {
            // New pieces bring colours numbered up to ColorCount, so with 5 colours number 5 comes
            // and 6 doesn't. One jet bottle of the colour is enough whatever the count, but preset
            // pieces are a fixed supply and must cover the whole count.
            bool comes = (int)kind <= stage.ColorCount || stage.JetBottles.ContainsValue((int)kind)
                || stage.ColorArray.Values.Count(color => color == (int)kind) >= count;
            return comes ? null : "pieces don't come in that colour";
        }

        // The first arm that fits wins, so special cases stand above the general ones. A Virus
        // goal without any FissionVirus falls through to the arms below. Big blocks are matched by
        // their distance from BigGrid1, so the enum values have to stay in step with the ids,
        // which start at 0.
        return kind switch
        {
            TBlockColor.Nut1 or TBlockColor.Nut2 => FindNutLack(stage, count),
            TBlockColor.Jelly or TBlockColor.Syrup or TBlockColor.Bee =>
                Compare(stage.JellyCount + CountAtStart(stage, TSpecialBlock.Bee), count, "jelly", LaysMore(stage, GridFlag.AnyJelly, TSpecialBlock.Bee) || HasBirths(stage, TSpecialBlock.Bee)),

            // Chocolate only grows from its like: who wipes it out too soon has lost.
            TBlockColor.SelfGrowBlock =>
                Compare(stage.CountOf(kind), count, "chocolate", stage.CalcChocolateMachineCount() > 0 || LaysMore(stage, GridFlag.Chocolate)),
            TBlockColor.BigGrid1 or TBlockColor.BigGrid2 or TBlockColor.BigGrid3 =>
                Compare(stage.BigGridsMap.Values.Count(id => id == kind - TBlockColor.BigGrid1), count, "such blocks", false),
            TBlockColor.Virus when stage.SpecialBlock.ContainsValue(TSpecialBlock.FissionVirus)
                || HasBirths(stage, TSpecialBlock.FissionVirus) => null,
            _ when CellLayers.Goals.Contains(kind) =>
                Compare(stage.CountOf(kind), count, "of it", CellLayers.All.Any(layer => layer.Goal == kind && LaysMore(stage, layer.Flag))),
            _ => FindCreatureLack(stage, kind, count),
        };
    }

    /// <summary>
    /// With more set, the number at the start doesn't matter. Otherwise 4 against a need of 6 gives
    /// the reason, and 6 against 6 passes.
    /// </summary>
    private static string? Compare(int has, int needs, string what, bool more) => has >= needs || more ? null : $"there is not enough {what}";

    private static string? FindNutLack(StageData stage, int count)
    {
        // Without an exit no number of nuts helps, so this comes before the count. Both nut goals
        // are then counted as the one special Nut.
        if (stage.Count(GridFlag.FruitExit) == 0)
        {
            return "nuts have no exit";
        }

        return FindCreatureLack(stage, TSpecialBlock.Nut, count);
    }

    private static string? FindCreatureLack(StageData stage, TBlockColor kind, int count)
    {
        // If no special has this goal, FirstOrDefault gives the enum's zero value, which the next
        // line takes to be Normal. The test for None keeps a goal of None from matching specials
        // that have no goal.
        TSpecialBlock special = GameUitil.SpecialDropPrioritylevel.FirstOrDefault(special => SepcialDropConfig.Of(special).goal == kind && kind != TBlockColor.None);
        return special == TSpecialBlock.Normal ? "nothing counts it" : FindCreatureLack(stage, special, count);
    }

    /// <summary>
    /// What births can bring is taken off the count, and the rest must be there at the start. With
    /// 33 steps, a dropSpace of 5 and a spaceCount of 2, a rule without initNum and minCount brings
    /// 33 / 5 * 2 = 12, as the division drops the remainder; a goal of 15 then needs 3 at the
    /// start. Other rules with births count as bringing all that is wanted.
    /// </summary>
    private static string? FindCreatureLack(StageData stage, TSpecialBlock special, int count) =>
        Compare(CountAtStart(stage, special), count - MostBorn(stage, special, count), "of them", false);

    /// <summary>
    /// Adds the preset ones to those that the drop rule sets out at the start; without a rule the
    /// second part is 0.
    /// </summary>
    private static int CountAtStart(StageData stage, TSpecialBlock special) =>
        stage.SpecialBlock.Values.Count(preset => preset == special) + (stage.GetSpecialDrop(special)?.initNum ?? 0);

    /// <summary>A rule without a floor gives only what its windows let in.</summary>
    private static int MostBorn(StageData stage, TSpecialBlock special, int wanted) =>
        !HasBirths(stage, special) ? 0
            : stage.GetSpecialDrop(special) is { initNum: 0, minCount: 0, dropSpace: > 0 } rule ? stage.StepLimit / rule.dropSpace * Math.Max(1, rule.spaceCount)
            : wanted;

    /// <summary>
    /// A place to be born in isn't enough: there must also be a drop rule, and it must not be
    /// empty.
    /// </summary>
    private static bool HasBirths(StageData stage, TSpecialBlock special) =>
        stage.GetSpecialDrop(special) is { IsEmpty: false } && BirthCheck.HasPlace(stage, special);

    /// <summary>Whether something spreads the layer, or a special that leaves it.</summary>
    private static bool LaysMore(StageData stage, GridFlag layer, TSpecialBlock? special = null) => stage.SpecialAreaGenTypes.Values
        .Select(area => AreaGeneration.GetGenData(area.elementType))
        .Any(laid => (laid.Flag & layer) != 0 || laid.Special == special);
}
