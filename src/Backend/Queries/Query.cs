namespace Backend;

/// <summary>A clause, and what is to become of its matches: counted, or sorted and cut into pages.</summary>
internal sealed class Query(JsonObject json)
{
    private readonly JsonObject _bucketQuery = json.Needed<JsonObject>("bucketQuery");

    public JsonObject Run(Func<Clause, IEnumerable<JsonObject>> find)
    {
        IEnumerable<JsonObject> matches = find(Clause.Parse(_bucketQuery.Needed<JsonObject>("clause")));
        return _bucketQuery.ContainsKey("aggregations") ? Count(matches) : Page([.. Sorted(matches)]);
    }

    private JsonObject Count(IEnumerable<JsonObject> matches) =>
        _bucketQuery.Needed<JsonArray>("aggregations") is [JsonObject wanted] && wanted.Text("type") == "COUNT"
            ? new JsonObject { ["aggregations"] = new JsonObject { [wanted.NeededText("putAggregationInto")] = matches.Count() } }
            : throw Refusal.Unreadable("Only a count can be aggregated");

    /// <summary>Equal objects stay oldest first, so that pages neither repeat nor skip one.</summary>
    private IEnumerable<JsonObject> Sorted(IEnumerable<JsonObject> matches) =>
        _bucketQuery.Text("orderBy") is not { } key ? matches
        : _bucketQuery.Flag("descending") == true ? matches.OrderByDescending(record => Value.Of(record[key]))
        : matches.OrderBy(record => Value.Of(record[key]));

    private JsonObject Page(List<JsonObject> matches)
    {
        (int size, int offset) = ReadPaginationKey();
        if (json.Whole("bestEffortLimit") is > 0 and long limit)
        {
            size = (int)Math.Min(size, limit);
        }

        var page = new JsonObject { ["results"] = new JsonArray([.. matches.Skip(offset).Take(size)]) };
        if (matches.Count - offset > size)
        {
            page["nextPaginationKey"] = $"{size}/{offset + size}";
        }

        return page;
    }

    private (int Size, int Offset) ReadPaginationKey() =>
        json.Text("paginationKey") is not { } key ? (int.MaxValue, 0)
        : key.Split('/') is [string first, string second] && int.TryParse(first, out int size) && int.TryParse(second, out int offset) && size > 0 && offset >= 0
            ? (size, offset)
            : throw Refusal.Unreadable("A pagination key is a size, a slash and an offset");
}
