/*
 * Keeps the cloud object that holds each stage's number of comments, so that a count can be both
 * read and raised. Get answers from memory if it can; otherwise it queries the bucket, rebuilds
 * the map and begins a count for a stage that has none. Raise changes a count already in the map,
 * so it does nothing for a stage whose count was neither fetched nor begun.
 */
using Game.Cloud;

namespace Game.OutOfReach;

/// <summary>How many comments each stage has. One request brings the counts of all.</summary>
internal sealed class StageCommentCounts
{
    private readonly Dictionary<int, CloudObject> _counts = [];

    public void Get(int stage, Action<int> callback, Action? onError)
    {
        if (_counts.TryGetValue(stage, out CloudObject? known))
        {
            callback(known.Number("Count"));
            return;
        }

        OpenBucket().Query(null, found => OnFound(found, stage, callback), onError);
    }

    /// <summary>Only a count that is known.</summary>
    public void Raise(int stage)
    {
        if (_counts.TryGetValue(stage, out CloudObject? count))
        {
            // Raised in the kept object first, so the next Get sees the new number without a
            // request.
            count["Count"] = count.Number("Count") + 1;
            count.Save();
        }
    }

    private static CloudBucket OpenBucket() => new("StageCommentCount");

    private void OnFound(List<CloudObject> found, int stage, Action<int> callback)
    {
        // The answer replaces the whole map, so objects from an earlier query don't block the
        // fresh ones in TryAdd.
        _counts.Clear();
        foreach (CloudObject one in found)
        {
            // Two players may each have begun a stage's count.
            if (!_counts.TryAdd(one.Number("Stage"), one))
            {
                one.Delete();
            }
        }

        if (_counts.TryGetValue(stage, out CloudObject? count))
        {
            callback(count.Number("Count"));
            return;
        }

        count = OpenBucket().CreateNewObj();
        count["Stage"] = stage;
        count["Count"] = 0;
        count.Save((saved, state) =>
        {
            if (state.ResponseSuccess)
            {
                // Another Get may have filled in this stage while the save was under way; TryAdd
                // then keeps that object.
                _counts.TryAdd(stage, saved);
            }

            callback(state.ResponseSuccess ? 0 : -1);
        });
    }
}
