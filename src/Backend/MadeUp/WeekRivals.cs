using Foundation;

namespace Backend;

/// <summary>The made-up players on the week's board. Like a person, each claims some reputation on most days, at some hour.</summary>
internal static class WeekRivals
{
    public const int MostInAWeek = 7 * MostInADay;

    private const int Count = 60, ThereAtTheStart = 4, LeastInADay = 4, MostInADay = 100;
    private const float DaysPlayed = 0.75f;

    public static IEnumerable<(MadeUpPlayer Player, int Reputation)> At(DateTime now, MadeUpPlayers players)
    {
        // A week begins on Sunday, and is cut in two by the new year.
        int sunday = now.DayOfYear - (int)now.DayOfWeek;
        int first = Math.Max(1, sunday);
        int days = Math.Min(new DateOnly(now.Year, 12, 31).DayOfYear, sunday + 6) - first + 1;
        double passed = now.DayOfYear - first + now.TimeOfDay.TotalDays;
        MyRandom dice = Dice.For(now.Year, first);
        return dice.Draw(players.All, Count)
            .Select((player, index) => (player, Reputation: Claimed(dice, days, passed, isEarly: index < ThereAtTheStart)))
            .Where(rival => rival.Reputation > 0);
    }

    private static int Claimed(MyRandom dice, int days, double passed, bool isEarly)
    {
        // Most begin in the first days, and few are good. All have begun before the last evening.
        float begins = isEarly ? 0 : MathF.Pow(dice.Share(), 2) * (days - 0.5f);
        float skill = MathF.Pow(dice.Share(), 3);
        int reputation = 0;
        for (int day = (int)begins; day < days; day++)
        {
            bool isFirst = day == (int)begins;
            float time = isFirst ? begins : day + dice.Share();
            int amount = LeastInADay + (int)((MostInADay - LeastInADay) * dice.Share() * (0.2f + 0.8f * skill));
            reputation += (isFirst || dice.Share() < DaysPlayed) && time <= passed ? amount : 0;
        }

        return reputation;
    }
}
