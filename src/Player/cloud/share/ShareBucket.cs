namespace Game.Cloud;

/// <summary>The bucket in which each player has messages, friends, likes, backups and used codes.</summary>
internal static class ShareBucket
{
    public const string TypeKey = "DataType";

    public static CloudBucket Open() => new("GameUserShareData");

    public static CloudClause OwnedBy(string? userId) => CloudClause.Equals("_owner", userId ?? "");

    /// <summary>A record that isn't stored yet.</summary>
    public static T New<T>(string? owner)
        where T : CloudObject, new()
    {
        T record = As<T>(Open().CreateNewObj());
        record.Owner = owner ?? "";
        return record;
    }

    public static T As<T>(CloudObject found)
        where T : CloudObject, new()
    {
        var record = new T();
        record.LoadFromCloudObject(found, coverHead: true);
        return record;
    }

    /// <summary>A player's records of one kind as they are now; none when the request has failed.</summary>
    public static void Fetch<T>(string? owner, Action<List<T>?> callback)
        where T : CloudObject, new()
    {
        var query = new CloudQuery(CloudClause.And(OwnedBy(owner), CloudClause.Equals(TypeKey, new T().Number(TypeKey))));
        Open().Query(query, (found, state) => callback(state.ResponseSuccess ? found.ConvertAll(As<T>) : null));
    }
}
