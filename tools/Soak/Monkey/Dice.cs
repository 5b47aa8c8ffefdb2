namespace Tools.Soak;

/// <summary>The ways in which a monkey asks chance.</summary>
internal static class Dice
{
    public static bool Percent(this Random random, double percent) => random.NextDouble() * 100 < percent;

    public static T Pick<T>(this Random random, params IReadOnlyList<T> items) => items[random.Next(items.Count)];

    public static T Pick<T>(this Random random, IReadOnlyList<T> items, Func<T, double> weightOf)
    {
        double left = random.NextDouble() * items.Sum(weightOf);
        return items.FirstOrDefault(item => (left -= weightOf(item)) < 0, items[^1]);
    }
}
