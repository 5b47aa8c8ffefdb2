/*
 * Turns an eaten random box into whatever a draw picks. PieceObstacles calls HitRandomBox once the
 * eating is over; it empties the cell, lets DrawOutcome choose a number and GenRandomBox act on
 * it, then asks the board to settle. An outcome either makes a new piece or closes the cell with a
 * stone layer.
 */
namespace Game.Board;

/// <summary>Nobody knows what a random box holds: specials, obstacles, or a plain piece.</summary>
internal sealed class RandomBoxes(GameArea area) : BoardRule(area)
{
    private const int DefaultTimeBombCountDown = 10;
    private const int MaxPairs = 10;

    /// <summary>A box was eaten: something else takes its place.</summary>
    public void HitRandomBox(Position cell)
    {
        // Once the stage is finished the box stays on its cell and nothing is drawn.
        if (Area.Goals.IsStageFinish())
        {
            return;
        }

        Area.MakeBlockFree(cell);
        GenRandomBox(cell);
        Area.SetIdleStateEatPos(cell);
        Area.Settling.Request();
    }

    private void GenRandomBox(Position cell)
    {
        // Outcomes 0 to 9 have cases of their own; any other number, which only the stage's pairs
        // can give, makes a plain piece.
        switch (DrawOutcome())
        {
            case 0:
                Make(cell, Area.GameSeed.Next() % 2 == 1 ? TSpecialBlock.EatLineDir1 : TSpecialBlock.EatLineDir0, Area.Spawning.GetRandomColor());
                break;
            case 1:
                Make(cell, TSpecialBlock.Bomb, Area.Spawning.GetRandomColor());
                break;
            case 2:
                Make(cell, TSpecialBlock.XBomb, Area.Spawning.GetRandomColor());
                break;
            case 3:
                Make(cell, TSpecialBlock.Rainbow, TBlockColor.None);
                break;
            case 4:
                Area.CellObstacles.Close(cell, GridFlag.Stone);
                break;
            case 5:
                Area.CellObstacles.Close(cell, GridFlag.Stone2);
                break;
            case 6:
                Area.CellObstacles.Close(cell, GridFlag.Stone3);
                break;
            case 7:
                Make(cell, TSpecialBlock.WenXiang, TBlockColor.None);
                break;
            case 8:
                // The flag alone doesn't lock the new piece, so its state is set here too; HitCage
                // later clears the flag and has RefreshLock undo the lock.
                Playing.AddFlag(cell, GridFlag.Cage);
                Make(cell, TSpecialBlock.Normal, Area.Spawning.GetRandomColor()).CurState = BlockState.Locked;
                Listener.CellChanged(cell);
                break;
            case 9:
                Make(cell, TSpecialBlock.TimeBomb, Area.Spawning.GetRandomColor()).TimeBombCountDown =
                    Playing.TimeBombCountDown > 0 ? Playing.TimeBombCountDown : DefaultTimeBombCountDown;
                break;
            default:
                Make(cell, TSpecialBlock.Normal, Area.Spawning.GetRandomColor());
                break;
        }
    }

    /// <summary>By the weights of the stage, or every outcome alike. A draw that equals a weight still takes its pair.</summary>
    private int DrawOutcome()
    {
        if (Playing.RandBoxConfig is not { } pairs)
        {
            return Area.GameSeed.Next() % 10;
        }

        // Pairs lie flat as outcome, weight, so weights sit at odd indexes; only the first ten
        // pairs add to the total.
        int total = 0;
        for (int i = 1; i < Math.Min(pairs.Length, 2 * MaxPairs); i += 2)
        {
            total += pairs[i];
        }

        int left = Area.GameSeed.Next(0, total);
        for (int i = 1; i < pairs.Length; i += 2)
        {
            // With pairs 4, 3, 7, 5 the total is 8: a draw of 3 leaves 0 and gives outcome 4, a
            // draw of 4 leaves 1, then -4, and gives 7.
            left -= pairs[i];
            if (left <= 0)
            {
                return pairs[i - 1];
            }
        }

        return 0;
    }

    private LogicBlock Make(Position cell, TSpecialBlock special, TBlockColor color) =>
        Area.Spawning.Make(cell, special, color, SpecialOrigin.RandomBox);
}
