/*
 * Checks that a throwing handler or job doesn't keep Workers from going on.
 */
namespace Foundation.Tests;

public class WorkersTests
{
    [Fact]
    public void AFailingJobStillComesBackAndStopsNobody()
    {
        var workers = new Workers(inPlace: false);
        var order = new List<string>();
        workers.RunInMainThread(() => order.Add("first"));
        workers.RunInMainThread(() => throw new InvalidOperationException("handler"));
        workers.RunInMainThread(() => order.Add("last"));
        workers.Update();
        // Update runs the latest handler first, and the one that throws between them stops
        // neither.
        Assert.Equal(["last", "first"], order);

        bool back = false;
        workers.RunAsync(() => throw new InvalidOperationException("job"), () => back = true);
        // Update is called during the wait so that work for the main thread gets its turn, for at
        // most 5000 ms.
        SpinWait.SpinUntil(() => { workers.Update(); return back; }, 5000);
        Assert.True(back);
    }
}
