using System.Globalization;

namespace Backend;

/// <summary>A friendship is two records, one in each player's share data. These functions do to them what no client may.</summary>
internal sealed class Friendships(World world, Caller caller)
{
    private const string LastSeen = "Value12", TotalStars = "Value13";

    /// <summary>What a friend record repeats of the friend's account. Its other keys, such as the times of asking, are its owner's.</summary>
    private static readonly (string Record, string Account)[] Repeated =
    [
        ("Value6", "displayName"),
        ("Value7", "AvailabeStage"),
        ("Value8", "Stars"),
        ("Value9", "Scores"),
        ("Value10", "HeadUrl"),
        ("Value11", "FinishedStageCount"),
    ];

    private readonly ShareData _shareData = new(world, caller);

    /// <summary>Gives all of the caller's friends, each once: the client takes the answer for its whole list.</summary>
    public JsonObject Refresh(JsonObject given)
    {
        HashSet<string?> wanted = [.. given.Needed<JsonArray>("ids").Select(id => id.AsText())];
        JsonObject[] friends = [.. _shareData.FriendsOf(caller.Id).DistinctBy(FriendIn)];
        foreach (JsonObject record in friends)
        {
            if (wanted.Contains(FriendIn(record)) && world.AccountOf(FriendIn(record)) is { } friend)
            {
                Repeat(friend.Data, record);
                _shareData.Replace(record.Id(), record);
            }
        }

        return new JsonObject { ["friends"] = new JsonArray(friends) };
    }

    public JsonObject End(JsonObject given)
    {
        End(given.NeededText("id"));
        return [];
    }

    public void EndAll()
    {
        foreach (string friend in _shareData.FriendsOf(caller.Id).Select(FriendIn).OfType<string>())
        {
            End(friend);
        }
    }

    private static string? FriendIn(JsonObject record) => record.Text(ShareData.FriendKey);

    private static void Repeat(JsonObject account, JsonObject record)
    {
        foreach ((string to, string from) in Repeated)
        {
            if (account[from] is { } value)
            {
                record[to] = value.DeepClone();
            }
        }

        // Friends are ranked by the stars of the map. The account's own total also counts those of riddles.
        record[TotalStars] = (account.Text("Stars") ?? "").Split(',').Sum(stars => byte.TryParse(stars, CultureInfo.InvariantCulture, out byte count) ? count : 0);
        if (DateTime.TryParse(account.Text("LoginTime"), CultureInfo.InvariantCulture, out DateTime seen))
        {
            record[LastSeen] = seen.ToString("s", CultureInfo.InvariantCulture);
        }
    }

    private void End(string friend)
    {
        Forget(caller.Id, friend);
        Forget(friend, caller.Id);
    }

    private void Forget(string owner, string friend)
    {
        foreach (JsonObject record in _shareData.FriendsOf(owner).Where(record => FriendIn(record) == friend))
        {
            world.Objects.Delete(ShareData.Name, record.Id());
        }
    }
}
