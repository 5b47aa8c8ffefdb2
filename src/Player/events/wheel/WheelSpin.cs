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

    public double AngleAt(double time)
    {
        double left = Math.Max(Seconds - time, 0);
        return left > BrakingTime ? Speed * time : EndAngle + (Braking * left * left / 2);
    }
}
