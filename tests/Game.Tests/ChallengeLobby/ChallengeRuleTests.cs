/*
 * Calls four static rules of the challenge with plain values and no running game: the stages drawn
 * for a day, the wait between videos, the share of players beaten and the rooms offered.
 */
using Game.Cloud;
using Game.Modes;

namespace Game.Tests.ChallengeLobby;

public sealed class ChallengeRuleTests
{
    [Fact]
    public void EachStageOfADayComesFromItsOwnPoolAndNoneTwice()
    {
        int[][] pools = [[1, 2, 3], [1, 2, 3], [1, 2, 3], [7, 8], [9]];
        List<int>[] days = [.. Enumerable.Range(0, 30).Select(day => DayStages.Draw(new DateTime(2026, 5, 1).AddDays(day), pools))];

        // The first three pools hold the same three stages, so in whatever order they are drawn,
        // sorting gives 1, 2, 3. The fourth gives 7 or 8, the last only 9.
        Assert.All(days, stages => Assert.Equal([1, 2, 3, stages[3], 9], stages.Order()));
        Assert.True(days.DistinctBy(stages => string.Join(',', stages)).Count() > 3);
        // Year and day add up to 2035 both times, and the hour makes no difference.
        Assert.Equal(DayStages.Draw(new DateTime(2025, 1, 10), pools), DayStages.Draw(new DateTime(2024, 1, 11, 23, 0, 0), pools));
        // The first pool uses up the 1, which leaves the second empty. The draw ends there, and
        // the 2 is not reached.
        Assert.Equal([1], DayStages.Draw(new DateTime(2026, 5, 1), [[1], [1], [2]]));
    }

    /// <summary>
    /// The rows sit at the borders: 51 coins against 50, purchases of 4.99 against 0.99, and days 2
    /// against 3 and 6 against 7.
    /// </summary>
    [Theory]
    [InlineData(51, 0, 9, 1800)]
    [InlineData(50, 5, 9, 600)]
    [InlineData(50, 4.99f, 0, 600)]
    [InlineData(50, 0.99f, 9, 300)]
    [InlineData(0, 0, 2, 300)]
    [InlineData(0, 0.1f, 3, 180)]
    [InlineData(0, 0, 6, 180)]
    [InlineData(0, 0, 7, 120)]
    public void TheVideoRestsLongestForWhoCouldPay(int coins, float purchases, int days, int seconds) => Assert.Equal(seconds, EntryVideo.CoolDown(coins, purchases, days));

    [Theory]
    [InlineData(1, 1000, 998)]
    [InlineData(1000, 1000, 0)]
    [InlineData(0, 0, 0)]
    public void TheShareBeatenIsNeverWhole(int rank, int players, int share) => Assert.Equal(share, UIChallengeReward.ShareBeaten(rank, players));

    [Theory]
    [InlineData(UIChallengeRoomList.FilterType.Recomanded, new[] { 4, 2 })]
    [InlineData(UIChallengeRoomList.FilterType.Star2, new[] { 2 })]
    [InlineData(UIChallengeRoomList.FilterType.Star3, new int[0])]
    public void OtherOpenRoomsAreOfferedEmptiestFirst(UIChallengeRoomList.FilterType filter, int[] offered)
    {
        // Room 1 is the player's own and room 3 has no State, so only 4 and 2 remain, with 30 and
        // 20 empty places.
        CloudRoom[] rooms =
        [
            new() { RoomId = 1, State = 1, Area = 1 }, new() { RoomId = 2, State = 1, Area = 1, EmptyPosition = 20 },
            new() { RoomId = 3, Area = 2 }, new() { RoomId = 4, State = 1, EmptyPosition = 30 },
        ];

        Assert.Equal(offered, UIChallengeRoomList.Offered(rooms, myRoom: 1, filter).Select(room => room.RoomId));
    }
}
