/*
 * Measures whether a query for one owner's records slows down as the store grows. Each instance
 * fills a backend of its own in a temporary folder, through the same Post that later carries the
 * timed queries. Print builds a small and a large store, queries them in turn and divides the
 * medians. A ratio near 1 means that size hardly matters; time in proportion to the records would
 * give 100.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json.Nodes;
using Backend;
using Foundation;

namespace Tools.Bench;

/// <summary>cloud_query_ratio: one owner's query among 100,000 share records, against the same among 1,000.</summary>
internal sealed class CloudFigure : IDisposable
{
    private const string Bucket = "buckets/GameUserShareData";
    private const int OwnRecords = 20, Others = 50, Queries = 2000;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("cloud");
    private readonly LocalBackend _backend;
    private readonly (string Id, string Token) _owner;

    private CloudFigure(int records)
    {
        _backend = new LocalBackend(_folder.FullName, new OperatorFolders("content/Cloud", "content/Config"), new ScriptedClock(), StarScores.None);
        _owner = Join("owner");
        string[] others = [.. Enumerable.Range(0, Others).Select(other => Join($"other {other}").Token)];
        // The step is 1,000 / 20 = 50 for the small store and 5,000 for the large one, so both
        // give the owner exactly 20 records. The count has to be a multiple of OwnRecords: 1,010
        // would give 21, and TimeQuery would throw.
        for (int i = 0; i < records; i++)
        {
            // The owner's records lie all over the file.
            Post($"{Bucket}/objects", $$"""{"DataType":1,"Value1":2,"Value3":"Sender {{i}}"}""", i % (records / OwnRecords) == 0 ? _owner.Token : others[i % Others]);
        }
    }

    public static void Print()
    {
        using CloudFigure few = new(1_000), many = new(100_000);

        // In turns, so that a busy moment slows both.
        (double Few, double Many)[] times = [.. Enumerable.Range(0, Queries).Select(_ => (few.TimeQuery(), many.TimeQuery()))];
        Figure.Print("cloud_query_ratio", Figure.Median([.. times.Select(time => time.Many)]) / Figure.Median([.. times.Select(time => time.Few)]));
    }

    public void Dispose()
    {
        // The backend works in this folder, so it is closed before the folder goes.
        _backend.Dispose();
        _folder.Delete(recursive: true);
    }

    private double TimeQuery()
    {
        // Four dollar signs let the three closing braces of the JSON stand as text; only four in a
        // row mark a value.
        string query = $$$$"""{"bucketQuery":{"clause":{"type":"eq","field":"_owner","value":"{{{{_owner.Id}}}}"}}}""";
        long start = Stopwatch.GetTimestamp();
        byte[] answer = Post($"{Bucket}/query", query, _owner.Token);
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // Parsed after the clock has stopped, so the check on the count isn't part of the time.
        return JsonNode.Parse(answer)!["results"]!.AsArray().Count == OwnRecords ? time : throw new InvalidOperationException("The query missed records");
    }

    private (string Id, string Token) Join(string name)
    {
        // The same body serves to register the user and to log in, in that order.
        string login = $$"""{"loginName":"{{name}}","password":"{{_backend.Settings.Password}}"}""";
        Post("users", login);
        JsonNode answer = JsonNode.Parse(Post("login", login))!;
        return ((string)answer["user"]!["_id"]!, (string)answer["token"]!);
    }

    private byte[] Post(string path, string body, string token = "")
    {
        var heads = new Dictionary<string, string> { [HeadNames.Norvanta.AppKey] = _backend.Settings.AppKey, [HeadNames.Norvanta.Token] = token };
        CloudResponse answer = _backend.Answer(new CloudRequest("POST", $"/api/apps/bench/{path}", heads, Encoding.UTF8.GetBytes(body)));
        return answer.Status < 300 ? answer.Body : throw new InvalidOperationException($"{path}: {answer}");
    }
}
