using Foundation;

namespace Game.IngameUi;

/// <summary>The score as the head bar shows it: it runs after the true one, ever more slowly, and always gets there.</summary>
public sealed class ScoreRoll(IReadOnlyList<int> starScores)
{
    /// <summary>The part of the rest that a tick makes up.</summary>
    private const double Pace = 5 * Ticks.Seconds;

    /// <summary>Digits that change by less only flicker.</summary>
    private const int SmallestRedraw = 50;

    /// <summary>The part of the bar that keeps two marks from covering each other.</summary>
    private const float MarkRoom = 0.2f;

    public int Target { get; private set; }

    public int Current { get; private set; }

    /// <summary>What the digits say.</summary>
    public int Written { get; private set; }

    /// <summary>The thresholds that <see cref="Current"/> has reached.</summary>
    public int Stars { get; private set; }

    /// <summary>How much of the bar is filled: it comes to each mark together with the score.</summary>
    public float Part
    {
        get
        {
            int score = 0;
            float mark = 0f;
            for (int star = 0; star < starScores.Count && starScores[^1] > 0; star++)
            {
                if (Current < starScores[star])
                {
                    return float.Lerp(mark, MarkOf(star), (Current - score) / (float)(starScores[star] - score));
                }

                score = starScores[star];
                mark = MarkOf(star);
            }

            return mark;
        }
    }

    /// <summary>Where on the bar a star stands: by its score, unless that is too near the next.</summary>
    public float MarkOf(int star) => star == starScores.Count - 1 ? 1 : Math.Min(starScores[star] / (float)starScores[^1], MarkOf(star + 1) - MarkRoom);

    public void Add(int points) => Target += points;

    /// <summary>Lets the digits say the true score at once; bar and stars still follow.</summary>
    public void WriteTarget() => Written = Target;

    /// <summary>Lets bar and stars be there at once, too.</summary>
    public void Finish()
    {
        Current = Written = Target;
        CountStars();
    }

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

        CountStars();
        return true;
    }

    private void CountStars()
    {
        while (Stars < starScores.Count && starScores[Stars] > 0 && Current >= starScores[Stars])
        {
            Stars++;
        }
    }
}
