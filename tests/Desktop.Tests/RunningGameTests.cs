/*
 * Lets two starts compete for one temporary folder: the second either calls the running game and
 * gets null, or takes over when the first ends.
 */
namespace Desktop.Tests;

public sealed class RunningGameTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("match3-").FullName;

    [Fact]
    public async Task ASecondStartCallsTheFirstAndIsOver()
    {
        using RunningGame first = RunningGame.Begin(_folder)!;
        // Begin runs on another task because it waits for an answer, which the first gives only
        // when IsCalled is polled.
        Task<RunningGame?> second = Task.Run(() => RunningGame.Begin(_folder));
        for (double now = 0; !first.IsCalled(now); now++)
        {
            await Task.Delay(10);
        }

        Assert.Null(await second);
        // The poll that reported the call has used it up.
        Assert.False(first.IsCalled(double.MaxValue));
    }

    [Fact]
    public async Task WhoComesWhileTheFirstIsEndingPlays()
    {
        RunningGame first = RunningGame.Begin(_folder)!;
        Task<RunningGame?> second = Task.Run(() => RunningGame.Begin(_folder));
        // A second file shows that the second start is waiting.
        while (Directory.GetFiles(_folder).Length < 2)
        {
            await Task.Delay(10);
        }

        first.Dispose();
        using RunningGame? next = await second;
        Assert.NotNull(next);
        Assert.Single(Directory.GetFiles(_folder));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
