using System.Globalization;
using System.Text.Json.Nodes;
using Foundation;

namespace Game.Cloud;

/// <summary>
/// A named collection of objects on the server. It holds none of them, and is made where it is needed: it keeps
/// the token of that moment. A request that fails brings empty lists.
/// </summary>
public class CloudBucket(string name, BucketScope scope = BucketScope.Application)
{
    private const string CountField = "count_field";

    public HeadParameters HeadPars { get; set; } = HeadParameters.Snapshot();

    public string Name { get; set; } = name;

    public CloudUser? BelongUser { get; set; }

    public BucketScope Scope { get; } = scope;

    /// <summary>There are no groups, so their buckets have no address.</summary>
    internal string Template => Scope switch
    {
        BucketScope.Application => "{0}/api/apps/{1}/buckets/{2}/{3}",
        BucketScope.User => "{0}/api/apps/{1}/users/me/buckets/{2}/{3}",
        _ => "",
    };

    public string CreateUrl(BucketOpt opt) =>
        Fill(Template, opt == BucketOpt.Delete && Scope == BucketScope.Application && HeadPars.ServerType == CloudServerType.Kii ? "" : "query");

    public CloudObject CreateNewObj() => new(Template, this);

    public void Count(CloudQuery? query, Action<int, CloudRequestState> callback)
    {
        JsonObject json = (query ?? new CloudQuery()).toJson();
        json["bucketQuery"]!["aggregations"] = new JsonArray(new JsonObject { ["type"] = "COUNT", ["putAggregationInto"] = CountField });
        Ask(json, state => callback(state.TryRead(out JsonObject? reply) ? CloudJson.Read<int>(reply["aggregations"]?[CountField]) : 0, state));
    }

    public void Query(CloudQuery? query, Action<List<CloudObject>, CloudRequestState> callback) =>
        Ask((query ?? new CloudQuery()).toJson(), state =>
            callback(state.TryRead(out JsonObject? reply) && reply["results"] is JsonArray results ? [.. results.OfType<JsonObject>().Select(ToObject)] : [], state));

    /// <summary>The objects also as plain records, in the same order. One that can't be read as such is in neither list.</summary>
    public void Query<T>(CloudQuery? query, Action<List<T>, List<CloudObject>, CloudRequestState> callback) =>
        Query(query, (found, state) =>
        {
            List<T> records = [];
            List<CloudObject> objects = [];
            foreach (CloudObject one in found)
            {
                try
                {
                    records.Add(CloudJson.Read<T>(one.ClientData)!);
                    objects.Add(one);
                }
                catch (FormatException)
                {
                    Log.Warning("[Cloud] an object can't be read", ("object", one.Url));
                }
            }

            callback(records, objects, state);
        });

    public void Delete(Action<CloudBucket, CloudRequestState>? callback) =>
        CloudTransport.Send("DELETE", CreateUrl(BucketOpt.Delete), HeadPars, null, state => callback?.Invoke(this, state));

    internal string Fill(string template, string part) =>
        string.Format(CultureInfo.InvariantCulture, template, HeadPars.Url, HeadPars.AppId, Uri.EscapeDataString(Name), part);

    private void Ask(JsonObject query, Action<CloudRequestState> answered) => CloudTransport.Send("POST", CreateUrl(BucketOpt.Query), HeadPars, query, answered);

    private CloudObject ToObject(JsonObject data)
    {
        CloudObject found = CreateNewObj();
        found.LoadFromJson(data, this);
        return found;
    }
}
