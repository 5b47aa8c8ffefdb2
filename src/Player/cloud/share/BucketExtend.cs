namespace Game.Cloud;

/// <summary>For those who want to know of a request only whether it has worked.</summary>
internal static class BucketExtend
{
    public static void Query(this CloudBucket bucket, CloudQuery? query, Action<List<CloudObject>> onFound, Action? onError) => bucket.Query(query, (found, state) =>
    {
        if (state.ResponseSuccess)
        {
            onFound(found);
        }
        else
        {
            onError?.Invoke();
        }
    });
}
