using Game.Config;

namespace Game.Events;

/// <summary>How the wheel turns and brakes so as to stop on a sector, in degrees and seconds. A player's first spins take longer.</summary>
public readonly record struct WheelSpin(int Sector, int EarlierSpins)
{
    public const float SectorAngle = 360f / LuckyWheel.SectorCount;

    private const double Speed = CustomConfig.LukyDrawStartSpeed;
    private const double FullTurns = 720;
    private const int SlowSpins = 5;
    private const int HarderEachTime = 30;
    private const int Hardest = 300;

    public double Seconds => (BrakeAngle / Speed) + BrakingTime;

    private double Braking => CustomConfig.LuckyDrawAccelerate - (EarlierSpins <= SlowSpins ? HarderEachTime * Math.Max(EarlierSpins, 0) : Hardest);

    private double BrakingTime => Speed / -Braking;

    private double EndAngle => FullTurns + (SectorAngle * Sector);

    /// <summary>Below 0 for a wheel that brakes from the start.</summary>
    private double BrakeAngle => EndAngle - (Speed * BrakingTime / 2);

    /// <summary>The wheel sets off from where it stood, and goes a little slower or faster to be there in time.</summary>
    public double AngleAt(double time, double stood)
    {
        double way = WayLeft(0);
        double more = Math.IEEERemainder(EndAngle - way - stood, 360);
        return EndAngle - ((way + more) * WayLeft(time) / way);
    }

    private double WayLeft(double time)
    {
        double left = Math.Max(Seconds - time, 0);
        return left > BrakingTime ? EndAngle - (Speed * time) : -Braking * left * left / 2;
    }
}
