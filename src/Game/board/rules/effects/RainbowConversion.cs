namespace Game.Board;

/// <summary>
/// A rainbow swapped with another special: one by one the pieces of that special's colour become the same
/// special, and then all of them go off together.
/// </summary>
internal sealed class RainbowConversion(GameArea area) : BoardRule(area)
{
    private const int Over = -1;

    public void Start(TSpecialBlock special, TBlockColor color, Position rainbow) =>
        Area.Phases.SetSpecialEffectState(EffectOf(special), 0, color, rainbow);

    /// <summary>Each tick while it runs.</summary>
    public void Process()
    {
        ref PhaseState phase = ref Area.Phase;
        if (phase.ColorToBombLastTime != Over)
        {
            if (Area.CurTime - phase.ColorToBombLastTime <= EffectTimes.Rainbow_Bomb_EffectAddItemInterval)
            {
                return;
            }

            if (FindNext() is { } piece)
            {
                Convert(piece);
                phase.ColorToBombLastTime = Area.CurTime;
                return;
            }

            phase.ColorToBombLastTime = Over;
        }

        if (!IsAnyOnItsWay())
        {
            FireAll();
        }
    }

    /// <summary>Lines pass over those that are about to be fired anyway.</summary>
    public bool FiresItself(LogicBlock piece) =>
        Area.Flow == TGameFlow.EGameState_EffectTime
        && Area.Phase.Effect is TSpecialEffect.EEatAColorNDDir or TSpecialEffect.EEatAColorNDXBomb
        && IsConverted(piece);

    /// <summary>The effect that makes more of the special.</summary>
    private static TSpecialEffect EffectOf(TSpecialBlock special) => special switch
    {
        TSpecialBlock.XBomb => TSpecialEffect.EEatAColorNDXBomb,
        TSpecialBlock.Bomb => TSpecialEffect.EEatAColorNDBomb,
        TSpecialBlock.FlyBomb => TSpecialEffect.EEatAColorNDFlyBomb,
        TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1 => TSpecialEffect.EEatAColorNDDir,
        _ => TSpecialEffect.ENone,
    };

    private bool IsConverted(LogicBlock piece) => piece.color == Area.Phase.ColorToBomb && EffectOf(piece.special) == Area.Phase.Effect;

    /// <summary>The next piece to convert. Cages on the way open.</summary>
    private LogicBlock? FindNext()
    {
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is not { } piece || piece.color != Area.Phase.ColorToBomb || piece.IsEating()
                || GameUitil.IsBomb(piece.special) || piece.special == TSpecialBlock.RandomBox)
            {
                continue;
            }

            if (Playing.CheckFlag(cell, GridFlag.Cage))
            {
                Area.CellObstacles.HitCage(cell);
            }

            if (!Area.IsSealed(cell))
            {
                return piece;
            }
        }

        return null;
    }

    private void Convert(LogicBlock piece)
    {
        if (piece.special == TSpecialBlock.Key)
        {
            Area.CellObstacles.HitTreasureBox(piece);
        }

        TSpecialBlock special = Area.Phase.Effect switch
        {
            TSpecialEffect.EEatAColorNDXBomb => TSpecialBlock.XBomb,
            TSpecialEffect.EEatAColorNDBomb => TSpecialBlock.Bomb,
            TSpecialEffect.EEatAColorNDFlyBomb => TSpecialBlock.FlyBomb,
            _ => Area.GameSeed.Next() % 2 == 0 ? TSpecialBlock.EatLineDir0 : TSpecialBlock.EatLineDir1,
        };
        piece.Become(special, piece.color);
        Listener.SpecialMade(piece, SpecialOrigin.RainbowConversion);
    }

    /// <summary>Pieces that have landed and would slide on don't count: nothing new falls while an effect runs.</summary>
    private bool IsAnyOnItsWay()
    {
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { CurState: BlockState.Eating or BlockState.Moving })
            {
                return true;
            }
        }

        return false;
    }

    private void FireAll()
    {
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { } piece)
            {
                // Flying bombs that leave together don't aim at each other.
                piece.hitBy = HitType.Rainbow;
                Area.GridDatas[cell].hitBy = IsConverted(piece) ? HitType.FlyBomb : HitType.Rainbow;
            }
        }

        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { } piece && IsConverted(piece))
            {
                Area.Eating.EatBlock(cell, EatLook.BombChain, 0, onlyChangeGridOnce: true, eatSpecial: true);
            }
        }

        Area.EndOfTurn.OnDropEndResetLogicFlag();
        Area.Phases.ReturnToPlay();
    }
}
