using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>One record in a bucket. Keys that begin with an underscore are the server's.</summary>
public class CloudObject : CloudRecord
{
    private static readonly DateTime Epoch = new(1970, 1, 1);

    private string _template = "";

    /// <summary>Belongs nowhere until it is filled from an object of a bucket.</summary>
    public CloudObject()
    {
    }

    /// <param name="url">The bucket's template of addresses.</param>
    /// <param name="belongBucket">Where it will be stored.</param>
    public CloudObject(string url, CloudBucket belongBucket)
    {
        _template = url;
        BelongBucket = belongBucket;
        Body = new CloudObjectBody(this);
    }

    public CloudBucket BelongBucket { get; set; } = null!;

    public CloudObjectBody Body { get; set; } = null!;

    /// <summary>Empty until it has been stored.</summary>
    public string Id => Get<string>("_id") ?? "";

    /// <summary>The account in whose area it lies.</summary>
    public string Owner
    {
        get => Get<string>("_owner") ?? "";
        set => this["_owner"] = value;
    }

    /// <summary>In UTC, like the next.</summary>
    public DateTime CreateTime => Epoch.AddMilliseconds(Get<double>("_created"));

    public DateTime ModifyTime => Epoch.AddMilliseconds(Get<double>("_modified"));

    /// <summary>Names it. Requests go elsewhere.</summary>
    public string Url => $"kiicloud://buckets/{BelongBucket?.Name}/objects/{Id}";

    private HeadParameters HeadPars => BelongBucket.HeadPars;

    private string Address => BelongBucket.Fill(_template, GetBucketOptString(Uri.EscapeDataString(Id)));

    public static string GetBucketOptString(string? id) => string.IsNullOrEmpty(id) ? "objects" : $"objects/{id}";

    public override string ToString() => Url;

    public void LoadFromJson(JsonObject data, CloudBucket belongBucket)
    {
        BelongBucket = belongBucket;
        Take(data, IsOurs(belongBucket));
    }

    public void LoadFromJson(JsonObject data) => Take(data, remember: false);

    /// <summary>Takes over another's keys, addresses and body.</summary>
    /// <param name="obj">Stays the owner of the body.</param>
    /// <param name="coverHead">Its bucket too.</param>
    public void LoadFromCloudObject(CloudObject obj, bool coverHead)
    {
        Take(obj.ClientData, IsOurs(obj.BelongBucket));
        BelongBucket = coverHead ? obj.BelongBucket! : BelongBucket;
        _template = obj._template;
        Body = obj.Body;
    }

    /// <summary>Creates it, or replaces what is stored under its id. It then has the server's keys.</summary>
    public void Save(Action<CloudObject, CloudRequestState>? callback = null) =>
        CloudTransport.Send(Id.Length == 0 ? "POST" : "PUT", Address, HeadPars, ClientData, state =>
        {
            // The other keys may have been changed meanwhile.
            if (state.TryRead(out JsonObject? stored))
            {
                LoadFromJson(new JsonObject(stored.Where(member => member.Key.StartsWith('_')).Select(member => KeyValuePair.Create(member.Key, member.Value?.DeepClone()))), BelongBucket);
            }

            callback?.Invoke(this, state);
        });

    /// <summary>Stores it with the properties of a plain record as keys.</summary>
    public void Save<TData>(TData data, Action<TData, CloudRequestState>? callback)
    {
        LoadFromJson(JsonSerializer.SerializeToNode(data, CloudJson.Options)!.AsObject());
        Save((_, state) => callback?.Invoke(data, state));
    }

    public void Delete(Action<CloudObject, CloudRequestState>? callback = null) =>
        CloudTransport.Send("DELETE", Address, HeadPars, null, state => callback?.Invoke(this, state));

    public void Refresh(Action<CloudObject, CloudRequestState>? callback = null) =>
        CloudTransport.Send("GET", Address, HeadPars, null, state =>
        {
            if (state.TryRead(out JsonObject? stored))
            {
                LoadFromJson(stored, BelongBucket);
            }

            callback?.Invoke(this, state);
        });

    private static bool IsOurs(CloudBucket? bucket) => bucket?.HeadPars.ServerType == CloudServerType.Norvanta;
}
