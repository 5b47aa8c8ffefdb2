namespace Game.Board;

/// <summary>The boosters that are used up as the stage opens.</summary>
internal sealed class PreGameItems(GameArea area) : BoardRule(area)
{
    private const int PlusSteps = 3;

    /// <summary>Places them by a chance of their own. What finds no piece goes into GameArea.UnplacedItems.</summary>
    public void AddPreGameItems()
    {
        foreach (PreGameItem item in Area.Player.PreGameItems)
        {
            if (!AddPregameItem(item))
            {
                Area.UnplacedItems.Add(item);
            }
        }
    }

    private bool AddPregameItem(PreGameItem item)
    {
        if (FindPlainPiece() is not { } piece)
        {
            return false;
        }

        switch (item)
        {
            case PreGameItem.PlusStep:
                Area.AddStep(PlusSteps);
                return true;
            case PreGameItem.AddEatColor:
                Place(piece, TSpecialBlock.Rainbow);
                return true;
            case PreGameItem.AddBomb:
                Place(piece, TSpecialBlock.Bomb);
                if (FindPlainPiece() is { } second)
                {
                    Place(second, TSpecialBlock.XBomb);
                }

                return true;
            case PreGameItem.ExtraScore:
                Area.Scores.ExtraScoreItem = true;
                return true;
            default:
                return false;
        }
    }

    private LogicBlock? FindPlainPiece()
    {
        List<LogicBlock> plain = [];
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { special: TSpecialBlock.Normal, CurState: not BlockState.Locked } block)
            {
                plain.Add(block);
            }
        }

        return plain.Count == 0 ? null : Area.PreGameSeed.Pick(plain);
    }

    private void Place(LogicBlock piece, TSpecialBlock special)
    {
        piece.Become(special, piece.color);
        Listener.SpecialMade(piece, SpecialOrigin.PreGameItem);
    }
}
