/*
 * Speaks to a backend as a game client would. Join registers a name, logs in and keeps the token
 * and id; Send adds the heads and returns the bare answer; Ask also insists on success and parses
 * the JSON, and Query and Run build on it. The backend is fetched through a function on each use,
 * so a player carries on after it has been stopped and opened again.
 */
using System.Text;

namespace Backend.Tests;

/// <summary>The least that a client needs: heads, a token, and JSON in and out.</summary>
internal sealed class TestPlayer(Func<LocalBackend> backend, HeadNames names)
{
    public string? Token { get; set; }

    public string Id { get; private set; } = "";

    /// <summary>
    /// The value becomes a child of the new object, and a JsonNode can have one parent, so a node
    /// taken out of an answer has to be cloned first.
    /// </summary>
    public static string Eq(string field, JsonNode value) => new JsonObject { ["type"] = "eq", ["field"] = field, ["value"] = value }.ToJsonString();

    public static string And(params string[] clauses) => $$"""{"type":"and","clauses":[{{string.Join(',', clauses)}}]}""";

    public TestPlayer Join(string name)
    {
        var login = new JsonObject { ["loginName"] = name, ["password"] = backend().Settings.Password, ["displayName"] = name.ToUpperInvariant() };
        Ask("POST users", login.ToJsonString());
        JsonNode answer = Ask("POST login", login.ToJsonString());
        Token = (string?)answer["token"];
        Id = (string)(answer["user"]!["_id"] ?? answer["user"]!["userID"])!;
        return this;
    }

    /// <param name="request">The method, a space, and the path below the application.</param>
    public CloudResponse Send(string request, string body = "")
    {
        var heads = new Dictionary<string, string> { [names.AppId] = "game", [names.AppKey] = backend().Settings.AppKey, [HeadNames.ContentType] = "text/plain" };
        // Before Join there is no token, and the head is left out rather than sent empty.
        if (Token is not null)
        {
            heads[names.Token] = Token;
        }

        string[] parts = request.Split(' ', 2);
        return backend().Answer(new CloudRequest(parts[0], $"https://host.invalid/api/apps/game/{parts[1]}", heads, Encoding.UTF8.GetBytes(body)));
    }

    /// <summary>A request that has to succeed.</summary>
    public JsonNode Ask(string request, string body = "")
    {
        CloudResponse answer = Send(request, body);
        Assert.True(answer.Status is >= 200 and < 300, $"{request}: {answer.Status} {Encoding.UTF8.GetString(answer.Body)}");
        // Parsing an empty body would throw, so it becomes an empty object.
        return answer.Body.Length == 0 ? new JsonObject() : JsonNode.Parse(answer.Body)!;
    }

    public JsonNode[] Query(string bucket, string clause = """{"type":"all"}""") =>
        [.. Ask($"POST buckets/{bucket}/query", $$$"""{"bucketQuery":{"clause":{{{clause}}}}}""")["results"]!.AsArray()!];

    public JsonNode Run(string function, JsonObject given) => Ask($"POST server-code/versions/current/{function}", given.ToJsonString())["returnedValue"]!;
}
