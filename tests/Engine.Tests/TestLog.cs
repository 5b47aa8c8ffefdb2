using Foundation;

namespace Engine.Tests;

/// <summary>What is logged while something is done, by this thread only: other tests log at the same time.</summary>
internal static class TestLog
{
    public static List<LogEntry> During(Action action)
    {
        var entries = new List<LogEntry>();
        int thread = Environment.CurrentManagedThreadId;
        Log.Written += Add;
        try
        {
            action();
        }
        finally
        {
            Log.Written -= Add;
        }

        return entries;

        void Add(LogEntry entry)
        {
            if (Environment.CurrentManagedThreadId == thread)
            {
                entries.Add(entry);
            }
        }
    }
}
