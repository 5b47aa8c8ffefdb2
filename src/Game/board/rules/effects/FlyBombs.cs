namespace Game.Board;

/// <summary>Flying bombs choose what is worth hitting, fly there, and act where they land.</summary>
internal sealed class FlyBombs(GameArea area) : BoardRule(area)
{
    private const int FromOnePair = 3;

    private readonly FlyBombTargets _targets = new(area);

    /// <summary>
    /// Launches one, carrying a special or not; carrying a flying bomb, three. What it hits is held for it from
    /// now on and goes when it lands.
    /// </summary>
    public void StartFlyBomb(Position startPos, int delay, TSpecialBlock flySpecial, TBlockColor specialColor)
    {
        if (flySpecial == TSpecialBlock.FlyBomb)
        {
            for (int i = 0; i < FromOnePair; i++)
            {
                StartFlyBomb(startPos, i * EffectTimes.FlyBombInterval, TSpecialBlock.Normal, TBlockColor.None);
            }

            return;
        }

        Position target = _targets.GetFlyBombTarget(startPos);
        Area.MarkHit(target, HitType.FlyBomb);

        int launch = delay + (flySpecial == TSpecialBlock.Normal ? 0 : EffectTimes.FlyBombCarryShow);
        int landing = launch + Settings.FlyBombFlight;
        Listener.FlyBombLaunched(startPos, target, flySpecial, specialColor, launch, Settings.FlyBombFlight);
        Area.Due.Add(DueRule.FlyBombLands, landing, target, null, (int)flySpecial);
        FlyBombExplode(target, flySpecial, landing);
    }

    /// <summary>Its flight is over.</summary>
    public void Land(Position target, TSpecialBlock carried)
    {
        Listener.FlyBombLanded(target, carried);
        Area.Goals.TriggerCollect(TBlockColor.FlyBomb, target);
    }

    private void FlyBombExplode(Position target, TSpecialBlock carried, int landing)
    {
        switch (carried)
        {
            case TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1 or TSpecialBlock.XBomb:
                Area.Eating.EatBlock(target, EatLook.Quiet, landing, onlyChangeGridOnce: true, eatSpecial: false);
                Area.SpecialEffects.FireLines(target, carried, landing);
                break;
            case TSpecialBlock.Bomb:
                Area.SpecialEffects.BombExplode(target, SpecialEffects.BombRange, SpecialEffects.BombRange, landing);
                break;
            default:
                Area.Eating.EatBlock(target, EatLook.Quiet, landing, onlyChangeGridOnce: false, eatSpecial: true);
                break;
        }
    }
}
