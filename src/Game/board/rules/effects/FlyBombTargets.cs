/*
 * Scores the cells of the board and picks the target of one flying bomb. GetFlyBombTarget has
 * Choose rank the candidates by GetFlyBomScore, and moves a shot at a nut to a cell below it.
 * FlyBombs marks the returned cell before it chooses again, so that a later bomb passes it by. The
 * lists are scratch space that calls overwrite, so one search must end before the next begins on
 * the same object.
 */
namespace Game.Board;

/// <summary>Where a flying bomb does the most for the goals. Chance decides among equals.</summary>
internal sealed class FlyBombTargets(GameArea area) : BoardRule(area)
{
    /// <summary>Squared: within five cells a target is near. Far ones are taken first when they are worth as much.</summary>
    private const int Near = 25;

    /// <summary>Turns without a change after which a cell is taken before others.</summary>
    private const int Stale = 5;

    private readonly List<Position> _near = [];
    private readonly List<Position> _far = [];
    private readonly List<Position> _worthless = [];
    /// <summary>
    /// Has two uses in turn: the stale cells of the winning pool in Choose, then the cells below a
    /// nut in FindBelow.
    /// </summary>
    private readonly List<Position> _preferred = [];
    private readonly List<Position> _except = [];

    /// <summary>The start itself when there is nothing else.</summary>
    public Position GetFlyBombTarget(Position startPos)
    {
        _except.Clear();
        // Each further round bars one more nut through _except, so the rounds run out: with no
        // candidate left, Choose returns the start, which ends the loop.
        while (true)
        {
            Position target = Choose(startPos);
            if (!Playing.IsNutStage() || Area.GetBlock(target) is not { special: TSpecialBlock.Nut } || target == startPos)
            {
                return target;
            }

            // A shot doesn't move a nut: what it stands on is hit instead.
            FindBelow(target);
            if (_preferred.Count > 0)
            {
                return Area.GameSeed.Pick(_preferred);
            }

            _except.Add(target);
        }
    }

    /// <summary>What a hit on the cell does for the goals; 0 = nothing.</summary>
    public int GetFlyBomScore(Position cell)
    {
        LogicBlock? piece = Area.GetBlock(cell);
        bool wanted = piece is { CollectIndex: >= 0 } && Area.Goals.IsUnfinished(piece.CollectIndex);
        int pieceScore = piece is null ? 0 : wanted ? WantedScore(piece) : ObstacleScore(piece);
        GridFlag flags = Playing.GridData[cell];
        if (!Area.GridDatas[cell].IsCollectTarget)
        {
            return LayerScore(flags) + pieceScore;
        }

        // The cell and its piece count for goals: the better of the two decides.
        (int bonus, int layer) = (flags & GridFlag.JetBottle) != 0 ? (0, 10) : ((flags & GridFlag.AnyJelly) != 0 ? 15 : 0, 15);
        // On a jelly cell without a jet bottle, a wanted piece worth 30 gives 15 + max(30, 15) =
        // 45, and one worth 5 gives 15 + 15 = 30. An unwanted piece adds its score instead: worth
        // 3, it makes 15 + 3 + 15 = 33.
        return wanted ? bonus + Math.Max(pieceScore, layer) : bonus + pieceScore + layer;
    }

    private static int LayerScore(GridFlag flags)
    {
        int filler = CellLayers.Of(flags & CellLayers.Fillers).FlyBomScore;
        // With a jet bottle in the cell, jelly adds nothing.
        return (flags & GridFlag.JetBottle) != 0 ? filler : filler + CellLayers.Of(flags & GridFlag.AnyJelly).FlyBomScore;
    }

    /// <summary>A piece that some unfinished goal asks for.</summary>
    private int WantedScore(LogicBlock piece) => piece.special switch
    {
        TSpecialBlock.Rainbow => 0,
        TSpecialBlock.Normal when piece.CurState == BlockState.Locked => 6,
        TSpecialBlock.Normal when !Area.Loaded.HasSpecialCollect => 5,
        TSpecialBlock.Normal => piece is { IsJetBlock: true, color: TBlockColor.Cyan } ? 6 : 2,
        TSpecialBlock.WenXiang => 8,
        TSpecialBlock.TimeBomb when piece.TimeBombCountDown < 4 => Playing.StepLimit == 1 ? 5 : 30,
        TSpecialBlock.Key => 25,
        _ => GameUitil.IsBomb(piece.special) ? 2 : 10,
    };

    /// <summary>Any other piece.</summary>
    private int ObstacleScore(LogicBlock piece) => piece.special switch
    {
        _ when piece.CurState == BlockState.Locked => 5,
        TSpecialBlock.Normal => 0,
        TSpecialBlock.RandomBox => 3,
        TSpecialBlock.Key => 25,
        TSpecialBlock.TimeBomb => piece.TimeBombCountDown > 3 || Playing.StepLimit == 1 ? 5 : 30,
        _ => GameUitil.IsBomb(piece.special) ? 0 : 5,
    };

    private Position Choose(Position startPos)
    {
        _near.Clear();
        _far.Clear();
        _worthless.Clear();
        int bestNear = 0;
        int bestFar = 0;
        foreach (Position cell in Area.Range)
        {
            if (cell == startPos || !IsCandidate(cell))
            {
                continue;
            }

            int score = GetFlyBomScore(cell);
            if (score <= 0)
            {
                // Used only when no candidate scores, so that the bomb still gets a target.
                _worthless.Add(cell);
            }
            else if (Position.GetSqrtDistance(cell, startPos) <= Near)
            {
                Keep(_near, cell, score, ref bestNear);
            }
            else
            {
                Keep(_far, cell, score, ref bestFar);
            }
        }

        if (_near.Count == 0 && _far.Count == 0)
        {
            return _worthless.Count > 0 ? Area.GameSeed.Pick(_worthless) : startPos;
        }

        // An empty pool leaves its best at 0 while a filled one has at least 1, so the pool taken
        // here is never empty.
        List<Position> pool = bestFar >= bestNear ? _far : _near;
        _preferred.Clear();
        foreach (Position cell in pool)
        {
            if (Area.GridDatas[cell].noActionStep >= Stale)
            {
                _preferred.Add(cell);
            }
        }

        // Staleness only decides among equals, since the whole pool has one score.
        return Area.GameSeed.Pick(_preferred.Count > 0 ? _preferred : pool);
    }

    private static void Keep(List<Position> cells, Position cell, int score, ref int best)
    {
        // Scores 2, 5, 3, 5 leave both cells with 5: the first 5 drops the 2, and the 3 passes
        // neither test.
        if (score > best)
        {
            best = score;
            cells.Clear();
        }

        if (score == best)
        {
            cells.Add(cell);
        }
    }

    private bool IsCandidate(Position cell)
    {
        // The mark on the cell reserves it for a bomb already launched, or spares the flying bombs
        // that RainbowConversion fires together.
        if (!Area.IsUsed(cell) || Area.GridDatas[cell].hitBy == HitType.FlyBomb || _except.Contains(cell))
        {
            return false;
        }

        // A cell without a piece stays a candidate, for its layer may score.
        return Area.GetBlock(cell) is not { } piece
            || piece.hitBy != HitType.FlyBomb && !piece.IsDroping() && !piece.IsEating() && piece.special != TSpecialBlock.Flame
                && !Area.IsSealed(cell);
    }

    /// <summary>What can be hit under a nut.</summary>
    private void FindBelow(Position nut)
    {
        // Rows count downwards, so the search runs from below the nut to the end of its column.
        // Scores play no part: a cell needs a piece or a layer that can be hit from around, and
        // other nuts are skipped.
        _preferred.Clear();
        for (int y = nut.y + 1; y <= Area.Range.YEnd; y++)
        {
            var cell = new Position(nut.x, y);
            LogicBlock? piece = Area.GetBlock(cell);
            if (Area.IsUsed(cell) && Area.GridDatas[cell].hitBy != HitType.FlyBomb
                && !Playing.CheckFlag(cell, GridFlag.JetBottle | GridFlag.ChocolateMachine)
                && (piece is not null || Area.GridDatas[cell].IsIndirectionEatGrid)
                && piece is not { special: TSpecialBlock.Nut })
            {
                _preferred.Add(cell);
            }
        }
    }
}
