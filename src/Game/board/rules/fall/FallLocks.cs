namespace Game.Board;

/// <summary>Keeps slides and swaps away from the busy part of a column.</summary>
internal sealed class FallLocks(GameArea area) : BoardRule(area)
{
    /// <summary>Finds for each column the row from which on nothing may slide in; true when one has changed.</summary>
    public bool UpdateSlopeLock()
    {
        bool changed = false;
        Area.Drop.SlopeLocked = false;
        for (int x = Area.Range.XStart; x <= Area.Range.XEnd; x++)
        {
            int row = FindSlopeLock(x);
            Area.Drop.SlopeLocked |= row != DropState.NoLock;
            changed |= Area.Drop.SlopeDropLock[x] != row;
            Area.Drop.SlopeDropLock[x] = row;
        }

        if (changed)
        {
            Area.Settling.Request();
        }

        return changed;
    }

    /// <summary>Finds for each column the lowest row in which something falls or is eaten.</summary>
    public void UpdateSwapLock()
    {
        for (int x = Area.Range.XStart; x <= Area.Range.XEnd; x++)
        {
            int row = Area.Settling.IsMoving ? Area.Range.YEnd : -1;
            while (row >= 0 && !IsBusy(x, row))
            {
                row--;
            }

            Area.Drop.SwapLock[x] = row;
        }
    }

    private int FindSlopeLock(int x)
    {
        for (int y = Area.Range.YStart; y <= Area.Range.YEnd; y++)
        {
            if (IsBusy(x, y) || IsEmptyBirth(x, y))
            {
                return y;
            }
        }

        return DropState.NoLock;
    }

    private bool IsBusy(int x, int y) => Area.GetBlock(x, y) is { } block && (block.IsDroping() || block.IsEating());

    /// <summary>The column is about to be refilled.</summary>
    private bool IsEmptyBirth(int x, int y) =>
        Area.GetBlock(x, y) is null && Playing.CheckFlag(x, y, GridFlag.GenerateCap) && Playing.CheckDropAble(x, y)
            && Playing.CheckBirth(x, y, TSpecialBlock.Normal);
}
