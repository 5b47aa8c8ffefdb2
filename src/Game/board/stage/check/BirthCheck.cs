/*
 * Compares the parts of a StageData that bring pieces onto the board, and yields one sentence for
 * each contradiction. Birth cells are held against the grid, drop rules against the places and
 * counts they depend on, and specials against the extras they need, as keys need boxes. HasPlace
 * also serves the goal check, so a change to it moves the verdicts there too.
 */
namespace Game.Board;

/// <summary>Rules for births that never let anything be born, or let it be born broken.</summary>
internal static class BirthCheck
{
    /// <summary>The board counts these under another name or not at all, so nothing can wait for them.</summary>
    private static readonly TBlockColor[] NeverDestroyed =
        [TBlockColor.XBomb, TBlockColor.Nut2, TBlockColor.Virus, TBlockColor.FissionVirus, TBlockColor.RandomBox];

    public static IEnumerable<string> Check(StageData stage)
    {
        // ExtendBirths is indexed by cell number, so each index is turned into a position, and
        // those outside the board are dropped before the grid is asked.
        foreach (Position cell in Enumerable.Range(0, stage.ExtendBirths.Length).Select(Position.CreatePosition).Where(GameArea.CheckPosAvailable))
        {
            if (stage.HasBirth(cell.x, cell.y) && stage.GridData[cell] == GridFlag.None)
            {
                yield return $"The birth at {cell} is on no cell.";
            }
        }

        foreach ((TSpecialBlock special, SpecialEditorDropConfig rule) in stage.SpecialDrops)
        {
            // A rule that sets some out at the start, with initNum above 0, has an effect even
            // without a cell for later births.
            if (rule.initNum == 0 && !HasPlace(stage, special))
            {
                yield return $"{special} has a rule, but no cell to be born in.";
            }

            foreach (TBlockColor kind in NeverDestroyed.Where(kind => rule.relation.GetValueOrDefault(kind).destoryCount > 0))
            {
                yield return $"{special} waits for destroyed {kind}, which are never counted.";
            }
        }

        // A single preset time bomb whose cell is also a key of SpecialBlockNum is enough to keep
        // this quiet for the whole stage.
        if (Has(stage, TSpecialBlock.TimeBomb) && stage.TimeBombCountDown <= 0 && !stage.SpecialBlockNum.Keys.Any(key => stage.SpecialBlock.GetValueOrDefault(key) == TSpecialBlock.TimeBomb))
        {
            yield return "Time bombs have no time.";
        }

        if (Has(stage, TSpecialBlock.RandomItemBox) && stage.RandItemID == 0)
        {
            yield return "Item boxes hold no item.";
        }

        bool hasKeys = Has(stage, TSpecialBlock.Key);
        // Compares two yes-or-no answers, since > binds tighter than !=. Keys and boxes together
        // pass, as does having neither.
        if (hasKeys != stage.TreasureBoxes.Count > 0)
        {
            yield return hasKeys ? "There are keys, but no box." : "There are boxes, but no key.";
        }

        if (Has(stage, TSpecialBlock.Flame) && stage.Count(GridFlag.Torch) == 0)
        {
            yield return "Flames have no torch to climb to.";
        }
    }

    /// <summary>Whether a special can be born somewhere, by the rules of <see cref="Spawning"/>.</summary>
    public static bool HasPlace(StageData stage, TSpecialBlock special) =>
        Spawning.IsBornAnywhere(stage, special) || stage.ExtendBirths.Any(births => births is not null && Array.IndexOf(births, special) >= 0);

    /// <summary>
    /// A drop rule counts by merely being there, even if it has no place to work in.
    /// </summary>
    private static bool Has(StageData stage, TSpecialBlock special) =>
        stage.SpecialDrops.ContainsKey(special) || stage.SpecialBlock.ContainsValue(special);
}
