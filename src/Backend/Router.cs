using System.Globalization;

namespace Backend;

/// <summary>Every path that the backend knows, and who answers it.</summary>
internal sealed class Router(World world)
{
    private readonly AccountDesk _accounts = new(world);

    public CloudResponse Answer(Call call) => (call.Method, call.Path) switch
    {
        ("POST", ["users"]) => Reply.Created(_accounts.Register(call.Json())),
        ("POST", ["login"]) => Reply.With(_accounts.LogIn(call.Json())),
        ("POST", ["users", "find"]) => Reply.With(_accounts.FindConnected(call.Json())),
        _ => AnswerPlayer(call, _accounts.Identify(call.Token)),
    };

    private static CloudResponse AnswerBucket(Call call, Bucket bucket, string[] path) => (call.Method, path) switch
    {
        ("POST", ["query"]) => Reply.With(new Query(call.Json()).Run(bucket.Find)),
        ("DELETE", [] or ["query"]) => Reply.Done(bucket.Clear),
        ("POST", ["objects"]) => Reply.Created(bucket.Create(call.Json())),
        ("GET", ["objects", string id]) => Reply.With(bucket.Get(id)),
        ("PUT", ["objects", string id]) => Reply.With(bucket.Replace(id, call.Json())),
        ("DELETE", ["objects", string id]) => Reply.Done(() => bucket.Delete(id)),
        ("GET", ["objects", string id, "body"]) => Reply.With(bucket.GetBody(id)),
        ("PUT", ["objects", string id, "body"]) => Reply.Done(() => bucket.SetBody(id, call.Body)),
        ("POST", ["objects", string id, "body", "publish"]) => Reply.With(new JsonObject { ["url"] = bucket.Publish(id) }),
        _ => throw Refusal.NotFound(),
    };

    private CloudResponse AnswerPlayer(Call call, Caller caller) => (call.Method, call.Path) switch
    {
        ("GET", ["users", "me"]) => Reply.With(_accounts.Show(caller, caller.Id)),
        ("GET", ["users", string id]) => Reply.With(_accounts.Show(caller, id)),
        ("GET", ["users", "number", string text]) when long.TryParse(text, CultureInfo.InvariantCulture, out long number) =>
            Reply.With(_accounts.Show(caller, world.Dialect.IdOf(number))),
        ("PUT" or "DELETE", ["users", string id]) when id != "me" && id != caller.Id => throw Refusal.Forbidden(),
        ("PUT", ["users", _]) => Reply.With(_accounts.Update(caller, call.Json())),
        ("DELETE", ["users", _]) => Reply.Done(() => _accounts.Delete(caller)),
        (_, ["users", "me", "buckets", string name, .. string[] rest]) => AnswerBucket(call, new PersonalBucket(name, world, caller), rest),
        (_, ["buckets", string name, .. string[] rest]) => AnswerBucket(call, SharedBuckets.Open(name, world, caller), rest),
        ("POST", ["server-code", "versions", "current", string name]) => Reply.With(new JsonObject { ["returnedValue"] = Run(name, call.Json(), caller) }),
        _ => throw Refusal.NotFound(),
    };

    private JsonObject Run(string function, JsonObject given, Caller caller) => function switch
    {
        "syncfriends" => new Friendships(world, caller).Refresh(given),
        "del_friend" => new Friendships(world, caller).End(given),
        "add_challengeData" => new Challenge(world, caller).AddResult(given),
        "change_challengeRoom" => new Challenge(world, caller).ChangeRoom(given),
        "query_challengeList" => new Challenge(world, caller).List(given),
        "clear_user" => _accounts.Clear(caller, given),
        _ => throw Refusal.NotFound(),
    };
}
