/*
 * Spreads a match from an eaten piece to the cells beside it. EatPipeline calls EatAround when it
 * finishes such a piece; a neighbour then meets the hit with an unbreakable layer, else with a
 * layer that reacts to its surroundings, else with its piece. A set hasProcessThingsAround, which
 * other rules also write, keeps a cell both from spreading hits and from taking them here.
 */
namespace Game.Board;

/// <summary>A match also hits the layers and obstacles beside it.</summary>
internal sealed class Surroundings(GameArea area) : BoardRule(area)
{
    /// <summary>Hits what stands around a cell that a match ate, or on which it made a special.</summary>
    /// <param name="eaten">The piece of the match, whose colour flowers ask for.</param>
    public void EatAround(Position cell, LogicBlock? eaten)
    {
        if (!Playing.CheckDropAble(cell.x, cell.y) || Area.GridDatas[cell].hasProcessThingsAround
            || Area.GetBlock(cell) is { } centre && (IsHitByEffect(centre) || centre.IndirectionEat))
        {
            return;
        }

        foreach (TDirection direction in GameUitil.Around)
        {
            Position neighbour = cell.GoTo(direction);
            if (GameArea.CheckPosAvailable(neighbour) && !Area.GridDatas[neighbour].hasProcessThingsAround)
            {
                HitNeighbour(neighbour, eaten);
            }
        }
    }

    private static bool IsHitByEffect(LogicBlock block) => block.hitBy is HitType.LineBomb or HitType.Bomb or HitType.FlyBomb;

    private void HitNeighbour(Position cell, LogicBlock? eaten)
    {
        if ((Playing.GridData[cell] & CellLayers.Unbreakable) is not GridFlag.None and var layer)
        {
            Listener.LayerWithstood(cell, layer);
            return;
        }

        // When HitLayer returns true the layer has taken the hit, and the piece in the cell is
        // spared.
        if (!Area.IsWithinReach(cell)
            || Area.GridDatas[cell].IsIndirectionEatGrid && Area.CellObstacles.HitLayer(cell, fromAround: true, eaten?.color))
        {
            return;
        }

        if (Area.GetBlock(cell) is { } block && !block.IsEating() && !block.IsDroping()
            && block.Config.needIndirectionEat && !block.Config.onlyHitByBomb && !IsHitByEffect(block))
        {
            HitPiece(cell, block);
        }
    }

    private void HitPiece(Position cell, LogicBlock block)
    {
        // A piece beside two cells of a match would be hit from both; the flag lets only the first
        // count, unless successionHit allows more.
        if (!block.Config.successionHit)
        {
            Area.GridDatas[cell].hasProcessThingsAround = true;
        }

        if (Area.Eating.HitToEatBlock(block))
        {
            Listener.PieceLook(block, EatLook.Own);
            block.Eat(0);
        }

        // Runs for a piece that stays as well as for one that goes.
        Area.PieceObstacles.Hit(block, 0);
    }
}
