/*
 * Turns what the board reports about big blocks into effects, sounds and clips. LayerHit answers a
 * single hit at once. BigGridBreaks starts the shaking and leaves the burst, with the push to the
 * pieces around, to a callback after the given duration. Both take their reactions from Materials
 * by the ID of the block's kind.
 */
using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>A big block reels under each hit and loses a mark. After the last it shakes for as long as the board gives, and bursts.</summary>
internal sealed class BigGridShow(GameBlockArea view) : ObstacleShow(view)
{
    private const string HitClip = "BigGridHit";
    private const string EndSound = "Collapse";

    private static readonly Reaction MarkGoesOut = new("LifeLostEffect");
    private static readonly Reaction Totters = new("", "", "BigGridRemove");

    /// <summary>By the kinds of big blocks; any further one is of wood too.</summary>
    private static readonly (Reaction Hit, Reaction End)[] Materials =
    [
        (new("CrateHitEffect", "WoodHit", HitClip), new("CrateEffect", EndSound)),
        (new("IdolHitEffect", "Stone", HitClip), new("IdolEffect", EndSound)),
        (new("HouseHitEffect", "EatCream", HitClip), new("HouseEffect", EndSound)),
    ];

    public override void NameContent(ContentNames names) =>
        names.AddForLayers([MarkGoesOut, Totters, .. Materials.SelectMany(static material => new[] { material.Hit, material.End })]);

    public override void LayerHit(Position cell, GridFlag layer, int left)
    {
        if (layer == GridFlag.BigBlock && Cells[cell].BigGrid is { } figure)
        {
            Reaction hit = MaterialOf(Area.GetGridData(cell).bigGridData!).Hit;
            Burst(hit, figure.Node.Position);
            // The marks that are left have the indices 0 to left - 1, so the one at left has just
            // gone: with 2 left, it is Marks[2].
            Burst(MarkGoesOut, View.Node.ToLocal(figure.Marks[left].WorldPosition));
            Cells[cell].Play(layer, hit.Clip);
        }
    }

    public override void BigGridBreaks(Position anchor, BigGridData kind, int duration)
    {
        // Read before the delay, so that the callback needs no figure in the cell any more.
        Vector3 middle = Cells[anchor].BigGrid!.Node.Position;
        Cells[anchor].Play(GridFlag.BigBlock, Totters.Clip, duration);
        After(duration, () =>
        {
            Burst(MaterialOf(kind).End, middle);
            PushAround(kind.CellsAt(anchor), middle);
        });
    }

    /// <summary>
    /// As uint a negative ID becomes huge, so one comparison sends IDs below 0 and past the end
    /// alike to entry 0.
    /// </summary>
    private static (Reaction Hit, Reaction End) MaterialOf(BigGridData kind) => Materials[(uint)kind.ID < Materials.Length ? kind.ID : 0];

    private void PushAround(IEnumerable<Position> covered, Vector3 middle)
    {
        foreach (Position cell in covered.SelectMany(static cell => GameUitil.Around.Select(side => cell.GoTo(side))))
        {
            // Points from the middle of the block outward; y changes its sign for AddImpact. Cells
            // without a piece are passed over.
            Vector3 away = PlaceOf(cell) - middle;
            View.Pieces.At(cell)?.AddImpact(new Vector2(away.X, -away.Y), 0);
        }
    }
}
