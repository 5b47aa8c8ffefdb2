namespace Tools.Soak;

/// <summary>A diary as a table that a terminal and a page of the documentation can both show.</summary>
internal static class JourneyTable
{
    private static readonly (string Head, Func<AreaRow, FormattableString> Cell)[] Columns =
    [
        ("area", area => $"{area.Number}"),
        ("days", area => $"{area.Stay.TotalDays:0.00}"),
        ("visits", area => $"{area.Visits}"),
        ("tries", area => $"{area.Tries}"),
        ("lost", area => $"{area.Losses}"),
        ("on a streak", area => $"{area.OnAStreak}"),
        ("side tries", area => $"{area.SideTries}"),
        ("played on", area => $"{area.PlayedOn}"),
        ("coins earned", area => $"{area.CoinsEarned}"),
        ("spent", area => $"{area.CoinsSpent}"),
        ("most held", area => $"{area.MostCoins}"),
        ("boosters got", area => $"{area.BoostersGot}"),
        ("used", area => $"{area.BoostersUsed}"),
        ("unasked a visit", area => $"{area.Unasked / (double)area.Visits:0.0}"),
        ("most at a start", area => $"{area.WorstOpening.Count}"),
        ("stars", area => $"{area.Stars}"),
        ("hours at gate", area => $"{area.AtGate.TotalHours:0.0}"),
        ("mission", area => $"{area.Mission}"),
    ];

    public static IEnumerable<string> Lines(Diary diary) =>
    [
        Line(Columns.Select(column => column.Head)),
        Line(Columns.Select(column => ":".PadLeft(column.Head.Length, '-'))),
        .. diary.Areas.Select(area => Line(Columns.Select(column => $"{column.Cell(area)}".PadLeft(column.Head.Length)))),
        "",
        $"Boosters left: {Counts(diary.BoostersLeft)}",
        $"Windows: {Counts(diary.Shown)}",
        $"Longest row of losses: {diary.LongestRow.Losses} at stage {diary.LongestRow.Stage}. Longest mission of the challenge: {diary.LongestMission.Time.TotalDays:0.0} days with {diary.LongestMission.Id}.",
        $"Coins: {string.Join(", ", diary.CoinsByReason.OrderByDescending(sum => sum.Value).Select(sum => $"{Math.Abs(sum.Value)} {sum.Key}"))}",
    ];

    public static string Line(IEnumerable<string> cells) => $"| {string.Join(" | ", cells)} |";

    private static string Counts(IEnumerable<KeyValuePair<string, int>> counts) =>
        string.Join(", ", counts.Where(one => one.Value != 0).OrderByDescending(one => one.Value).Select(one => $"{one.Value} {one.Key}"));
}
