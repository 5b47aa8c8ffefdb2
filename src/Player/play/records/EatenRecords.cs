/*
 * Turns what the board reports into counts. Eaten pieces, hit layers and broken big grids are
 * mapped to a TBlockColor and go through Count to the achievements, where None means that nothing
 * is counted. The weekly collection is fed apart from that, by PieceEatStarted. The board is
 * fetched through the delegate only when an event needs it, because it doesn't exist yet when this
 * listener is constructed.
 */
using Game.Board;
using Game.Events;

namespace Game.Play;

/// <summary>Tells the achievements and the weekly collection what the board eats.</summary>
/// <param name="game">Is made after its listeners.</param>
internal sealed class EatenRecords(Func<BoardGame> game) : SilentListener
{
    public override void PieceEating(LogicBlock piece, int delay)
    {
        // The sweep after a win is nobody's doing, and the specials of the bonus phase are not the player's.
        TGameFlow phase = game().Flow;
        if (phase != TGameFlow.EGameState_End)
        {
            Count(piece.color);
        }

        // A coloured bomb eaten during play counts twice, by its colour and as a Bomb. In the two
        // bonus phases only the colour is left.
        if (phase is not (TGameFlow.EGameState_End or TGameFlow.EGameState_EndEatingSpecial or TGameFlow.EGameState_EndStepRewarding))
        {
            Count(KindOf(piece.special));
        }
    }

    public override void PieceEatStarted(LogicBlock piece)
    {
        if (!game().IsOver)
        {
            CollectionManager.Instance?.AddTempCollect(piece.special == TSpecialBlock.Normal ? piece.color : GameUitil.GetBlockColor(piece.special));
        }
    }

    public override void LayerHit(Position cell, GridFlag layer, int left) => Count(layer switch
    {
        GridFlag.Jelly or GridFlag.JellyDouble => KindOfCoat(cell),

        // A petal is no flower yet.
        GridFlag.Flower => TBlockColor.None,
        _ => CellLayers.Of(layer) is { GoalCount: > 0 } counted ? counted.Goal : TBlockColor.None,
    });

    /// <summary>
    /// The kind's ID is an offset, so ID 0 gives BigGrid1 itself, and the enum members after it
    /// must stay in the order of the IDs.
    /// </summary>
    public override void BigGridBreaks(Position anchor, BigGridData kind, int duration) => Count(TBlockColor.BigGrid1 + kind.ID);

    private static TBlockColor KindOf(TSpecialBlock special) => special switch
    {
        TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1 => TBlockColor.LineBomb,
        TSpecialBlock.XBomb => TBlockColor.XBomb,
        TSpecialBlock.Bomb => TBlockColor.Bomb,
        TSpecialBlock.Rainbow => TBlockColor.ColorBomb,
        TSpecialBlock.WenXiang => TBlockColor.WenXiang,
        TSpecialBlock.TimeBomb => TBlockColor.TimeBomb,
        TSpecialBlock.Virus => TBlockColor.Virus,
        TSpecialBlock.FissionVirus => TBlockColor.FissionVirus,
        TSpecialBlock.SuperVirus => TBlockColor.SuperVirus,
        TSpecialBlock.Syrup => TBlockColor.Syrup,
        TSpecialBlock.Nut => TBlockColor.Nut1,
        _ => TBlockColor.None,
    };

    private static void Count(TBlockColor kind)
    {
        if (kind != TBlockColor.None)
        {
            ArchivementManager.AddEatBlock(kind, 1);
        }
    }

    /// <summary>A coat counts only where a goal asks for one.</summary>
    private TBlockColor KindOfCoat(Position cell)
    {
        // The order of the cases matters: a stage with MinBeeCount above 0 counts Bee even if
        // syrup is also a goal. With Bee as the only goal and MinBeeCount 0, a cell that holds a
        // block counts as Syrup and an empty one as Jelly.
        ReadOnlyStage asked = game().Area.Stage;
        bool syrup = asked.CollectColors.Contains(TBlockColor.Syrup);
        bool honey = asked.CollectColors.Contains(TBlockColor.Bee);
        return !syrup && !honey && !asked.CollectColors.Contains(TBlockColor.Jelly) ? TBlockColor.None
            : asked.MinBeeCount > 0 ? TBlockColor.Bee
            : syrup || (honey && game().Area.GetBlock(cell) is not null) ? TBlockColor.Syrup
            : TBlockColor.Jelly;
    }
}
