namespace Game.Cloud;

/// <summary>Finds the rooms and joins one.</summary>
internal static class ChallengeRooms
{
    private const int PlacesLeftFree = 10;

    public static void Query(Action<List<CloudRoom>> onSuccess, Action? onError) =>
        new CloudBucket("GameChallengeRooms").Query<CloudRoom>(null, (rooms, _, state) =>
        {
            if (state.ResponseSuccess)
            {
                onSuccess(rooms);
            }
            else
            {
                onError?.Invoke();
            }
        });

    public static void Join(int roomId, Action? onSuccess, Action? onError) =>
        ChallengeServer.ChangeRoom(roomId, accepted => (accepted ? onSuccess : onError)?.Invoke());

    public static void JoinEmptiest(List<CloudRoom> rooms, Action? onSuccess, Action? onError)
    {
        if (rooms.Where(room => room is { State: not 0, EmptyPosition: > PlacesLeftFree }).MaxBy(room => room.EmptyPosition) is { } emptiest)
        {
            Join(emptiest.RoomId, onSuccess, onError);
        }
        else
        {
            onError?.Invoke();
        }
    }
}
