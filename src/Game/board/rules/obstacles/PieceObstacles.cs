namespace Game.Board;

/// <summary>Obstacles that are pieces: what a hit does to each.</summary>
internal sealed class PieceObstacles(GameArea area) : BoardRule(area)
{
    /// <summary>What a hit does to an obstacle, whether it stays or goes. See <see cref="ChangeSkin"/> for those it misses.</summary>
    /// <param name="delay">When the hit will be seen.</param>
    public void Hit(LogicBlock piece, int delay)
    {
        switch (piece.special)
        {
            case TSpecialBlock.WenXiang:
                HitWenXiang(piece.Cell);
                break;
            case TSpecialBlock.Bee:
                HitBee(piece.Cell);
                break;
            case TSpecialBlock.SuperVirus:
                HitSuperVirus(piece.Cell, delay);
                break;
            case TSpecialBlock.Syrup:
                HitSyrup(piece.Cell, delay);
                break;
            case TSpecialBlock.Flame:
                HitFlame(piece.Cell);
                break;
        }
    }

    /// <summary>
    /// The eating of a virus, a splitting virus or a random box is over: it becomes something else in place. Its
    /// state is Normal again.
    /// </summary>
    public void ChangeSkin(LogicBlock piece)
    {
        switch (piece.special)
        {
            case TSpecialBlock.Virus:
                HitVirus(piece);
                break;
            case TSpecialBlock.FissionVirus:
                HitFissionVirus(piece);
                break;
            case TSpecialBlock.RandomBox:
                Area.RandomBoxes.HitRandomBox(piece.Cell);
                break;
        }
    }

    /// <summary>Dazed by the first hit, gone by the second.</summary>
    public void HitSuperVirus(Position cell, int delay)
    {
        if (Area.GetBlock(cell) is not { } virus)
        {
            return;
        }

        if (virus.specialHitCount > 0)
        {
            Listener.PieceHurt(virus, delay);
            return;
        }

        virus.IndirectionEat = false;
        if (!Area.Counters.HasAny(TSpecialBlock.SuperVirus))
        {
            Area.Turn.StopDropping = false;
        }
    }

    /// <summary>Spreads its area when it is destroyed.</summary>
    public void HitSyrup(Position cell, int delay)
    {
        if (Area.GetBlock(cell) is not { special: TSpecialBlock.Syrup } syrup)
        {
            return;
        }

        if (syrup.specialHitCount > 0)
        {
            Listener.PieceHurt(syrup, delay);
            return;
        }

        syrup.IndirectionEat = false;
        Area.AreaGeneration.GenAreaElements(cell);
    }

    /// <summary>Gives the stage's item.</summary>
    public void HitRandomItemBox(Position cell) => Listener.ItemWon(cell, Playing.RandItemID);

    /// <summary>Incense breaks.</summary>
    public void HitWenXiang(Position cell)
    {
        if (Area.GetBlock(cell) is { } incense && !Area.IsSealed(cell))
        {
            incense.IndirectionEat = false;
            Area.Score.AddProgress(ScorePoints.EatWenXiang, cell);
        }
    }

    /// <summary>A bee leaves jelly.</summary>
    public void HitBee(Position cell)
    {
        if (Area.GetBlock(cell) is not { } bee)
        {
            return;
        }

        bee.IndirectionEat = false;
        Area.Score.AddProgress(ScorePoints.EatWenXiang, cell);
        if (!Playing.CheckFlag(cell, GridFlag.AnyJelly))
        {
            Playing.AddFlag(cell, GridFlag.Jelly);
            Playing.RefreshJellyCount();
            Area.Goals.RefreshGridData(cell);
            Listener.CellChanged(cell);
        }
    }

    /// <summary>A flame will rise at the end of the turn.</summary>
    public void HitFlame(Position cell)
    {
        // One that burns on its torch already goes on.
        if (Area.GetBlock(cell) is not { } flame || flame.IsEating())
        {
            return;
        }

        if (!flame.IsDroping())
        {
            flame.CurState = BlockState.Locked;
        }

        if (!Area.IsSealed(cell))
        {
            flame.flameRiseCount = Playing.CheckFlag(cell, GridFlag.Torch) ? 1 : flame.flameRiseCount + 1;
            Area.Turn.NeedFlamesRise = true;
            Listener.PieceHurt(flame, 0);
        }
    }

    /// <summary>A plain piece eaten on a fish becomes a flying bomb, while the fish lasts; else it goes.</summary>
    public void HitFishBirth(Position cell)
    {
        TBlockColor color = Area.GetBlock(cell)!.color;
        ref GridData fish = ref Area.GridDatas[cell];
        Area.MakeBlockFree(cell);
        if (fish.hp > 0 && !Area.Goals.IsStageFinish())
        {
            fish.hp--;
            Area.Spawning.Make(cell, TSpecialBlock.FlyBomb, color, SpecialOrigin.Fish);
            Area.SetIdleStateEatPos(cell);
        }
        else
        {
            fish.hp = 0;
        }

        Listener.LayerHit(cell, GridFlag.FishBirth, fish.hp);
        if (fish.hp <= 0)
        {
            Playing.ClearFlag(cell, GridFlag.FishBirth);
        }
    }

    /// <summary>A nut that stands on an exit leaves; false when there is none.</summary>
    public bool EatNut(Position cell)
    {
        if (Area.GetBlock(cell) is not { special: TSpecialBlock.Nut, CurState: BlockState.Normal } nut || !Playing.CheckFlag(cell, GridFlag.FruitExit))
        {
            return false;
        }

        Area.Score.AddScoreToShow(ScorePoints.FruitDropDown, cell);
        Area.Scores.EatBootleCount++;
        Listener.PieceLook(nut, EatLook.Own);
        nut.Eat(0);
        return true;
    }

    /// <summary>The piece below comes back.</summary>
    private void HitVirus(LogicBlock virus)
    {
        Area.Viruses.Uncover(virus);
        virus.hitBy = HitType.None;
        Area.Score.AddProgress(ScorePoints.EatWenXiang, virus.Cell);
        Area.Settling.Request();
    }

    /// <summary>It stays, without a hit left, until it splits at the end of the turn.</summary>
    private void HitFissionVirus(LogicBlock virus)
    {
        virus.hitBy = HitType.None;
        virus.hittingCount = 0;
        Area.Turn.NeedVirusFission = true;
        Area.Settling.Request();
        Listener.PieceChanged(virus);
    }
}
