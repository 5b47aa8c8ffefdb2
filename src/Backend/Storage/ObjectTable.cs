using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>The objects of all buckets with their bodies, oldest first. It asks for nobody's rights.</summary>
internal sealed class ObjectTable(Database database)
{
    public JsonObject? Find(string bucket, string id) =>
        Read("SELECT data FROM objects WHERE bucket = $1 AND id = $2", bucket, id).FirstOrDefault();

    public List<JsonObject> All(string bucket) => Read("SELECT data FROM objects WHERE bucket = $1 ORDER BY age", bucket);

    public List<JsonObject> OwnedBy(string bucket, string owner) =>
        Read("SELECT data FROM objects WHERE bucket = $1 AND owner = $2 ORDER BY age", bucket, owner);

    /// <summary>Those with that text under a key. The others aren't parsed.</summary>
    public List<JsonObject> With(string bucket, string key, string text) =>
        Read("SELECT data FROM objects WHERE bucket = $1 AND CASE WHEN json_valid(data) THEN data ->> $2 END = $3 ORDER BY age", bucket, key, text);

    public void Save(string bucket, JsonObject record) => database.Execute(
        "INSERT INTO objects (bucket, id, owner, data) VALUES ($1, $2, $3, $4) ON CONFLICT (bucket, id) DO UPDATE SET owner = $3, data = $4",
        bucket, record.Id(), record.Owner(), record.ToJsonString());

    public void Delete(string bucket, string id) => database.Execute("DELETE FROM objects WHERE bucket = $1 AND id = $2", bucket, id);

    public void DeleteOwnedBy(string bucket, string owner) => database.Execute("DELETE FROM objects WHERE bucket = $1 AND owner = $2", bucket, owner);

    public List<string> BucketsWithObjectsOf(string owner) =>
        database.Rows(row => row.GetString(0), "SELECT DISTINCT bucket FROM objects WHERE owner = $1", owner);

    public Body? FindBody(string bucket, string id) =>
        database.Rows(ReadBody, "SELECT type, body FROM objects WHERE bucket = $1 AND id = $2 AND body IS NOT NULL", bucket, id).FirstOrDefault();

    public Body? FindPublished(string name) => database.Rows(ReadBody, "SELECT type, body FROM objects WHERE published = $1", name).FirstOrDefault();

    public void SetBody(string bucket, string id, Body body) =>
        database.Execute("UPDATE objects SET type = $3, body = $4 WHERE bucket = $1 AND id = $2", bucket, id, body.ContentType, body.Bytes);

    public void Publish(string bucket, string id, string name) =>
        database.Execute("UPDATE objects SET published = $3 WHERE bucket = $1 AND id = $2", bucket, id, name);

    private static Body ReadBody(SqliteDataReader row) => new(row.GetString(0), row.GetFieldValue<byte[]>(1));

    private List<JsonObject> Read(string sql, params object[] values) =>
        [.. database.Rows(row => JsonText.ParseStored(row.GetString(0)), sql, values).OfType<JsonObject>()];
}
