using System.Net;

namespace Backend;

/// <summary>A request taken apart. There is none without the application's key.</summary>
internal sealed class Call
{
    private const int LargestBody = 4 << 20;

    private readonly CloudRequest _request;

    public Call(CloudRequest request, string appKey)
    {
        _request = request;
        Dialect = Dialect.All.FirstOrDefault(dialect => Head(dialect.Heads.AppKey) is { } key && Secrets.AreEqual(key, appKey))
            ?? throw new Refusal(HttpStatusCode.Forbidden, "The application's key is wrong");
        if (request.Body.Length > LargestBody)
        {
            throw Refusal.TooLarge();
        }

        Path = request.Address.Split("/api/apps/", 2) is [_, string below]
            ? [.. below.TrimEnd('/').Split('/').Skip(1).Select(Uri.UnescapeDataString)]
            : throw Refusal.NotFound();
    }

    public Dialect Dialect { get; }

    public string Method => _request.Method;

    /// <summary>What follows the application's id.</summary>
    public string[] Path { get; }

    public string? Token => Head(Dialect.Heads.Token);

    public Body Body => new(Head(HeadNames.ContentType) ?? Body.AnyType, _request.Body);

    public JsonObject Json() => JsonText.ParseSent(_request.Body) ?? throw Refusal.Unreadable("The body is no JSON object");

    private string? Head(string name) =>
        _request.Heads.FirstOrDefault(head => head.Key.Equals(name, StringComparison.OrdinalIgnoreCase)).Value;
}
