/*
 * Combines stored results of real players with computed ones of made-up rivals into rankings and
 * room descriptions. Enter and Move write through the base class's Add and WriteOver, past the
 * rights that bar clients from creating or changing results. Both look up the caller's result by
 * day alone, which keeps it to one a day, whatever the room. Rivals are worked out on request by
 * RoomRivals and turned into records of the same shape, so that both sorts rank by one score.
 */
namespace Backend;

/// <summary>Each player's best run of each day, by room. Players read it; only <see cref="Challenge"/> writes.</summary>
internal sealed class ChallengeResults(World world, Caller caller) : ReadOnlyBucket(Name, world, caller)
{
    public const string Name = "GameChallenge";

    private const string RoomKey = "RoomId", DayKey = "ChallengeDay", ScoreKey = "ChallengeScore", LevelKey = "ChallengeLevel";

    private readonly RoomRivals _rivals = new(world);

    /// <summary>Best first. A real player stands before a made-up one with the same score, as the client's count of better results has it.</summary>
    public List<JsonObject> Ranked(long roomId, DateOnly day) =>
        [.. Best(Stored(day).Where(result => result.Whole(RoomKey) == roomId), Rivals(roomId, day))];

    /// <summary>Gives the caller's best of that day, this run included.</summary>
    public (long Stages, long Score) Enter(int roomId, DateOnly day, int stages, int score)
    {
        JsonObject account = Caller.Account.Data;
        JsonObject? old = Own(day);
        // A better earlier run is kept, but under the room and name given now. Say 3 stages and
        // 500 points are stored as 30,000,500, and the new run has 2 stages and 900 points,
        // 20,000,900. The old number is larger, so stages become 3 and score 30,000,500 -
        // 30,000,000 = 500.
        if (old?.Whole(ScoreKey) is { } best && best > Ranking.Of(stages, score))
        {
            stages = (int)old.NeededWhole(LevelKey);
            score = (int)best - Ranking.Of(stages, 0);
        }

        JsonObject result = Describe(roomId, day, stages, score, Caller.Id, account.Text("displayName") ?? "", account.Text("HeadUrl") ?? "");
        if (old is null)
        {
            Add(result, Caller.Id);
        }
        else
        {
            // Keeps the id, owner and creation time of the old record.
            WriteOver(old, result);
        }

        return (stages, score);
    }

    public bool HasOwn(DateOnly day) => Own(day) is not null;

    /// <summary>
    /// Does nothing for a caller without a result that day.
    /// </summary>
    public void Move(DateOnly day, int roomId)
    {
        if (Own(day) is { } result)
        {
            result[RoomKey] = roomId;
            WriteOver(result, result);
        }
    }

    public int FreePlaces(Room room) => FreePlaces(room, Stored(World.Now.Today).Count(result => result.Whole(RoomKey) == room.RoomId));

    /// <summary>The rooms as they stand today.</summary>
    public IEnumerable<JsonObject> DescribeRooms()
    {
        DateOnly today = World.Now.Today;
        // A lookup gives an empty group for a room without real players, so the loop needs no
        // check for that.
        ILookup<long?, JsonObject> real = Stored(today).ToLookup(result => result.Whole(RoomKey));
        foreach (Room room in World.Operators.Rooms)
        {
            List<RoomRivals.Result> rivals = _rivals.In(room, today);
            // Three rivals are enough for a top three only as long as RoomRivals lists the best
            // first.
            IEnumerable<JsonObject> top = Best(real[room.RoomId], rivals.Take(3).Select(rival => Describe(room, today, rival))).Take(3);
            int free = FreePlaces(room, real[room.RoomId].Count());
            yield return new JsonObject
            {
                [RoomKey] = room.RoomId,
                ["RoomName"] = room.RoomName,
                ["Area"] = room.Area,
                ["Area1"] = room.Area1,
                ["State"] = room.State,
                ["EmptyPosition"] = free,
                ["UserCount"] = room.Places - free,
                ["ChallengeUserCount"] = real[room.RoomId].Count() + rivals.Count,
                [DayKey] = Challenge.DayText(today),
                ["Top3User"] = new JsonArray([.. top]).ToJsonString(),
            };
        }
    }

    /// <summary>A query that names no day finds the made-up results of today.</summary>
    protected override IEnumerable<JsonObject> Computed(Clause clause)
    {
        // The clause's day and room only narrow the work; Bucket.Find still checks each record
        // against the whole clause.
        DateOnly day = clause.Fixes(DayKey).Date is { } date ? DateOnly.FromDateTime(date) : World.Now.Today;
        Value wanted = clause.Fixes(RoomKey);
        return World.Operators.Rooms
            .Where(room => wanted.Kind == Value.Kinds.Absent || wanted.Number == room.RoomId)
            .SelectMany(room => Rivals(room.RoomId, day));
    }

    /// <summary>
    /// The sort is stable, so real results must come first in the concatenation to win ties.
    /// </summary>
    private static IEnumerable<JsonObject> Best(IEnumerable<JsonObject> real, IEnumerable<JsonObject> madeUp) =>
        real.Concat(madeUp).OrderByDescending(result => result.Whole(ScoreKey));

    /// <summary>
    /// Results are saved and looked up by this exact text. Another format would no longer find
    /// those already stored.
    /// </summary>
    private static string DateOf(DateOnly day) => $"{day:yyyy-MM-dd}T00:00:00Z";

    private static JsonObject Describe(int roomId, DateOnly day, int stages, int score, string userId, string name, string head) => new()
    {
        [RoomKey] = roomId,
        [DayKey] = DateOf(day),
        [ScoreKey] = Ranking.Of(stages, score),
        [LevelKey] = stages,
        ["ChallengeName"] = name,
        ["HeadUrl"] = head,
        ["UserId"] = userId,
    };

    /// <summary>
    /// The id is built from day, room and player number, such as 20240105-7-12, so the same rival's
    /// result has the same id at each request.
    /// </summary>
    private JsonObject Describe(Room room, DateOnly day, RoomRivals.Result rival) =>
        Describe(room.RoomId, day, rival.Stages, rival.Score, rival.Player.Id, rival.Player.Name, rival.Player.Head)
            .Stamp($"{day:yyyyMMdd}-{room.RoomId}-{rival.Player.Number}", rival.Player.Id, World.Now);

    /// <summary>
    /// An unknown room has no rivals, so its ranking holds stored results only.
    /// </summary>
    private IEnumerable<JsonObject> Rivals(long roomId, DateOnly day) =>
        World.Operators.FindRoom(roomId) is { } room ? _rivals.In(room, day).Select(rival => Describe(room, day, rival)) : [];

    /// <summary>
    /// Never below zero: with 10 places, 8 real players and 5 rivals by night, 10 - 8 - 5 = -3
    /// becomes 0, and DescribeRooms then shows 10 users, not 13.
    /// </summary>
    private int FreePlaces(Room room, int realPlayers) => Math.Max(0, room.Places - realPlayers - _rivals.CountByNight(room, World.Now.Today));

    private List<JsonObject> Stored(DateOnly day) => World.Objects.With(Name, DayKey, DateOf(day));

    private JsonObject? Own(DateOnly day) => World.Objects.OwnedBy(Name, Caller.Id).Find(result => result.Text(DayKey) == DateOf(day));
}
