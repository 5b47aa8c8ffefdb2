/*
 * Copies one board into another and condenses a board into a number. AICopyArea takes the pieces
 * first, then the state that may refer to them, and the grid last. Pieces are matched by Number,
 * their index in _pieces, and Mine turns a reference to the other board's piece into one to this
 * board's. Hash reads the clock, seed, goals, cells, counters and queue in a fixed order, which
 * matters to the result. New lasting state has to be added to AICopyArea, and to Hash if it
 * affects how play goes on.
 */
namespace Game.Board;

/// <summary>Copies of the board, and the hash by which two can be compared.</summary>
public sealed partial class GameArea
{
    /// <summary>The same for two boards at rest that will go on alike.</summary>
    public ulong Hash()
    {
        var hash = new BoardHash();
        hash.Add(CurTime);
        hash.Add(GameSeed.GetSeed());
        hash.Add((int)Phase.Flow);
        hash.Add(Playing.StepLimit);
        hash.Add(Scores.Progress);
        foreach (int count in Playing.CollectCount)
        {
            hash.Add(count);
        }

        foreach (Position cell in Range)
        {
            AddCell(ref hash, cell);
        }

        hash.Add(Drop.DropFromLeft ? 1 : 0);
        hash.Add(Turn.ChocolateMachineGrownLeftStep);
        Counters.AddTo(ref hash);
        Due.AddTo(ref hash);
        return hash.Value;
    }

    /// <summary>This board's piece for one of a board that it copies.</summary>
    internal LogicBlock? Mine(LogicBlock? other) => other is null ? null : _pieces[other.Number];

    /// <summary>Takes over everything of another board, and shares nothing with it.</summary>
    internal void AICopyArea(GameArea other)
    {
        Loaded.CopyStageData(other.Loaded);
        Playing.CopyStageData(other.Playing);
        Range = other.Range;
        StepsOnTop = other.StepsOnTop;
        IsEdited = other.IsEdited;
        HoldsDrops = other.HoldsDrops;
        CurTime = other.CurTime;
        GameSeed.SetSeed(other.GameSeed.GetSeed());
        PreGameSeed.SetSeed(other.PreGameSeed.GetSeed());
        // Has to precede each use of Mine, which finds pieces by their index in _pieces.
        CopyPieces(other);

        // DropState is a struct with its rows inline, so this assignment copies them and shares
        // nothing.
        Drop = other.Drop;
        Turn = other.Turn;
        Swap = other.Swap;
        Phase = other.Phase;
        Scores = other.Scores;
        DropingBlockCount = other.DropingBlockCount;
        EatingBlockCount = other.EatingBlockCount;

        // These are objects, so their contents are copied; assigning them would tie the two boards
        // together.
        Counters.CopyFrom(other.Counters);
        Due.CopyFrom(other.Due);
        Settling.CopyFrom(other.Settling);
        ScoreToShow.CopyFrom(other.ScoreToShow);
        CopyList(other.IdleStateCheckList, IdleStateCheckList);
        CopyList(other.GenAreaBlocks, GenAreaBlocks);
        CopyList(other.ArriveFlames, ArriveFlames);
        CopyList(other.HelpBlocks, HelpBlocks);
        CopyList(other.PreGameUses, PreGameUses);
        CopyList(other.StreakCells, StreakCells);
        AutoMoveList.Clear();
        foreach (AutoMoveBlock move in other.AutoMoveList)
        {
            AutoMoveList.Add(move with { block = Mine(move.block) });
        }

        // Last: a piece that starts to move resets its cell.
        GridDatas.CopyFrom(other.GridDatas);
    }

    /// <summary>
    /// Elements are taken over as they are, which suits values only. A list that refers to pieces
    /// needs Mine for each entry, as AutoMoveList does.
    /// </summary>
    private static void CopyList<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(from);
    }

    private void CopyPieces(GameArea other)
    {
        while (_pieces.Count < other._pieces.Count)
        {
            MakePiece();
        }

        for (int i = 0; i < other._pieces.Count; i++)
        {
            _pieces[i].Copy(other._pieces[i]);
        }

        _free.Clear();
        // A stack is enumerated from the top, so it is reversed to push the bottom one first. Free
        // pieces 7, 3, 5 from the top are pushed as 5, 3, 7, and both boards then hand out 7 next.
        foreach (LogicBlock free in other._free.Reverse())
        {
            _free.Push(_pieces[free.Number]);
        }

        foreach (Position cell in PlayRange.Whole)
        {
            _blocks[cell] = Mine(other._blocks[cell]);
        }
    }

    private void AddCell(ref BoardHash hash, Position cell)
    {
        ref readonly GridData data = ref GridDatas[cell];
        hash.Add((long)Playing.GridData[cell]);
        hash.Add(data.hp);
        hash.Add(data.noActionStep);
        // The added 1 keeps round 0 apart for the two states: an open door gives 1, a closed one
        // -1.
        hash.Add(data.doorOpen ? data.doorRound + 1 : -data.doorRound - 1);
        // A default ImmutableArray throws when it is enumerated.
        if (!data.flowerColor.IsDefault)
        {
            foreach (TBlockColor petal in data.flowerColor)
            {
                hash.Add((int)petal);
            }
        }

        if (GetBlock(cell) is not { } block)
        {
            // An empty cell adds a mark of its own, so that its place in the sequence still
            // counts.
            hash.Add(-1);
            return;
        }

        // Packs three values into one number: colour 3, special 2 and state 1 give 3 + 128 + 4096
        // = 4227. Different pieces stay distinct as long as the first two values lie between 0 and
        // 63.
        hash.Add((int)block.color + 64 * (int)block.special + 4096 * (int)block.CurState);
        hash.Add(block.specialHitCount + 64 * block.nutIndex + 4096 * block.TimeBombCountDown);
        hash.Add((int)block.saveColor + 64 * (int)block.saveSpecial + 4096 * block.saveSpecialHitCount);
        hash.Add(block.WaitingStep);
    }
}
