namespace Tools.Bench;

/// <summary>
/// rewards_allocated_per_tick: bytes that a tick and a picture leave behind on a resting map, while the piggy
/// bank, the streak and an offer run on its HUD; the median.
/// rewards_ticks_with_garbage: of a hundred such ticks, how many leave any.
/// </summary>
internal static class RewardsFigure
{
    public static void Print()
    {
        using BenchGame game = BenchGame.OnMap(Player.Late);

        // The first minute brings each digit once.
        game.Do("wait 60", "enter map");
        double[] bytes = game.Play(seconds: 30);
        Figure.Print("rewards_allocated_per_tick", Figure.Median(bytes));
        Figure.Print("rewards_ticks_with_garbage", 100.0 * bytes.Count(left => left > 0) / bytes.Length);
    }
}
