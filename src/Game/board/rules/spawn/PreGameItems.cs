namespace Game.Board;

/// <summary>The boosters that are used up as the stage opens, and the specials of a winning streak.</summary>
internal sealed class PreGameItems(GameArea area) : BoardRule(area)
{
    private const int PlusSteps = 3;

    /// <summary>A board with no more plain pieces than this has no room for a streak.</summary>
    private const int CrampedBoard = 8;

    /// <summary>
    /// Applies them by a chance of their own, and notes each in GameArea.PreGameUses. A gift that is refused stays out
    /// alone; of what is brought for this start, nothing comes after what is refused.
    /// </summary>
    public void AddPreGameItems()
    {
        foreach ((PreGameSource source, PreGameItem item) in Offered(Area.Player))
        {
            if (IsRefused(source, item))
            {
                Area.PreGameUses.Add(new PreGameUse(source, item, PreGameResult.Refused, []));
                if (IsGift(source))
                {
                    continue;
                }

                return;
            }

            List<Position> cells = [];
            PreGameResult result = AddPregameItem(item, cells) ? PreGameResult.Applied : PreGameResult.NoPiece;
            Area.PreGameUses.Add(new PreGameUse(source, item, result, [.. cells]));
        }
    }

    /// <summary>After the boosters and by the same chance. A lesson counts on its pieces, and gets none.</summary>
    public void AddStreakSpecials()
    {
        if (Area.Player.StreakSpecials.Count == 0 || Area.Player.HasLesson || FindPlainPieces().Count <= CrampedBoard)
        {
            return;
        }

        foreach (TBlockColor kind in Area.Player.StreakSpecials)
        {
            if (FindPlainPiece() is { } piece && SpecialOf(kind) is { } special)
            {
                Place(piece, special, Area.StreakCells);
            }
        }
    }

    private static IEnumerable<(PreGameSource Source, PreGameItem Item)> Offered(PlayerValues player)
    {
        if (player.FreeStartStageItem is { } free)
        {
            yield return (PreGameSource.Free, free);
        }

        if (player.RewardStageItem is { } reward)
        {
            yield return (PreGameSource.Subscription, reward);
        }

        if (player.HasTimedRainbow)
        {
            yield return (PreGameSource.TimedRainbow, PreGameItem.AddEatColor);
        }

        foreach (PreGameItem chosen in player.PreGameItems)
        {
            yield return (PreGameSource.Chosen, chosen);
        }
    }

    /// <summary>It comes unasked with every start.</summary>
    private static bool IsGift(PreGameSource source) => source is PreGameSource.Subscription or PreGameSource.TimedRainbow;

    /// <summary>A gift stays out of the stages without a rainbow whatever it is, and out of lessons.</summary>
    private bool IsRefused(PreGameSource source, PreGameItem item)
    {
        bool allowsNoRainbow = !RainbowStages.Allow(Playing.LoadedStageNum);
        return IsGift(source) ? allowsNoRainbow || Area.Player.HasLesson : allowsNoRainbow && item == PreGameItem.AddEatColor;
    }

    private bool AddPregameItem(PreGameItem item, List<Position> cells)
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
                Place(piece, TSpecialBlock.Rainbow, cells);
                return true;
            case PreGameItem.AddBomb:
                Place(piece, TSpecialBlock.Bomb, cells);
                if (FindPlainPiece() is { } second)
                {
                    Place(second, TSpecialBlock.XBomb, cells);
                }

                return true;
            case PreGameItem.ExtraScore:
                Area.Scores.ExtraScoreItem = true;
                return true;
            default:
                return false;
        }
    }

    private TSpecialBlock? SpecialOf(TBlockColor kind) => kind switch
    {
        TBlockColor.Bomb => TSpecialBlock.Bomb,
        TBlockColor.LineBomb => Area.PreGameSeed.Next(0, 2) == 0 ? TSpecialBlock.EatLineDir1 : TSpecialBlock.EatLineDir0,
        TBlockColor.XBomb => TSpecialBlock.XBomb,
        TBlockColor.ColorBomb => TSpecialBlock.Rainbow,
        _ => null,
    };

    private LogicBlock? FindPlainPiece() => FindPlainPieces() is { Count: > 0 } plain ? Area.PreGameSeed.Pick(plain) : null;

    private List<LogicBlock> FindPlainPieces()
    {
        List<LogicBlock> plain = [];
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { special: TSpecialBlock.Normal, CurState: not BlockState.Locked } block)
            {
                plain.Add(block);
            }
        }

        return plain;
    }

    private void Place(LogicBlock piece, TSpecialBlock special, List<Position> cells)
    {
        piece.Become(special, piece.color);
        cells.Add(piece.Cell);
        Listener.SpecialMade(piece, SpecialOrigin.PreGameItem);
    }
}
