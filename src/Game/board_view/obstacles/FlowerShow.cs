/*
 * Compares the petals of a flower before and after a hit to find the one that went, then bursts it
 * in its own colour at its own place. Begin stores the petals of the whole board, and LayerHit
 * brings the entry of its cell up to date, so Begin has to run before the first hit.
 */
using System.Collections.Immutable;
using Engine.Scenes;
using Game.Board;

namespace Game.BoardView;

/// <summary>The blossom that was hit sheds its petals, and the bare bush its leaves.</summary>
internal sealed class FlowerShow(GameBlockArea view) : ObstacleShow(view)
{
    private static readonly Reaction Sheds = new("PetalEffect", "Petal", "Wobble");
    private static readonly Reaction Withers = new("FlowerEffect", "Rustle");
    private static readonly Reaction Rustles = new("RustleEffect", "Rustle", "Jolt");

    /// <summary>As they were before the hit, to tell which one went.</summary>
    private readonly CellGrid<ImmutableArray<TBlockColor>> _petals = new();

    public override void Begin()
    {
        foreach (Position cell in Area.Range)
        {
            _petals[cell] = Area.GetGridData(cell).flowerColor;
        }
    }

    public override void NameContent(ContentNames names) => names.AddForLayers(Sheds, Withers, Rustles);

    public override void LayerHit(Position cell, GridFlag layer, int left)
    {
        if (layer != GridFlag.Flower)
        {
            return;
        }

        ImmutableArray<TBlockColor> before = _petals[cell];
        _petals[cell] = Area.GetGridData(cell).flowerColor;
        // The lists are equal up to the lost petal: from Red, Blue, Green to Red, Green the common
        // prefix is 1, and before[1] is Blue. This relies on the board having taken a petal out
        // already.
        int petal = before.AsSpan().CommonPrefixLength(_petals[cell].AsSpan());
        Node blossom = Cells[cell].Flower?.PlaceOf(petal) ?? Cells[cell].trans;
        Burst(Sheds, View.Node.ToLocal(blossom.WorldPosition), PieceLooks.ColorOf(before[petal]));
        Cells[cell].Play(layer, Sheds.Clip);
        if (left == 0)
        {
            React(cell, layer, Withers);
        }
    }

    public override void LayerWithstood(Position cell, GridFlag layer)
    {
        if (layer == GridFlag.Flower)
        {
            React(cell, layer, Rustles);
        }
    }
}
