using Foundation;

namespace Game.IngameUi;

/// <summary>The score as the head bar shows it: it runs after the true one, ever more slowly, and always gets there.</summary>
public sealed class ScoreRoll(IReadOnlyList<int> starScores)
{
    /// <summary>The part of the rest that a tick makes up.</summary>
    private const double Pace = 5 * Ticks.Seconds;

    /// <summary>Digits that change by less only flicker.</summary>
    private const int SmallestRedraw = 50;

    public int Target { get; private set; }

    public int Current { get; private set; }

    /// <summary>What the digits say.</summary>
    public int Written { get; private set; }

    /// <summary>The thresholds that <see cref="Current"/> has reached.</summary>
    public int Stars { get; private set; }

    /// <summary>How much of the way to the last star is made.</summary>
    public float Part => starScores[^1] > 0 ? Math.Min(1, Current / (float)starScores[^1]) : 0;

    public void Add(int points) => Target += points;

    /// <summary>Lets the digits say the true score at once; bar and stars still follow.</summary>
    public void WriteTarget() => Written = Target;

    /// <returns>False when it had arrived already.</returns>
    public bool Tick()
    {
        if (Current >= Target)
        {
            return false;
        }

        Current += Math.Max(1, (int)((Target - Current) * Pace));
        if (Current == Target || Current - Written >= SmallestRedraw)
        {
            Written = Current;
        }

        while (Stars < starScores.Count && starScores[Stars] > 0 && Current >= starScores[Stars])
        {
            Stars++;
        }

        return true;
    }
}
