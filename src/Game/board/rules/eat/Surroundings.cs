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

    /// <summary>Whether the cell has a layer that is hit from around.</summary>
    public bool IsIndirectionEatGrid(Position cell) => Area.GridDatas[cell].IndirectionEatCount is >= 1 or -1;

    private static bool IsHitByEffect(LogicBlock block) => block.hitBy is HitType.LineBomb or HitType.Bomb or HitType.FlyBomb;

    private void HitNeighbour(Position cell, LogicBlock? eaten)
    {
        if (!Area.IsWithinReach(cell)
            || IsIndirectionEatGrid(cell) && (Playing.CheckFlag(cell, GridFlag.ChocolateMachine) || HitLayerFromAround(cell, eaten)))
        {
            return;
        }

        if (Area.GetBlock(cell) is { } block && !block.IsEating() && !block.IsDroping()
            && block.Config.needIndirectionEat && !block.Config.onlyHitByBomb && !IsHitByEffect(block))
        {
            HitPieceFromAround(cell, block);
        }
    }

    private bool HitLayerFromAround(Position cell, LogicBlock? eaten)
    {
        GridFlag flags = Playing.GridData[cell];
        CellObstacles layers = Area.CellObstacles;
        if ((flags & GridFlag.BigBlock) != 0)
        {
            Area.BigGrids.HitBigGrid(cell, fromAround: true);
        }
        else if ((flags & GridFlag.Flower) != 0 && eaten is not null)
        {
            Area.Flowers.HitFlower(cell, eaten.color);
        }
        else if ((flags & GridFlag.JetBottle) != 0)
        {
            layers.HitJetBottle(cell);
        }
        else if ((flags & GridFlag.Chocolate) != 0)
        {
            layers.HitChocolate(cell);
        }
        else if ((flags & GridFlag.AnyStone) != 0)
        {
            layers.HitStone(cell);
        }
        else
        {
            return false;
        }

        return true;
    }

    private void HitPieceFromAround(Position cell, LogicBlock block)
    {
        if (!block.Config.successionHit)
        {
            Area.GridDatas[cell].hasProcessThingsAround = true;
        }

        if (Area.Eating.HitToEatBlock(block))
        {
            Listener.PieceLook(block, EatLook.Own);
            block.Eat(0);
        }

        Area.PieceObstacles.Hit(block, 0);
    }
}
