/*
 * Works out how each cell of one game should look, from the stage's flags and the cell's own
 * record, and touches no scene object. Of first fills in what can lie together (coat, bottle,
 * door, big block, fish), then one switch adds at most one closing layer. Picture names come from
 * static tables indexed by colour or hit points, so a table's first number decides how its index
 * is shifted. Shake is the one call that changes what later calls of Of return.
 */
using System.Collections.Immutable;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>Tells how the cells of one game have to look. It is asked each tick, so no name is put together here.</summary>
internal sealed class CellLooks(GameArea area)
{
    public const int BottleHits = 3;

    private const int Colors = 6;

    /// <summary>
    /// These start at 0, so a colour is its own index and Cage0 is left for a cage without a plain
    /// colour. The tables that start at 1 need the colour less one.
    /// </summary>
    private static readonly string[] Cages = Numbered("Cage", 0, Colors);
    private static readonly string[] TimebombCages = Numbered("TimebombCage", 1, Colors);
    private static readonly string[] Boxes = Numbered("Box", 1, 5);
    private static readonly string[] Blossoms = Numbered("Flower", 1, Colors);
    private static readonly string[] Buds = Numbered("FlowerEmpty", 1, 3);
    private static readonly string[] FreshBottles = [.. Numbered("Bottle", 1, Colors).Select(static bottle => $"{bottle}_0")];
    private static readonly string[] ShakenBottles = Numbered("Bottle6_", 0, BottleHits);

    /// <summary>
    /// A mark counts only while the bottle's hp is still BottleHits or more; below that the hp
    /// alone selects the shaken pictures.
    /// </summary>
    private readonly CellGrid<bool> _shaken = new();
    private readonly bool _machineBoils = GameEnviroment.Instance.CurSkin != SkinName.Larkspire;

    public static IEnumerable<string> Pictures =>
    [
        "Honey", "Syrup1", "Syrup2", .. CellLayers.All.Select(static layer => layer.Picture),
        .. Cages, .. TimebombCages, .. Boxes, .. Blossoms, .. Buds, .. FreshBottles, .. ShakenBottles,
    ];

    /// <summary>
    /// The first match wins: a stage with a MinBeeCount above 0 gets honey even if it also collects
    /// syrup.
    /// </summary>
    public Coat Coat { get; } =
        area.Stage.MinBeeCount > 0 ? Coat.Honey
        : area.Stage.CollectColors.Contains(TBlockColor.Syrup) ? Coat.Syrup
        : area.Stage.CollectColors.Contains(TBlockColor.Bee) ? Coat.Honey
        : Coat.Jelly;

    /// <summary>From its first hit on, a bottle of any colour looks like the cyan one.</summary>
    public void Shake(Position bottle) => _shaken[bottle] = true;

    /// <summary>Of several layers that close a cell, only the first is seen.</summary>
    public CellLook Of(Position cell)
    {
        GridFlag flags = area.PlayingStageData.GridData[cell];
        ref readonly GridData data = ref area.GetGridData(cell);
        var look = new CellLook
        {
            Coat = CoatOf(flags),
            Bottle = Has(flags, GridFlag.JetBottle) ? BottleOf(cell, data) : null,
            Door = Has(flags, GridFlag.RoundDoor) ? DoorOf(data) : DoorLook.None,
            BigGridLife = data.bigGridData is not null && data.bigGridAttachTo == cell ? data.hp : null,
            FishLeft = Has(flags, GridFlag.FishBirth) ? data.hp : 0,
        };
        // The order of the cases is the order of precedence: a cell with both Flower and Cage
        // shows its petals and no cage. The bottle, door, big block and fish set above survive
        // whichever case is taken.
        return flags switch
        {
            _ when Has(flags, GridFlag.ChocolateMachine) && _machineBoils => look with { HasMachine = true },
            _ when Has(flags, GridFlag.Flower) => look with { Petals = PetalsOf(data.flowerColor) },
            _ when CellLayers.Of(flags & CellLayers.Fillers) is { Picture.Length: > 0 } filler => look with { Blocker = filler.Picture },
            _ when Has(flags, GridFlag.Cage) => look with { Blocker = CageOf(area.GetBlock(cell)) },
            _ when Has(flags, GridFlag.TreasureBox) => look with { Blocker = Nearest(Boxes, data.hp - 1) },
            _ => look,
        };
    }

    private static bool Has(GridFlag flags, GridFlag any) => (flags & any) != 0;

    private static string[] Numbered(string prefix, int first, int last) =>
        [.. Enumerable.Range(first, last - first + 1).Select(number => $"{prefix}{number}")];

    /// <summary>
    /// An index outside the table takes the nearest end: a box with hp 7 gives index 6 and shows
    /// Box5, one with hp 0 shows Box1.
    /// </summary>
    private static string Nearest(string[] pictures, int index) => pictures[Math.Clamp(index, 0, pictures.Length - 1)];

    /// <summary>
    /// Neither index is clamped, so a plain colour has to lie between 1 and 6.
    /// </summary>
    private static string CageOf(LogicBlock? piece) => piece is null || !GameUitil.IsPlainColor(piece.color) ? Cages[0]
        : piece.special == TSpecialBlock.TimeBomb ? TimebombCages[(int)piece.color - 1]
        : Cages[(int)piece.color];

    /// <summary>
    /// The warning shows in the last round before the turn: with doorOpenRound 3, rounds 0 and 1
    /// are Open and round 2 is AboutToClose.
    /// </summary>
    private static DoorLook DoorOf(in GridData door) => door.doorOpen
        ? door.doorRound + 1 >= door.doorOpenRound ? DoorLook.AboutToClose : DoorLook.Open
        : door.doorRound + 1 >= door.doorCloseRound ? DoorLook.AboutToOpen : DoorLook.Closed;

    private static (string, string, string) PetalsOf(ImmutableArray<TBlockColor> petals) => (PetalOf(petals, 0), PetalOf(petals, 1), PetalOf(petals, 2));

    /// <summary>A bush has room for three; a fourth blossom opens in the place of the first that has gone.</summary>
    private static string PetalOf(ImmutableArray<TBlockColor> petals, int place)
    {
        TBlockColor color = place < petals.Length ? petals[place] : TBlockColor.None;
        // With petals [None, A, B, D], place 0 shows D. Once A goes too, IndexOf still gives 0, so
        // place 1 shows its bud.
        if (petals.Length > Buds.Length && petals.IndexOf(TBlockColor.None) == place)
        {
            color = petals[Buds.Length];
        }

        return color == TBlockColor.None ? Buds[place] : Nearest(Blossoms, (int)color - 1);
    }

    /// <summary>
    /// Honey has no picture of its own for JellyDouble, which therefore falls through to the
    /// picture of the plain jelly layer.
    /// </summary>
    private string? CoatOf(GridFlag flags) =>
        Has(flags, GridFlag.Jelly) && Coat != Coat.Jelly ? Coat == Coat.Honey ? "Honey" : "Syrup1"
        : Has(flags, GridFlag.JellyDouble) && Coat == Coat.Syrup ? "Syrup2"
        : Has(flags, GridFlag.AnyJelly) ? CellLayers.Of(flags & GridFlag.AnyJelly).Picture
        : Has(flags, GridFlag.FishBirth) ? CellLayers.Of(GridFlag.FishBirth).Picture
        : null;

    /// <summary>
    /// Full hp of 3 gives Bottle6_0 once shaken, and hp 1 gives Bottle6_2.
    /// </summary>
    private string BottleOf(Position cell, in GridData bottle) =>
        _shaken[cell] || bottle.hp < BottleHits ? Nearest(ShakenBottles, BottleHits - bottle.hp) : Nearest(FreshBottles, (int)bottle.gridColor - 1);
}
