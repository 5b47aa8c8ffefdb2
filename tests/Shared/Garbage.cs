namespace Tests.Shared;

/// <summary>
/// Measures what work leaves behind for the garbage collector. The runtime itself makes some until it has
/// compiled everything in earnest, so work that leaves something is measured again.
/// </summary>
internal static class Garbage
{
    private const int Rounds = 50;

    public static long Of(Action work)
    {
        long garbage = 0;
        for (int round = 0; round < Rounds; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            garbage = GC.GetAllocatedBytesForCurrentThread() - before;
            if (garbage == 0)
            {
                break;
            }

            Thread.Sleep(20);
        }

        return garbage;
    }
}
