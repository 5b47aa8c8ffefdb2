using Game.Board;

namespace Game.BoardView;

/// <summary>A key that is used flies to every chest, which jumps when it arrives, and bursts open at its last lock.</summary>
internal sealed class TreasureShow(GameBlockArea view) : ObstacleShow(view)
{
    /// <summary>The board has opened the chest already: it mustn't hide its piece for much longer than the key is eaten.</summary>
    private const int KeyFlight = 280;
    private const string Curve = "KeyToChest";

    private static readonly Reaction Jumps = new("ChestHitEffect", "Unlock", "ChestJump");
    private static readonly Reaction Opens = new("ChestOpenEffect", "ChestOpen");

    private (PieceFace Face, Position Cell) _key;

    public override void NameContent(ContentNames names)
    {
        names.AddForLayers(Jumps, Opens);
        names.Curves.Add(Curve);
    }

    public override void KeyUsed(LogicBlock key) => _key = (PieceFace.Of(key), key.Cell);

    public override void LayerHit(Position cell, GridFlag layer, int left)
    {
        if (layer == GridFlag.TreasureBox)
        {
            Cells.KeepLook(cell, KeyFlight);
            Throw(_key.Face.Picture, Curve, PlaceOf(_key.Cell), cell, KeyFlight);
            After(KeyFlight, () => React(cell, layer, left > 0 ? Jumps : Opens));
        }
    }
}
