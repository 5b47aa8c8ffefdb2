using Foundation;

namespace Game.Config;

/// <summary>
/// For all that leaves the game and rests on what was just booked, such as an order in the store or an upload: it waits until
/// no kill and no power cut can take that back. It never holds up the game, and what was asked for first goes first.
/// </summary>
public sealed class OnceSaved
{
    private readonly Queue<(long Tick, Action<bool> Then)> _waiting = [];
    private readonly Queue<(long Tick, Action<bool> Then)> _waitingForCopy = [];

    public static int Waiting => Instance._waiting.Count + Instance._waitingForCopy.Count;

    private static OnceSaved Instance => Only<OnceSaved>.GetOrCreate(static () => new OnceSaved());

    /// <param name="then">
    /// Runs on a later tick, when the save holds all that this tick has set. It hears false if the save can't be written:
    /// then there is nothing to wait for.
    /// </param>
    public static void Do(Action<bool> then) => Instance._waiting.Enqueue((DB.Tick, then));

    /// <summary>For what nobody gives a second time: it waits for the copy of the save too, and so outlives the save itself.</summary>
    /// <inheritdoc cref="Do"/>
    public static void DoWithCopy(Action<bool> then) => Instance._waitingForCopy.Enqueue((DB.Tick, then));

    /// <summary>Once a tick. It makes no garbage while all waits.</summary>
    public static void Update()
    {
        Update(Instance._waiting, DB.IsSaved);
        Update(Instance._waitingForCopy, DB.IsCopied);
    }

    private static void Update(Queue<(long Tick, Action<bool> Then)> waiting, Func<long, bool?> isSafe)
    {
        while (waiting.TryPeek(out (long Tick, Action<bool> Then) first) && isSafe(first.Tick) is { } isSaved)
        {
            waiting.Dequeue();
            Run(first.Then, isSaved);
        }
    }

    private static void Run(Action<bool> then, bool isSaved) => Guard.Run("what waited for the save", () => then(isSaved));
}
