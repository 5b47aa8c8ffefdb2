using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>Which objects of a bucket are wanted, in which order, and how many.</summary>
/// <param name="clause">Without one, all of them.</param>
public sealed class CloudQuery(CloudClause? clause = null)
{
    private readonly JsonObject _json = new() { ["clause"] = clause?.ToJson() ?? ALLCLAUSE };
    private int _limit;

    public static JsonObject ALLCLAUSE => new() { ["type"] = "all" };

    public int Limit
    {
        set => _limit = value > 0 ? value : throw new ArgumentException("Expects value higher than 0 for limit");
    }

    /// <summary>The size of a page, a slash, and how many objects to pass over.</summary>
    public string? NextPaginationKey { get; set; }

    public void SortByAsc(string key) => Sort(key, descending: false);

    public void SortByDesc(string key) => Sort(key, descending: true);

    /// <summary>As it is sent.</summary>
    public JsonObject toJson()
    {
        var json = new JsonObject { ["bucketQuery"] = _json.DeepClone() };
        if (!string.IsNullOrEmpty(NextPaginationKey))
        {
            json["paginationKey"] = NextPaginationKey;
        }

        if (_limit > 0)
        {
            json["bestEffortLimit"] = _limit;
        }

        return json;
    }

    public override string ToString() => CloudJson.Write(toJson());

    private void Sort(string key, bool descending)
    {
        if (string.IsNullOrEmpty(key))
        {
            throw new ArgumentException("Empty key is not acceptable.");
        }

        if (!_json.TryAdd("orderBy", key))
        {
            throw new ArgumentException("Invalid arugment.", new InvalidOperationException("A query is sorted once"));
        }

        _json["descending"] = descending;
    }
}
