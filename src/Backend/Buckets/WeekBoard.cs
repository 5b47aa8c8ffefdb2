using System.Globalization;

namespace Backend;

/// <summary>The reputation won in a week. An entry names its week but not its year, so those of other years are kept out of sight.</summary>
internal sealed class WeekBoard(World world, Caller caller) : OpenBucket(Name, world, caller)
{
    public const string Name = "ChallengeWeekRank";

    protected override bool MayRead(JsonObject record) => World.Now.LocalTimeOf(record.Created()).Year == World.Now.Local.Year;

    protected override IEnumerable<JsonObject> Computed(Clause clause)
    {
        DateTime now = World.Now.Local;
        int week = CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(now, CalendarWeekRule.FirstDay, DayOfWeek.Sunday);
        return WeekRivals.At(now, World.MadeUp).Select(rival => new JsonObject
        {
            ["Reputation"] = rival.Reputation,
            ["UserName"] = rival.Player.Name,
            ["Head"] = rival.Player.Head,
            ["UserId"] = rival.Player.Id,
            ["Week"] = week,
        }.Stamp($"{now.Year}-{week}-{rival.Player.Number}", rival.Player.Id, World.Now));
    }
}
