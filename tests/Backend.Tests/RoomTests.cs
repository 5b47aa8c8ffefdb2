/*
 * Checks the challenge rooms: rivals who come and improve during a day, the ranking list around
 * the player, and the day on which a result counts. The cases set the cloud's clock and then query
 * results or run the server's functions as ann, through the helpers at the end. A ranking number
 * holds the wins in units of 10000000 and the points below that. A result stays with ann's account
 * until she claims it by writing a new ChallengeDay with ChallengeLevel -1.
 */
using static Backend.Tests.TestPlayer;

namespace Backend.Tests;

/// <summary>The rooms of the challenge as the days pass.</summary>
public sealed class RoomTests : IDisposable
{
    private static readonly DateTime Midnight = new(2026, 5, 1);

    private readonly TestCloud _cloud = new();
    private readonly TestPlayer _ann;

    public RoomTests() => _ann = _cloud.Join("ann");

    public void Dispose() => _cloud.Dispose();

    [Fact]
    public void RivalsComeAndImproveThroughTheDayAndThenStay()
    {
        List<Dictionary<string, int>> hours = [.. new[] { 0, 3, 9, 15, 21, 24 }.Select(hour => ResultsAt(Midnight.AddHours(hour)))];

        // A day's rivals must not show before it begins, not even one second early.
        Assert.Empty(ResultsAt(Midnight.AddSeconds(-1)));
        Assert.InRange(hours[0].Count, 3, 6);
        Assert.All(hours.Zip(hours.Skip(1)), step =>
        {
            Assert.True(step.Second.Count > step.First.Count);
            Assert.All(step.First, result => Assert.True(step.Second[result.Key] >= result.Value));
        });
        // Index 2 is nine o'clock: at least one rival who was there by then must still improve
        // before midnight.
        Assert.Contains(hours[2], result => hours[^1][result.Key] > result.Value);
        _cloud.Stop();
        // A restart and nine more days must leave the results as they stood at the end of their
        // day.
        Assert.Equal(hours[^1], ResultsAt(Midnight.AddDays(9)));

        Dictionary<string, int> ResultsAt(DateTime now)
        {
            _cloud.Now = now;
            return Results(Midnight).ToDictionary(result => (string)result["UserId"]!, result => (int)result["ChallengeScore"]!);
        }
    }

    [Fact]
    public void FiveWinsAlwaysEndInTheFirstTenAndFirstOnSomeDaysOnly()
    {
        _cloud.Now = Midnight.AddDays(60);
        int[][] days = [.. Enumerable.Range(0, 60).Select(day => Results(Midnight.AddDays(day)).Select(result => (int)result["ChallengeScore"]!).ToArray())];

        Assert.All(days, scores => Assert.InRange(scores.Length, 30, 150));
        // Five wins are 50000000 or more. With at most nine rivals up there, a player with five
        // wins is tenth at worst.
        Assert.All(days, scores => Assert.InRange(scores.Count(score => score >= 50_000_000), 0, 9));
        // Counts the days on which five wins with two-star points each beat all rivals; that has
        // to be so on 6 to 30 of the 60.
        Assert.InRange(days.Count(scores => scores.Max() < 50_000_000 + 5 * TestCloud.Stars[1]), 6, 30);

        // One win is what a plain run comes to.
        Assert.InRange(days.Average(scores => scores.Count(score => score > 10_000_000 + 2 * TestCloud.Stars[1]) / (double)scores.Length), 0.4, 0.7);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    [InlineData(21)]
    [InlineData(int.MaxValue)]
    public void TheListHoldsTheRanksThatTheLobbyNumbers(int wantedRank)
    {
        _cloud.Now = Midnight.AddMinutes(-1);
        int[] rivals = [.. Results(_cloud.Now).Select(result => (int)result["ChallengeScore"]!).OrderDescending()];
        // The largest wanted rank stands for the last place, behind all rivals, which the score of
        // 1 then gives.
        int rank = Math.Min(wantedRank, rivals.Length + 1);
        // Ann takes the very score of the rival at the wanted rank, and has to be listed ahead of
        // him.
        int own = rank <= rivals.Length ? rivals[rank - 1] : 1;
        Play(own);

        JsonNode list = List(room: 1);
        int[] all = [.. rivals.Append(own).OrderDescending()];
        Assert.Equal((rank, all.Length), ((int)list["rank"]!, (int)list["usercount"]!));
        // Up to rank 20 the list is simply the first twenty. Beyond that it is the first ten and
        // then up to ten from five ranks above ann: at rank 21, Skip(15) gives ranks 16 to 25.
        // Five entries of that part precede her, so she stands at index 10+5 = 15.
        Assert.Equal(
            rank <= 20 ? all[..20] : [.. all[..10], .. all.Skip(rank - 6).Take(10)],
            list["list1"]!.AsArray().Select(result => (int)result!["ChallengeScore"]!));
        Assert.Equal(_ann.Id, (string?)list["list1"]![rank <= 20 ? rank - 1 : 15]!["UserId"]);
        // Top3User is a string that itself holds JSON, so it has to be parsed once more.
        JsonNode top = JsonNode.Parse((string)list["list2"]![0]!["Top3User"]!)!;
        Assert.Equal(all[..3], top.AsArray().Select(result => (int)result!["ChallengeScore"]!));
    }

    [Fact]
    public void AnUnclaimedResultIsRankedOnItsLocalDayAndMovesWithItsPlayer()
    {
        // In UTC it is still the day before.
        _cloud.Now = Midnight.AddMinutes(30);
        Assert.Equal("2026_05_01", (string?)Play(59_000_000)["ChallengeDay"]);
        _cloud.Now = Midnight.AddDays(2);
        int rivals = Results(Midnight, room: 2).Length;

        _ann.Run("change_challengeRoom", new() { ["gameuserid"] = _ann.Id, ["roomid"] = 2 });
        // Though two days have passed, the unclaimed result still decides which day is listed.
        // After the move room 1 no longer ranks ann, and room 2 has her first, with one more user
        // than it has rivals.
        Assert.Equal((0, 1, rivals + 1), ((int)List(1)["rank"]!, (int)List(2)["rank"]!, (int)List(2)["usercount"]!));

        _ann.Ask("PUT users/me", """{"ChallengeCount":1,"ChallengeLevel":-1,"ChallengeDay":"2026_05_03"}""");
        // Once the day is claimed, the list turns to the current day, where ann has no result yet
        // and only rivals are counted.
        Assert.Equal((0, Results(_cloud.Now, room: 2).Length), ((int)List(2)["rank"]!, (int)List(2)["usercount"]!));
    }

    [Fact]
    public void AClaimedDayTakesNoFurtherResult()
    {
        _cloud.Now = Midnight;
        Play(59_000_000);
        _cloud.Now = Midnight.AddDays(1);
        _ann.Ask("PUT users/me", """{"ChallengeCount":1,"ChallengeLevel":-1,"ChallengeDay":"2026_05_02"}""");

        _cloud.Now = Midnight;
        // The clock is back on a day before the claimed one, so the account gets nothing from this
        // result.
        Assert.Empty(Play(100).AsObject());
        _cloud.Now = Midnight.AddDays(1);
        Assert.Equal(100, (int)Play(100)["ChallengeScore"]!);
    }

    [Fact]
    public void NewcomersAlwaysMeetInTheSameRoom()
    {
        for (int day = 0; day < 20; day++)
        {
            _cloud.Now = Midnight.AddDays(day);
            // EmptyPosition differs between rooms and days, but room 1 must have the most on each
            // of the twenty days.
            Assert.Equal(1, (int)_ann.Query("GameChallengeRooms").MaxBy(room => (int)room["EmptyPosition"]!)!["RoomId"]!);
        }
    }

    /// <summary>Midnight is the first of May. The account learns its result's day, or nothing.</summary>
    [Theory]
    [InlineData("2026_05_02", "2026_05_02")]
    [InlineData("2026_05_01", null)]
    [InlineData("2026_05_05", "refused")]
    [InlineData("yesterday", "refused")]
    public void ALateResultCountsForItsDayButNotBehindWhatHasComeSince(string day, string? counted)
    {
        _cloud.Now = Midnight.AddDays(3);
        _ann.Ask("PUT users/me", """{"ChallengeCount":1,"ChallengeLevel":-1,"ChallengeDay":"2026_05_02"}""");
        JsonNode answer = _ann.Run("add_challengeData", Result(10_000_700, day));
        // Three outcomes are told apart: code 1002 is a refusal, a day means that the result was
        // taken, and null means that it was accepted without effect on the account.
        Assert.Equal(counted, (string?)answer["code"] == "1002" ? "refused" : (string?)answer["return"]!["_customInfo"]!["ChallengeDay"]);
        // Only the result for 2 May, the day the account already stands at, may appear on that
        // day's board.
        Assert.Equal(counted == day ? 1 : 0, Results(Midnight.AddDays(1)).Count(result => (string?)result["UserId"] == _ann.Id));
    }

    private JsonNode[] Results(DateTime day, int room = 1) => _ann.Query("GameChallenge", And(Eq("RoomId", room), Eq("ChallengeDay", $"{day:yyyy-MM-dd}T00:00:00Z")));

    private JsonNode List(int room) => _ann.Run("query_challengeList", new() { ["gameuserid"] = _ann.Id, ["roomid"] = room });

    private JsonNode Play(int ranking) => _ann.Run("add_challengeData", Result(ranking))["return"]!["_customInfo"]!;

    /// <summary>
    /// The level is the number of wins, by integer division: 59000000 gives 5 and 100 gives 0.
    /// Without a day the backend goes by its own clock.
    /// </summary>
    private JsonObject Result(int ranking, string? day = null) =>
        new() { ["challengescore"] = ranking, ["challengelevel"] = ranking / 10_000_000, ["roomid"] = 1, ["gameuserid"] = _ann.Id, ["challengeday"] = day };
}
