namespace Game.Board;

/// <summary>Where falling pieces are between their cells, reckoned from the start of each fall: a late look still lands them right.</summary>
internal sealed class FallMotion(GameArea area) : BoardRule(area)
{
    /// <summary>Moves every falling piece on, and ends the falls that have arrived.</summary>
    public void ProcessDropDownMove()
    {
        if (Area.DropingBlockCount <= 0)
        {
            return;
        }

        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { CurState: BlockState.Moving } block && Area.CurTime >= block.DropingStartTime)
            {
                ProcessBlockOffsetMove(block);
                if (block.y_move >= 0)
                {
                    Land(block);
                }
            }
        }
    }

    /// <summary>Puts a piece where its fall has brought it by now. The cell that it falls to is already its own.</summary>
    public void ProcessBlockOffsetMove(LogicBlock block)
    {
        double seconds = (Area.CurTime - block.DropingStartTime) / 1000.0;
        int columns = block.x - block.droppingFrom.x;
        if (columns == 0)
        {
            double fallen = seconds * Settings.DropSpeed + seconds * seconds * Settings.DropAcc;
            block.y_move = (int)(GameArea.CellSize * (fallen - (block.y - block.droppingFrom.y)));
        }
        else
        {
            double left = GameArea.CellSize * (seconds * Settings.SlideSpeed - 1);
            block.x_move = (int)(left * columns);
            block.y_move = (int)left;
        }
    }

    private void Land(LogicBlock block)
    {
        block.x_move = 0;
        block.y_move = 0;
        block.CurState = BlockState.MovingEnd;
        Area.Settling.Request();
    }
}
