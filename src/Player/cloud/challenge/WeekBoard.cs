using Game.App;

namespace Game.Cloud;

/// <summary>The hundred players who have gained the most reputation this week.</summary>
internal sealed class WeekBoard
{
    /// <summary>In the account: the week in which its "PeriodRankScore" was gained.</summary>
    public const string WeekKey = "PeriodRankWeek";

    private const int Places = 100;

    private readonly InTurn _uploads = new();
    private int _weekOfList;

    /// <summary>As it was last fetched, the best first.</summary>
    public List<CloudChallengeMonthData> List { get; } = [];

    private static CloudGameUser Me => CloudGameUser.Current;

    private static int ThisWeek => GlobalVars.ServerTime.WeekOfYear();

    /// <summary>As the number yyyyww.</summary>
    private static int ThisWeekWithYear => (GlobalVars.ServerTime.Year * 100) + ThisWeek;

    public static void AddPoints(CloudGameUser user, int points)
    {
        user.PeriodRankScore = PointsOf(user) + points;
        user[WeekKey] = ThisWeekWithYear;
    }

    public void Fetch(int week, Action? onSuccess, Action? onError) => OpenBucket().Query(
        new CloudQuery(CloudClause.Equals("Week", week)) { Limit = Places },
        found =>
        {
            _weekOfList = week;
            List.ReplaceWith(found.Select(one => new CloudChallengeMonthData(one)).OrderByDescending(entry => entry.Reputation));
            List.FindAll(entry => entry.UserId == Me.UserId).ForEach(SignAsMine);
            onSuccess?.Invoke();
        },
        onError);

    public void Upload(Action? onSuccess, Action? onError) => _uploads.Run(Upload, onSuccess, onError);

    private static CloudBucket OpenBucket() => new("ChallengeWeekRank");

    private static int PointsOf(CloudGameUser user) => user.Number(WeekKey) == ThisWeekWithYear ? user.PeriodRankScore : 0;

    private static void SignAsMine(CloudChallengeMonthData entry)
    {
        entry.UserId = Me.UserId ?? "";
        entry.UserName = Me.DisplayName;
        entry.Head = Me.HeadUrl;
    }

    private static CloudChallengeMonthData NewEntry(int week)
    {
        CloudObject data = OpenBucket().CreateNewObj();
        data["Week"] = week;
        return new CloudChallengeMonthData(data);
    }

    private static void Enter(List<CloudChallengeMonthData> bestFirst, int week, int points, Action<bool> end)
    {
        if (BoardPlaces.Take(bestFirst, Places, points, () => NewEntry(week)) is not { } entry)
        {
            end(true);
            return;
        }

        entry.Reputation = points;
        SignAsMine(entry);
        entry.Save(end);
    }

    private void Upload(Action<bool> end)
    {
        int week = ThisWeek;
        int points = PointsOf(Me);
        if (points <= 0 || (_weekOfList == week && List.Count >= Places && List[^1].Reputation >= points))
        {
            end(true);
            return;
        }

        var query = new CloudQuery(CloudClause.And(CloudClause.GreaterThan("Reputation", 0), CloudClause.Equals("Week", week)));
        query.SortByDesc("Reputation");
        OpenBucket().Query(query, found => Enter(found.ConvertAll(one => new CloudChallengeMonthData(one)), week, points, end), () => end(false));
    }
}
