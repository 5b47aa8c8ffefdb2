/*
 * Answers which of the plan's named things a stage contains. Mechanics and Variants pair each name
 * with a test that reads the stage's layers, blocks, belts or goals, while Specials pairs a name
 * with a goal colour. Of runs all three tables against one stage and returns the names that hold;
 * IsOnBoard only asks whether a name belongs to the first two. The Has overloads and BoxesHold
 * serve the tests, and AreJoined searches the board for the islands variant.
 */
using Game.Board;

namespace Tools.Stages;

/// <summary>What a player has to be introduced to, by its name in the plan, and how to tell that a stage has it.</summary>
internal static class Things
{
    /// <summary>
    /// A value of BigGridsMap. The big-block test wants some other value and big-house wants this
    /// one, so a stage with both gets both names, and one with nothing but 2 is no big-block.
    /// </summary>
    private const int BigHouse = 2;

    /// <summary>The numbers of what comes out of a random box.</summary>
    private const int IncenseOutcome = 7, TimeBombOutcome = 9;

    /// <summary>
    /// The tests don't exclude each other: a random box whose list holds the pair 9, 1 brings both
    /// random-box and time-bomb. A key written twice would silently replace the earlier test.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<StageData, bool>> Mechanics = new Dictionary<string, Func<StageData, bool>>
    {
        ["bee"] = stage => Has(stage, TSpecialBlock.Bee),
        ["belt"] = stage => stage.TransporterFromMap.Count > 0,
        ["big-block"] = stage => stage.BigGridsMap.Values.Any(kind => kind != BigHouse),
        ["cage"] = stage => Has(stage, GridFlag.Cage),
        ["chocolate"] = stage => Has(stage, GridFlag.Chocolate | GridFlag.ChocolateMachine),
        ["chocolate-machine"] = stage => Has(stage, GridFlag.ChocolateMachine),
        ["color-bubble"] = stage => Has(stage, TSpecialBlock.ColorBubble),
        ["colors"] = stage => Goals.Of(stage).Any(GameUitil.IsPlainColor),
        ["fish"] = stage => Has(stage, GridFlag.FishBirth),
        ["fission-virus"] = stage => Has(stage, TSpecialBlock.FissionVirus),
        ["flame"] = stage => Has(stage, TSpecialBlock.Flame),
        ["flower"] = stage => Has(stage, GridFlag.Flower),
        ["incense"] = stage => Has(stage, TSpecialBlock.WenXiang) || BoxesHold(stage, IncenseOutcome),
        ["item-box"] = stage => Has(stage, TSpecialBlock.RandomItemBox),
        ["jelly"] = stage => Has(stage, GridFlag.AnyJelly),
        ["jet-bottle"] = stage => Has(stage, GridFlag.JetBottle),
        ["nut"] = stage => stage.IsNutStage(),
        ["portal"] = stage => stage.PortalFromMap.Count > 0,
        ["random-box"] = stage => Has(stage, TSpecialBlock.RandomBox),
        ["rope"] = stage => stage.Ropes.Count > 0,
        ["round-door"] = stage => Has(stage, GridFlag.RoundDoor),
        ["stone"] = stage => Has(stage, GridFlag.AnyStone),
        ["super-virus"] = stage => Has(stage, TSpecialBlock.SuperVirus),
        ["syrup"] = stage => Has(stage, TSpecialBlock.Syrup),
        ["time-bomb"] = stage => Has(stage, TSpecialBlock.TimeBomb) || BoxesHold(stage, TimeBombOutcome),
        ["treasure-box"] = stage => Has(stage, GridFlag.TreasureBox),
        ["virus"] = stage => Has(stage, TSpecialBlock.Virus),
    };

    /// <summary>New forms of known things: they wait for their introduction too, but may be rare.</summary>
    public static readonly IReadOnlyDictionary<string, Func<StageData, bool>> Variants = new Dictionary<string, Func<StageData, bool>>
    {
        ["big-house"] = stage => stage.BigGridsMap.ContainsValue(BigHouse),
        ["syrup-coat"] = stage => Goals.Of(stage).Contains(TBlockColor.Syrup),
        ["islands"] = stage => stage.TransporterFromMap.Values.Any(belt => !AreJoined(stage, belt.from, belt.to)),
    };

    /// <summary>Any match may make them; only as a goal do they have to be known.</summary>
    private static readonly Dictionary<string, TBlockColor> Specials = new()
    {
        ["line"] = TBlockColor.LineBomb,
        ["bomb"] = TBlockColor.Bomb,
        ["x"] = TBlockColor.XBomb,
        ["rainbow"] = TBlockColor.ColorBomb,
    };

    /// <summary>
    /// False for line, bomb, x and rainbow just as for an unknown name, since those count only as
    /// goals.
    /// </summary>
    public static bool IsOnBoard(string thing) => Mechanics.ContainsKey(thing) || Variants.ContainsKey(thing);

    /// <summary>
    /// The list is filled during the call, so a later change to the stage doesn't alter a result
    /// already handed out.
    /// </summary>
    public static IEnumerable<string> Of(StageData stage) =>
    [
        .. Mechanics.Concat(Variants).Where(thing => thing.Value(stage)).Select(thing => thing.Key),
        .. Specials.Where(special => Goals.Of(stage).Contains(special.Value)).Select(special => special.Key),
    ];

    private static bool Has(StageData stage, GridFlag layer) => stage.Count(layer) > 0;

    /// <summary>
    /// A special counts when it lies on the board or is merely listed among the drops, whatever
    /// value its drop entry has.
    /// </summary>
    private static bool Has(StageData stage, TSpecialBlock special) => stage.SpecialDrops.ContainsKey(special) || stage.SpecialBlock.ContainsValue(special);

    /// <summary>Boxes without a list hold everything.</summary>
    private static bool BoxesHold(StageData stage, int outcome) =>
        Has(stage, TSpecialBlock.RandomBox) && (stage.RandBoxConfig?.Chunk(2).Any(pair => pair is [int held, > 0] && held == outcome) ?? true);

    /// <summary>
    /// Spreads from one end of a belt over neighbouring cells that aren't empty. Belts and portals
    /// aren't followed, so two parts linked only by them count as apart.
    /// </summary>
    private static bool AreJoined(StageData stage, Position from, Position to)
    {
        // Serves as queue and as record of visited cells: the loop reads Count anew each time and
        // so reaches cells added on the way. It ends because no cell is added twice.
        List<Position> reached = [from];
        for (int i = 0; i < reached.Count; i++)
        {
            // The position is checked before GridData is read, so no cell off the board is looked
            // up.
            Position cell = reached[i];
            reached.AddRange([.. GameUitil.Around.Select(side => cell.GoTo(side))
                .Where(next => GameArea.CheckPosAvailable(next) && stage.GridData[next] != GridFlag.None && !reached.Contains(next))]);
        }

        return reached.Contains(to);
    }
}
