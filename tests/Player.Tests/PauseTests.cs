/*
 * Checks that pauses follow the local clock and that turning it back never leaves more than the
 * full pause. Two kinds run side by side, one stored under a name and one whose start the caller
 * keeps in ticks.
 */
using Foundation;
using Game.App;
using Game.Config;

namespace Player.Tests;

public sealed class PauseTests : IDisposable
{
    private static readonly DateTime Noon = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The managers are shared, so they are dropped before another test runs.
    /// </summary>
    public void Dispose() => PlayerManagers.Forget();

    /// <summary>Ten hours in the plane, and the clock there says what it said at the start.</summary>
    [Theory]
    [InlineData(0, 100, 200)]
    [InlineData(-10, 0, 300)]
    [InlineData(-10, 36000, 300)]
    [InlineData(10, 100, -35800)]
    public void AJourneyToTheWestMakesNoPauseLonger(int hoursEast, int secondsLater, int left)
    {
        GameClock.Current = new ScriptedClock(Noon);
        DB.Close();
        new CountDownManager().Load();
        long last = 0;
        Pause[] pauses = [Pause.Of("Test", longest: 600, static () => 300), Pause.Since(() => last, static () => 300, () => last = SteadyClock.Now.Ticks)];
        Assert.All(pauses, static pause => Assert.True(pause.IsOver));
        Array.ForEach(pauses, static pause => pause.Begin());

        // Ten hours west and ten hours later the local clock shows noon again, so all 300 seconds
        // remain. At once it shows two in the morning, and the rest is held at 300. To the east,
        // 300 - 36000 - 100 gives -35800.
        GameClock.Current = new ScriptedClock(Noon.AddSeconds(secondsLater), TimeSpan.FromHours(hoursEast));
        Assert.All(pauses, pause => Assert.Equal(left, pause.Left.TotalSeconds));
    }
}
