namespace Backend;

/// <summary>A room of the challenge, as the operators set it up. A client that chooses by itself takes the one with the most free places.</summary>
internal sealed record Room(int RoomId, string RoomName, int Area, string Area1, int State, int Places)
{
    public bool IsOpen => State != 0;

    public static Room? Read(JsonNode? entry) =>
        entry is JsonObject keys && Number(keys, nameof(RoomId)) is > 0 and int id && Number(keys, nameof(Places)) is > 0 and int places
            ? new Room(id, keys.Text(nameof(RoomName)) ?? "", Number(keys, nameof(Area)), keys.Text(nameof(Area1)) ?? "", Number(keys, nameof(State)), places)
            : null;

    private static int Number(JsonObject keys, string key) => int.CreateSaturating(keys.Whole(key) ?? 0);
}
