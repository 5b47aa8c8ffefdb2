using System.Text.Json.Nodes;
using Game.App;

namespace Game.Cloud;

/// <summary>The server's three functions for the challenge. Those that change something answer with keys of the account.</summary>
internal static class ChallengeServer
{
    private const string Accepted = "1001";
    private const int PlacesInRoom = 1000;

    private static CloudGameUser Me => CloudGameUser.Current;

    /// <param name="day">The server is told of an earlier one only.</param>
    public static void AddResult(int score, int level, DateTime day, Action<bool> end)
    {
        var result = new JsonObject
        {
            ["challengescore"] = CloudStore.RankingValue(level, score),
            ["challengelevel"] = level,
            ["useraccount"] = CloudLoginManager.Instance!.Account,
            ["emptypos"] = PlacesInRoom,
            ["roomid"] = Me.ChallengeRoomId,
            ["gameuserid"] = Me.UserId,
        };
        if (day != GlobalVars.ServerTime.Date)
        {
            result["challengeday"] = day.ToChallengeDay();
        }

        Change("add_challengeData", result, end);
    }

    public static void ChangeRoom(int roomId, Action<bool> end) =>
        Change("change_challengeRoom", new JsonObject { ["gameuserid"] = Me.UserId, ["roomid"] = roomId, ["emptypos"] = PlacesInRoom }, end);

    /// <param name="answered">Gets nothing after a failure.</param>
    public static void QueryList(Action<JsonObject?> answered) =>
        Call("query_challengeList", new JsonObject { ["gameuserid"] = Me.UserId, ["roomid"] = Me.ChallengeRoomId }, answered);

    /// <summary>A member that is an object or an array, sent as such or as its text.</summary>
    public static string JsonOf(JsonNode? member) => member.Or("")!;

    private static void Change(string function, JsonObject parameters, Action<bool> end)
    {
        CloudGameUser asking = Me;
        Call(function, parameters, result =>
        {
            bool accepted = result?["code"].Or("") == Accepted;
            if (accepted && CloudJson.Parse(JsonOf((result!["return"] as JsonObject)?["_customInfo"])) is { } keys)
            {
                asking.LoadFrom(keys);
            }

            end(accepted);
        });
    }

    private static void Call(string function, JsonObject parameters, Action<JsonObject?> answered) =>
        new CloudServerCodeEntry().Execute(function, parameters, (reply, _) => answered(reply["returnedValue"] as JsonObject));
}
