namespace Game.Board;

/// <summary>How far falling pieces have come, reckoned from the start of each fall: a late look still lands them right.</summary>
internal sealed class FallMotion(GameArea area) : BoardRule(area)
{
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
                Move(block);
            }
        }
    }

    private void Move(LogicBlock block)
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

        if (block.y_move >= 0)
        {
            block.x_move = 0;
            block.y_move = 0;
            block.CurState = BlockState.MovingEnd;
            Area.Drop.NeedProcessDropDownEnd = true;
        }
    }
}
