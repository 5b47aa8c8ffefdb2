/*
 * Chooses a reaction for a layer by its kind and by how much of it is left, and plays it in the
 * cell. LayerHit gets the choice from ReactionOf, while LayerWithstood and DoorTurned use fixed
 * reactions. PieceEatStarted plays none, but hurries the figure of a door. NameContent has to list
 * whatever reactions the other methods can play, so a new one belongs there too.
 */
using Game.Board;

namespace Game.BoardView;

/// <summary>Jelly, stone, chocolate, cages, fish and doors answer what happens to them, each in its own material.</summary>
internal sealed class LayerShow(GameBlockArea view) : ObstacleShow(view)
{
    private static readonly Reaction Jelly = new("JellyEffect", "Jelly", "Jiggle");
    private static readonly Reaction Honey = new("MilkEatEffect", "EatHex", "Jiggle");
    private static readonly Reaction Syrup = new("SyrupEatEffect", "EatHex", "Jiggle");
    private static readonly Reaction StrapSprings = new("StoneStrapEffect", "Clang", "Jolt");
    private static readonly Reaction StoneCracks = new("StoneChipEffect", "StoneChip", "Jolt");
    private static readonly Reaction StoneBreaks = new("StoneEffect", "Stone");
    private static readonly Reaction ChocolateSnaps = new("ChocolateEffect", "EatCream");
    private static readonly Reaction MachineRattles = new("", "Tick", "Wobble");
    private static readonly Reaction CageSnaps = new("CageEffect", "CageSnap");
    private static readonly Reaction FishLeaps = new("FishEffect", "Splash", "Jiggle");
    private static readonly Reaction FishLeaves = new("FishGoneEffect", "Splash");
    private static readonly Reaction DoorOpens = new("DoorOpenEffect", "DoorOpen");
    private static readonly Reaction DoorSlams = new("DoorShutEffect", "DoorShut", "Jolt");

    public override void NameContent(ContentNames names) => names.AddForLayers(
        Jelly, Honey, Syrup, StrapSprings, StoneCracks, StoneBreaks, ChocolateSnaps, MachineRattles, CageSnaps, FishLeaps, FishLeaves, DoorOpens, DoorSlams);

    public override void LayerHit(Position cell, GridFlag layer, int left)
    {
        // Null means that this show has no answer to the layer, and the cell is left alone.
        if (ReactionOf(layer, left) is { } reaction)
        {
            Cells.ProcessGridSprites(cell);
            // The effect takes the colour of the piece in the cell, or that of None where there is
            // no piece.
            React(cell, layer, reaction, PieceLooks.ColorOf(Area.GetBlock(cell)?.color ?? TBlockColor.None));
        }
    }

    public override void LayerWithstood(Position cell, GridFlag layer)
    {
        // Unbreakable is a set of flags, so one shared bit is enough. Other layers that withstand
        // a hit get no answer here.
        if ((layer & CellLayers.Unbreakable) != 0)
        {
            React(cell, layer, MachineRattles);
        }
    }

    /// <summary>
    /// An opening door answers at once, a closing one after ClosingTime, so that the slam comes
    /// when it is shut.
    /// </summary>
    public override void DoorTurned(Position cell, bool open) =>
        After(open ? 0 : RoundDoorFigure.ClosingTime, () => React(cell, GridFlag.RoundDoor, open ? DoorOpens : DoorSlams));

    /// <summary>A match doesn't wait for the door that has set it free.</summary>
    public override void PieceEatStarted(LogicBlock piece)
    {
        if (Area.Stage.CheckFlag(piece.Cell, GridFlag.RoundDoor))
        {
            Cells.ProcessGridSprites(piece.Cell);
            Cells[piece.Cell].HurryDoor();
        }
    }

    /// <summary>
    /// The first arm that fits wins, so the general one for filled cells has to stay behind the
    /// named layers. A stone with 3 left springs a strap; with 1 left it passes the stone arm and,
    /// if its layer fills the cell and has a picture, cracks; with 0 left it breaks.
    /// </summary>
    private Reaction? ReactionOf(GridFlag layer, int left) => layer switch
    {
        GridFlag.Jelly or GridFlag.JellyDouble => Cells.Coat switch { Coat.Honey => Honey, Coat.Syrup => Syrup, _ => Jelly },
        _ when (layer & GridFlag.AnyStone) != 0 && left > 1 => StrapSprings,
        GridFlag.Chocolate => ChocolateSnaps,
        GridFlag.Cage => CageSnaps,
        GridFlag.FishBirth => left > 0 ? FishLeaps : FishLeaves,

        // What has no material of its own breaks like stone, and what is put together from pictures has a show of its own.
        _ when CellLayers.Of(layer) is { FillsCell: true, Picture.Length: > 0 } => left > 0 ? StoneCracks : StoneBreaks,
        _ => null,
    };
}
