using Foundation;

namespace Backend;

/// <summary>Chance that follows from a few numbers alone, so that nothing of the made-up players has to be stored.</summary>
internal static class Dice
{
    public static MyRandom For(params ReadOnlySpan<int> numbers)
    {
        var dice = new MyRandom(0);
        foreach (int number in numbers)
        {
            dice.SetSeed(dice.Next(0, int.MaxValue) ^ number);
        }

        return dice;
    }

    public static float Share(this MyRandom dice) => dice.Next(0f, 1f);

    /// <summary>Up to <paramref name="count"/> different ones.</summary>
    public static T[] Draw<T>(this MyRandom dice, IEnumerable<T> from, int count) => [.. from.OrderBy(_ => dice.Next(0, int.MaxValue)).Take(count)];
}
