/*
 * Reads and writes an object's id, owner and times, with an empty text or zero where one is
 * missing, so callers needn't handle null.
 */
namespace Backend;

/// <summary>The four keys of an object that the backend writes, whatever a client sent under them.</summary>
internal static class ServerKeys
{
    public const string OwnerKey = "_owner";

    private const string IdKey = "_id", CreatedKey = "_created", ModifiedKey = "_modified";

    public static string Id(this JsonObject record) => record.Text(IdKey) ?? "";

    public static string Owner(this JsonObject record) => record.Text(OwnerKey) ?? "";

    public static long Created(this JsonObject record) => record.Whole(CreatedKey) ?? 0;

    /// <summary>
    /// Changes the record it is given and returns that same one, overwriting what a client sent
    /// under these keys.
    /// </summary>
    public static JsonObject Stamp(this JsonObject record, string id, string owner, long created, long modified)
    {
        record[IdKey] = id;
        record[OwnerKey] = owner;
        record[CreatedKey] = created;
        record[ModifiedKey] = modified;
        return record;
    }

    /// <summary>
    /// For a new object, whose creation and last change are the same moment.
    /// </summary>
    public static JsonObject Stamp(this JsonObject record, string id, string owner, Moment now) => record.Stamp(id, owner, now.Stamp, now.Stamp);
}
