namespace Game.Board;

/// <summary>One piece as it stood on a board, so that an undo can put it back. No file holds these.</summary>
public readonly record struct StandingPiece(
    Position Cell, TSpecialBlock Special, TBlockColor Color, TSpecialBlock SavedSpecial, TBlockColor SavedColor, int Hits, int CountDown, int NutIndex, bool IsPlaced)
{
    internal static StandingPiece Of(LogicBlock piece) => new(
        piece.Cell, piece.special, piece.color, piece.saveSpecial, piece.saveColor, piece.specialHitCount, piece.TimeBombCountDown, piece.nutIndex, piece.IsPlaced);

    /// <summary>Takes the place of whatever stands in its cell.</summary>
    internal void PutOn(GameArea area)
    {
        area.MakeBlockFree(Cell);
        LogicBlock piece = area.PutNewBlock(Cell);
        piece.Become(Special, Color, NutIndex);
        piece.saveSpecial = SavedSpecial;
        piece.saveColor = SavedColor;
        piece.specialHitCount = Hits;
        piece.TimeBombCountDown = CountDown;
        piece.IsPlaced = IsPlaced;
        area.Counters.CountIn(piece);
        area.Spawning.Lock(piece);
        if (Special == TSpecialBlock.Flame)
        {
            piece.CurState = BlockState.Locked;
        }
    }
}
