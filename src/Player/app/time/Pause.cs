namespace Game.App;

/// <summary>
/// How long something can't be had again, such as coins for a video. The player's own time, by which it is kept, goes back
/// on a journey to the west: then the pause begins anew, and is no longer than any other.
/// </summary>
/// <param name="left">By the player's own time.</param>
/// <param name="longest">What is left of a pause that has just begun.</param>
public sealed class Pause(Func<TimeSpan> left, Func<TimeSpan> longest, Action begin)
{
    /// <summary>Zero or less once it is over.</summary>
    public TimeSpan Left
    {
        get
        {
            if (left() > longest())
            {
                begin();
            }

            return left();
        }
    }

    public bool IsOver => Left <= TimeSpan.Zero;

    /// <summary>Kept as a countdown of that name.</summary>
    /// <param name="longest">In seconds.</param>
    /// <param name="seconds">For a pause that isn't always the longest.</param>
    public static Pause Of(string countdown, int longest, Func<int>? seconds = null) => new(
        () => CountDownManager.Instance.GetCountDownValue(countdown, CountDownManager.CountDownType.Local),
        () => TimeSpan.FromSeconds(longest),
        () => CountDownManager.Instance.StartCountDown(countdown, seconds?.Invoke() ?? longest, CountDownManager.CountDownType.Local));

    /// <summary>Kept as the moment of the last time, by the ticks of <see cref="SteadyClock.Now"/>.</summary>
    /// <param name="stamp">Keeps that moment.</param>
    public static Pause Since(Func<long> last, Func<int> seconds, Action stamp) => new(
        () => TimeSpan.FromSeconds(seconds()) - TimeSpan.FromTicks(SteadyClock.Now.Ticks - last()), () => TimeSpan.FromSeconds(seconds()), stamp);

    public void Begin() => begin();
}
