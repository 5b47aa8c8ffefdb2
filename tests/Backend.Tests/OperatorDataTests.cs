/*
 * Checks the data that an operator can lay in the backend's folder, and what is served when
 * nothing lies there. The cases put files in place, stop the backend so that the next request
 * reads them anew, and query the buckets as the game would. Larger content comes as the body of a
 * record, which BodyOf unpacks. A broken file or entry must cost only itself, never its
 * neighbours.
 */
using System.IO.Compression;
using System.Text;

namespace Backend.Tests;

public sealed class OperatorDataTests : IDisposable
{
    private readonly TestCloud _cloud = new();
    private readonly TestPlayer _ann;

    public OperatorDataTests() => _ann = _cloud.Join("ann");

    public void Dispose() => _cloud.Dispose();

    [Fact]
    public void TheGamesOwnFilesAreServedWhole()
    {
        JsonNode info = Assert.Single(_ann.Query("GameInfoBucket"));
        JsonNode body = BodyOf("GameInfoBucket", info);
        JsonNode[] rooms = _ann.Query("GameChallengeRooms");

        Assert.Matches(@"^(\w+,\w+\|)+\w+,\w+$", (string)info["ServerExtend"]!);
        Assert.Contains("FriendCount,20", ((string)info["ServerExtend"]!).Split('|'));
        Assert.Single(JsonNode.Parse((string)info["NewGameVersion"]!)!.AsArray());
        Assert.Equal(["WELCOME", "HEARTS", "PETS"], body["RewardCodes"]!.AsArray().Select(code => (string?)code!["RewardCode"]));
        Assert.Single(body["Notices"]!.AsArray());
        Assert.Empty(body["RollBacks"]!.AsArray());
        Assert.Empty(_ann.Query("NewGameVersionConfigs"));
        // Twelve rooms, four in each of three areas.
        Assert.Equal([4, 4, 4], rooms.CountBy(room => (int)room["Area"]!).Select(area => area.Value));
        Assert.Single(rooms, room => (int)room["State"]! == 0);
        Assert.Single(rooms, room => (string?)room["Area1"] == "activity");
        Assert.Equal(200, Enumerable.Range(1, 200).Select(number => (string?)_ann.Ask($"GET users/number/{number}")["displayName"]).Distinct().Count());
    }

    [Fact]
    public void AFileInTheFolderHoldsFromTheNextStartAndABrokenOneCostsOnlyItself()
    {
        // The comment line is dropped and the other lines are joined with '|', the separator used
        // within a line.
        _cloud.Put("ServerExtend.txt", "// why\r\nOpenGift,0\r\nA,1|B,2\r\n");
        // A trailing comma is tolerated, and an entry that is no object is passed on as it stands.
        _cloud.Put("Notices.json", """[{"Name":"Own"}, 7,]""");
        _cloud.Put("Versions.json", "[{");
        // Only the first entry survives: the second repeats its RoomId, the third has none and the
        // last is null.
        _cloud.Put("Rooms.json", """[{"RoomId":5,"Places":20,"State":1}, {"RoomId":5,"Places":9}, {"Places":9}, null]""");
        _cloud.Stop();

        JsonNode info = _ann.Query("GameInfoBucket")[0];
        JsonNode body = BodyOf("GameInfoBucket", info);
        Assert.Equal(("OpenGift,0|A,1|B,2", "[]"), ((string?)info["ServerExtend"], (string?)info["NewGameVersion"]));
        Assert.Equal("""[{"Name":"Own"},7]""", body["Notices"]!.ToJsonString());
        // There is no file for the reward codes, so the three built-in ones remain.
        Assert.Equal(3, body["RewardCodes"]!.AsArray().Count);
        Assert.Equal(0, (int)Assert.Single(_ann.Query("GameChallengeRooms"))["EmptyPosition"]!);
        // The one room has no empty place left, so moving into it is refused with code 1002.
        Assert.Equal("1002", (string?)_ann.Run("change_challengeRoom", new() { ["gameuserid"] = _ann.Id, ["roomid"] = 5 })["code"]);
    }

    [Fact]
    public void APackageIsAFolderOfTables()
    {
        // This package cannot be parsed and is left out, while the one beside it is still served.
        _cloud.Put("Packages/broken/Package.json", "?");
        _cloud.Put("Packages/sale/Package.json", """{"ConfigVersion":7,"ChannelName":""}""");
        _cloud.Put("Packages/sale/Items.txt", "cheap\tthings");
        _cloud.Stop();

        JsonNode package = Assert.Single(_ann.Query("NewGameVersionConfigs"));
        Assert.Equal(7, (int)package["ConfigVersion"]!);
        JsonNode table = Assert.Single(BodyOf("NewGameVersionConfigs", package)["ConfigFiles"]!.AsArray())!;
        // A table is named after its file without the extension, and its text arrives unchanged,
        // tab included.
        Assert.Equal(("Items", "cheap\tthings"), ((string?)table["FileName"], (string?)table["Content"]));
    }

    [Fact]
    public void TheOffersVersionRisesWithEachChangeOnly()
    {
        // Each text is compared only with the one served before it: going back to "[1]" counts as
        // a change and gives 3. The text need not be valid JSON.
        Assert.Equal([("[1]", 1), ("[1]", 1), ("[2", 2), ("[1]", 3)], new[] { "[1]", "[1]", "[2", "[1]" }.Select(Serve).ToArray());

        (string, int) Serve(string text)
        {
            _cloud.Put("NewGiftBag.json", text);
            // The file is read at the start, so without this stop the old offers would still be
            // served.
            _cloud.Stop();
            JsonNode offers = Assert.Single(_ann.Query("NewGiftBags"));
            return ((string)offers["Content"]!, (int)offers["Version"]!);
        }
    }

    private JsonNode BodyOf(string bucket, JsonNode record)
    {
        // The body is Base64 text around gzip data, which holds the JSON.
        string text = Encoding.ASCII.GetString(_ann.Send($"GET buckets/{bucket}/objects/{record["_id"]}/body").Body);
        using var zip = new GZipStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
        return JsonNode.Parse(zip)!;
    }
}
