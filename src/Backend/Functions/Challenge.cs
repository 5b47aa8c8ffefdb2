using System.Globalization;

namespace Backend;

/// <summary>The three functions of the daily challenge, and the keys that they keep in the caller's account.</summary>
internal sealed class Challenge(World world, Caller caller)
{
    private const string Score = "ChallengeScore", Level = "ChallengeLevel", Day = "ChallengeDay", Count = "ChallengeCount", RoomId = "ChallengeRoomId";
    private const string DayForm = "yyyy_MM_dd";
    private const int MostStages = 5;

    /// <summary>The lobby's rows: for a rank below them the second half shows the five before the player, the player, and four more.</summary>
    private const int Rows = 20, RowsBeforeOwn = 5;

    private readonly ChallengeResults _results = new(world, caller);

    public static string DayText(DateOnly day) => day.ToString(DayForm, CultureInfo.InvariantCulture);

    /// <summary>
    /// A record that left the client before the answer to its last result came would wipe that result, and with it the reward.
    /// A room is only changed by a function, which takes the result along, and left with a claim.
    /// </summary>
    public static void DropOutdatedResult(JsonObject sent, Account account)
    {
        if (IsClaim())
        {
            return;
        }

        sent.Remove(RoomId);
        if ((sent.Whole(Count) ?? 0) < account.Data.Whole(Count))
        {
            foreach (string key in (string[])[Score, Level, Day, Count])
            {
                sent.Remove(key);
            }
        }

        // Only a claim says that there is no result on a day after the stored one's. It must hold, or it could be made again.
        // After a claim under a clock that was ahead, a record from before the new result says so too.
        bool IsClaim() =>
            sent.Whole(Level) < 0 && string.CompareOrdinal(sent.Text(Day), account.Data.Text(Day)) > 0 && !(sent.Whole(Count) < account.Data.Whole(Count));
    }

    public JsonObject AddResult(JsonObject given)
    {
        Room? room = RoomOf(given);
        long stages = given.NeededWhole("challengelevel");
        long score = given.NeededWhole("challengescore") - stages * Ranking.Step;
        if (room is null || stages is < 0 or > MostStages || score is < 0 or > Ranking.Step || PlayedOn(given) is not { } day)
        {
            return Refused();
        }

        if (IsClaimed(day) || IsOutdated(day))
        {
            return Accepted([]);
        }

        (stages, score) = _results.Enter(room.RoomId, day, (int)stages, (int)score);
        return Accepted(new JsonObject
        {
            [Score] = score,
            [Level] = stages,
            [Day] = DayText(day),
            [Count] = (caller.Account.Data.Whole(Count) ?? 0) + 1,
            [RoomId] = room.RoomId,
        });
    }

    public JsonObject ChangeRoom(JsonObject given)
    {
        if (RoomOf(given) is not { IsOpen: true } room || _results.FreePlaces(room) == 0)
        {
            return Refused();
        }

        _results.Move(RankedDay(), room.RoomId);
        return Accepted(new JsonObject { [RoomId] = room.RoomId });
    }

    public JsonObject List(JsonObject given)
    {
        List<JsonObject> ranked = RoomOf(given) is { } room ? _results.Ranked(room.RoomId, RankedDay()) : [];
        int rank = ranked.FindIndex(caller.Owns) + 1;
        IEnumerable<JsonObject> shown = rank <= Rows
            ? ranked.Take(Rows)
            : ranked.Take(Rows / 2).Concat(ranked.Skip(rank - 1 - RowsBeforeOwn).Take(Rows / 2));
        return new JsonObject
        {
            ["rank"] = rank,
            ["usercount"] = ranked.Count,
            ["list1"] = new JsonArray([.. shown]),
            ["list2"] = new JsonArray([.. _results.DescribeRooms()]),
        };
    }

    private static DateOnly? Read(string? day) =>
        DateOnly.TryParseExact(day, DayForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateOnly read) ? read : null;

    private static JsonObject Refused() => new() { ["code"] = "1002" };

    private JsonObject Accepted(JsonObject written)
    {
        caller.Account.Data.Take(written);
        world.Accounts.Save(caller.Account);
        return new JsonObject { ["code"] = "1001", ["return"] = new JsonObject { ["_customInfo"] = written } };
    }

    private Room? RoomOf(JsonObject given)
    {
        caller.MustBe(given.NeededText("gameuserid"));
        return world.Operators.FindRoom(given.NeededWhole("roomid"));
    }

    /// <summary>Today, unless the result comes late and names its day.</summary>
    private DateOnly? PlayedOn(JsonObject given) =>
        given.Text("challengeday") is not { } named ? world.Now.Today
        : Read(named) is { } day && day <= world.Now.Today ? day
        : null;

    /// <summary>Any run would bring back that day's best result, and the reward with it.</summary>
    private bool IsClaimed(DateOnly day) => UnclaimedDay() != day && _results.HasOwn(day);

    /// <summary>A late result must not take the place of what has come since.</summary>
    private bool IsOutdated(DateOnly day) => day < world.Now.Today && Read(caller.Account.Data.Text(Day)) > day;

    private DateOnly RankedDay() => UnclaimedDay() ?? world.Now.Today;

    /// <summary>Of a result whose reward is still to be claimed.</summary>
    private DateOnly? UnclaimedDay()
    {
        JsonObject account = caller.Account.Data;
        return account.Whole(Count) > 0 && account.Whole(Level) >= 0 ? Read(account.Text(Day)) : null;
    }
}
