namespace Game.App;

/// <summary>How long a copy is worth keeping. The pool tells only the first from the others, which it keeps for the whole run.</summary>
public enum CacheLevel
{
    /// <summary>A plain copy that the pool knows nothing of.</summary>
    NoCache,
    Cache5min,
    Cache10min,
    Cache30min,
    NoRelease,
}
