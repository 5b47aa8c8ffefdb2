/*
 * Checks the boards that the backend fills with made-up players: one for each stage and tag, and
 * one for each week. The cases read them as ann through bucket queries, and move the cloud's clock
 * or stop the backend to see what lasts. Stage boards have to survive both unchanged, while a
 * week's board may only grow and its scores only rise until the week or the year ends.
 */
using static Backend.Tests.TestPlayer;

namespace Backend.Tests;

/// <summary>The made-up players on the stages' boards and on the week's.</summary>
public sealed class BoardTests : IDisposable
{
    private const string Stages = "NewGameLevel", Weeks = "ChallengeWeekRank";

    private readonly TestCloud _cloud = new();
    private readonly TestPlayer _ann;

    public BoardTests() => _ann = _cloud.Join("ann");

    public void Dispose() => _cloud.Dispose();

    [Fact]
    public void EveryStageHasABoardAroundItsStarScores()
    {
        var boards = _ann.Query(Stages).GroupBy(entry => ((string)entry["Tag"]!, (int)entry["Level"]!)).ToList();

        Assert.Equal(180 + 90, boards.Count);
        Assert.Equal((12, 20), (boards.Min(board => board.Count()), boards.Max(board => board.Count())));
        Assert.All(boards, board => Assert.Distinct(board.Select(entry => (int)entry["NumberId"]!)));
        Assert.All(boards.SelectMany(board => board), entry =>
        {
            // Score carries the stars in front of the points: 3 stars and 25000 points are stored
            // as 30025000.
            int stars = (int)entry["StarNum"]!, score = (int)entry["Score"]! - stars * 10_000_000;
            Assert.Equal(stars, TestCloud.Stars.Count(needed => score >= needed));
            Assert.InRange(score, 10_000, 41_000);
            Assert.True(LocalBackend.IsMadeUp((string?)entry["UserId"]));
        });
        Assert.False(LocalBackend.IsMadeUp(_ann.Id));
        Assert.Empty(Board(181));
    }

    [Fact]
    public void AProfileAgreesWithTheBoard() => Assert.All(Board(150), entry =>
    {
        JsonNode profile = _ann.Ask($"GET users/{entry["UserId"]}");
        // Stars is a comma-separated list that starts at stage 1, so stage 150 has index 149.
        Assert.Equal(
            $"{entry["DisplayName"]} {entry["Head"]} {entry["StarNum"]}",
            $"{profile["displayName"]} {profile["HeadUrl"]} {((string)profile["Stars"]!).Split(',')[149]}");
    });

    [Fact]
    public void AnEntryTakenOverStaysThePlayers()
    {
        JsonNode[] before = Board(40);
        JsonNode last = before[^1];
        // This changes the node inside 'before' too, so the expected list already has ann in place
        // of the made-up player.
        last["UserId"] = _ann.Id;
        _ann.Ask($"PUT buckets/{Stages}/objects/{last["_id"]}", last.ToJsonString());
        _cloud.Stop();
        _cloud.Now += TimeSpan.FromDays(3);

        Assert.Equal(before.Select(Describe).Order(), Board(40).Select(Describe).Order());

        static string Describe(JsonNode entry) => $"{entry["UserId"]} {entry["Score"]}";
    }

    /// <summary>
    /// Weeks begin on Sunday and are cut at New Year: week 53 has only the five days to 31
    /// December, and week 1 of 2027 the two days that remain until Saturday.
    /// </summary>
    [Theory]
    [InlineData("2026-05-03", 7, 19)]
    [InlineData("2026-12-27", 5, 53)]
    [InlineData("2027-01-01", 2, 1)]
    public void TheWeeksBoardGrowsToSixtyAndNobodyFalls(string first, int days, int week)
    {
        Dictionary<string, int> before = [];
        for (int quarter = 0; quarter <= days * 4; quarter++)
        {
            // Later looks fall one second before each six-hour mark, so the last one, at quarter =
            // days * 4, is still inside the week.
            _cloud.Now = DateTime.Parse(first).AddHours(6 * quarter).AddSeconds(quarter == 0 ? 0 : -1);
            var board = _ann.Query(Weeks, Eq("Week", week)).ToDictionary(entry => (string)entry["UserId"]!, entry => (int)entry["Reputation"]!);
            Assert.InRange(board.Count, 3, quarter == 0 ? 6 : 60);
            // Looking up each earlier player fails if one has vanished. The upper bound rises by
            // 100 a day: 100 for quarters 0 to 3, 200 from quarter 4.
            Assert.All(before, entry => Assert.InRange(board[entry.Key], entry.Value, 100 * (quarter / 4 + 1)));
            before = board;
        }

        Assert.Equal(60, before.Count);
    }

    [Fact]
    public void TheWeeksBoardHoldsNothingOfAnEarlierYear()
    {
        // In UTC it is still the old year.
        _cloud.Now = new DateTime(2027, 1, 1, 0, 30, 0);
        _ann.Ask($"POST buckets/{Weeks}/objects", """{"Week":1,"Reputation":80,"UserId":"ann"}""");
        string own = And(Eq("Week", 1), Eq("UserId", "ann"));

        Assert.Single(_ann.Query(Weeks, own));
        _cloud.Now = _cloud.Now.AddYears(1);
        Assert.Empty(_ann.Query(Weeks, own));
    }

    private JsonNode[] Board(int level) => _ann.Query(Stages, And(Eq("Level", level), Eq("Tag", "Stage")));
}
