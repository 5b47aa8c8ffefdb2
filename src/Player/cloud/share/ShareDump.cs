using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>What a script can read of the player's friends and inbox.</summary>
internal static class ShareDump
{
    private static CloudGameUser? Me => CloudLoginManager.Instance?.CurrentUser;

    public static int? Likes => Me?.PublicData.Sentiment;

    public static JsonArray Friends => [.. (Me?.Friends ?? []).Select(friend => new JsonObject
    {
        ["name"] = friend.DisplayName,
        ["stage"] = friend.AvailabeStage,
        ["stars"] = friend.TotalStars,
    })];

    public static JsonArray Messages => [.. (Me?.Messages ?? []).Select(message => new JsonObject
    {
        ["type"] = message.MsgType.ToString(),
        ["from"] = message.DisplayName,
        ["read"] = message.IsRead,
    })];
}
