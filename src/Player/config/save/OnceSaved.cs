using Foundation;

namespace Game.Config;

/// <summary>
/// For all that leaves the game and rests on what was just booked, such as an order in the store or an upload: it waits until
/// no kill and no power cut can take that back. It never holds up the game, and what was asked for first goes first.
/// </summary>
public sealed class OnceSaved
{
    private readonly Queue<(long Tick, Action<bool> Then)> _waiting = [];

    public static int Waiting => Instance._waiting.Count;

    private static OnceSaved Instance => Only<OnceSaved>.GetOrCreate(static () => new OnceSaved());

    /// <param name="then">
    /// Runs on a later tick, when the save holds all that this tick has set. It hears false if the save can't be written:
    /// then there is nothing to wait for.
    /// </param>
    public static void Do(Action<bool> then) => Instance._waiting.Enqueue((DB.Tick, then));

    /// <summary>Once a tick. It makes no garbage while all waits.</summary>
    public static void Update()
    {
        Queue<(long Tick, Action<bool> Then)> waiting = Instance._waiting;
        while (waiting.TryPeek(out (long Tick, Action<bool> Then) first) && DB.Tick > first.Tick)
        {
            bool isSaved = DB.IsSaved(first.Tick);
            if (!isSaved && DB.IsKept)
            {
                return;
            }

            waiting.Dequeue();
            Run(first.Then, isSaved);
        }
    }

    private static void Run(Action<bool> then, bool isSaved) => Guard.Run("what waited for the save", () => then(isSaved));
}
