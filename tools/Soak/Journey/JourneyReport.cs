namespace Tools.Soak;

/// <summary>What a whole journey came to, for comparing it with others.</summary>
/// <param name="LongestRow">Of losses at one stage.</param>
/// <param name="LongestMission">Days for which one that needs the challenge kept all others waiting.</param>
/// <param name="CoinBookings">How often coins came or went for each reason.</param>
/// <param name="Windows">How often each came up.</param>
internal sealed record JourneyReport(
    string? Failure,
    double Days,
    int Stage,
    int LongestRow,
    int CoinsGot,
    int CoinsSpent,
    int BoostersLeft,
    double LongestMission,
    IReadOnlyDictionary<string, int> CoinBookings,
    IReadOnlyDictionary<string, int> Windows)
{
    public static JourneyReport Of(Traveller traveller, string? failure)
    {
        Diary diary = traveller.Diary;
        return new JourneyReport(
            failure,
            diary.Areas.Sum(area => area.Stay.TotalDays),
            traveller.Stage,
            diary.LongestRow.Losses,
            diary.Areas.Sum(area => area.CoinsEarned),
            diary.Areas.Sum(area => area.CoinsSpent),
            diary.Areas.Sum(area => area.BoostersGot - area.BoostersUsed),
            diary.LongestMission.Time.TotalDays,
            diary.CoinBookings,
            diary.Shown);
    }
}
