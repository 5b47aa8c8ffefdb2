using Foundation;

namespace Game.Board;

/// <summary>
/// The counts of pieces by kind. Only <see cref="LogicBlock"/> and <see cref="GameArea"/> count pieces in and out,
/// once each, so that no rule can forget one; the layers of the cells are recounted as a whole.
/// </summary>
internal sealed class PieceCounters(GameArea area)
{
    private readonly GameCounter[] _games = new GameCounter[(int)TBlockColor.MaxCount];
    private readonly SpecialCounter[] _specials = new SpecialCounter[(int)TSpecialBlock.Max];

    /// <summary>The goal under whose key the jelly that is left is counted.</summary>
    public TBlockColor JellyKey => area.Goals.FindColorCollectIndex(TBlockColor.Syrup) >= 0 ? TBlockColor.Syrup : TBlockColor.Jelly;

    public ref GameCounter GetGameCounter(TBlockColor color) => ref _games[(int)color];

    public ref SpecialCounter GetSpecialCounter(TSpecialBlock special)
    {
        ref SpecialCounter counter = ref _specials[(int)special];
        if (counter.lastDropStep == 0)
        {
            counter.lastDropStep = area.Playing.StepLimit;
        }

        return ref counter;
    }

    public bool HasAny(TSpecialBlock special) => _specials[(int)special].currentCount > 0;

    public void CountIn(LogicBlock block)
    {
        if (!block.IsCounted)
        {
            block.IsCounted = true;
            Count(block, 1);
        }
    }

    public void CountOut(LogicBlock block)
    {
        if (block.IsCounted)
        {
            block.IsCounted = false;
            Count(block, -1);
        }
    }

    /// <summary>Counts a piece out that was eaten, and not only covered or changed.</summary>
    public void Destroyed(LogicBlock block)
    {
        CountOut(block);
        AddDestroyed(Key(block));
    }

    public void AddDestroyed(TBlockColor kind, int count = 1)
    {
        if (kind != TBlockColor.None)
        {
            _games[(int)kind].destoryCount += count;
        }
    }

    /// <summary>A layer of the kind has lost a hit.</summary>
    public void CountHit(TBlockColor kind)
    {
        _games[(int)kind].currentCount--;
        AddDestroyed(kind);
    }

    /// <summary>Recounts the layers of the cells under the keys of their goals.</summary>
    public void CalcPowerDownAndGridElements()
    {
        StageData stage = area.Playing;
        stage.RefreshJellyCount();
        stage.CalcStoneCount();
        stage.CalcChocoCount();
        foreach (TBlockColor goal in CellLayers.Goals)
        {
            _games[(int)(goal == TBlockColor.Jelly ? JellyKey : goal)].currentCount = stage.CountOf(goal);
        }
    }

    /// <summary>
    /// Counts the pieces of a board at rest again. A difference is a fault of a rule: it is logged, and the
    /// count set right.
    /// </summary>
    public bool Recount() => Compare(mend: true);

    /// <summary>Whether <see cref="Recount"/> would find nothing.</summary>
    public bool IsRight() => Compare(mend: false);

    public void Clear()
    {
        Array.Clear(_games);
        Array.Clear(_specials);
    }

    /// <summary>Keeps the distance of every window when the player gets more steps.</summary>
    public void AddSteps(int steps)
    {
        for (int i = 1; i < _specials.Length; i++)
        {
            GetSpecialCounter((TSpecialBlock)i).lastDropStep += steps;
        }
    }

    public void CopyFrom(PieceCounters other)
    {
        other._games.CopyTo(_games, 0);
        other._specials.CopyTo(_specials, 0);
    }

    /// <summary>Adds what births go by.</summary>
    public void AddTo(ref BoardHash hash)
    {
        foreach (SpecialCounter counter in _specials)
        {
            hash.Add(counter.lastDropStep + 4096 * counter.spaceCount);
            hash.Add(counter.genLastTime ? 1 : 0);
        }

        foreach (GameCounter counter in _games)
        {
            hash.Add(counter.destoryCount);
        }
    }

    private static TBlockColor Key(LogicBlock block) =>
        block.special == TSpecialBlock.Normal ? block.color : GameUitil.GetBlockColor(block.special);

    private static bool IsPieceKey(TBlockColor key) =>
        key is <= TBlockColor.Nut1 or TBlockColor.WenXiang or TBlockColor.TimeBomb or TBlockColor.Bomb or TBlockColor.LineBomb
            or TBlockColor.ColorBomb or TBlockColor.RandomBox or TBlockColor.Bee
            or TBlockColor.Virus or TBlockColor.FissionVirus or TBlockColor.SuperVirus
            or TBlockColor.ColorBubble or TBlockColor.FlyBomb or TBlockColor.Flame;

    private static bool Check(ref int count, int real, string kind, bool mend)
    {
        if (count == real)
        {
            return true;
        }

        if (mend)
        {
            Log.Error("board count is wrong", ("kind", kind), ("counted", count), ("real", real));
            count = real;
        }

        return false;
    }

    private bool Compare(bool mend)
    {
        Span<int> games = stackalloc int[_games.Length];
        Span<int> specials = stackalloc int[_specials.Length];
        foreach (Position cell in area.Range)
        {
            if (area.GetBlock(cell) is { } block)
            {
                games[(int)Key(block)]++;
                specials[(int)block.special]++;
            }
        }

        bool right = true;
        for (int i = 1; i < specials.Length; i++)
        {
            right &= Check(ref _specials[i].currentCount, specials[i], ((TSpecialBlock)i).ToString(), mend);
        }

        for (int i = 1; i < games.Length; i++)
        {
            if (IsPieceKey((TBlockColor)i))
            {
                right &= Check(ref _games[i].currentCount, games[i], ((TBlockColor)i).ToString(), mend);
            }
        }

        return right;
    }

    private void Count(LogicBlock block, int by)
    {
        TBlockColor key = Key(block);
        if (key != TBlockColor.None)
        {
            _games[(int)key].currentCount += by;
        }

        if (block.special == TSpecialBlock.Normal)
        {
            return;
        }

        ref SpecialCounter counter = ref _specials[(int)block.special];
        counter.currentCount += by;
        counter.nut1 += block.nutIndex == 1 ? by : 0;
        counter.nut2 += block.nutIndex == 2 ? by : 0;
    }
}
