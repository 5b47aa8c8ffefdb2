using Foundation;
using Game.Config;

namespace Game.Offers;

/// <summary>The lottery of how many coins a video takes off the price of playing on.</summary>
public static class Discounts
{
    private const int Lots = 99;
    private const int ManyCoins = 100;

    private static readonly Odds OfTheThrifty = new(FreeBelow: 25, FirstBelow: Lots, First: (10, 44), Rest: default);

    /// <summary>The first, third and sixth video pay for all of it.</summary>
    public static bool IsOnTheHouse(int videosWatched) => videosWatched is 0 or 2 or 5;

    /// <returns>The whole price where playing on is free, and never more.</returns>
    public static int CalcAdReduceCoins(int price, PayLevel level, int coins, MyRandom chance)
    {
        Odds odds = level is PayLevel.PayTrender or PayLevel.Payer || coins >= ManyCoins ? OfSpenders(coins) : OfTheThrifty;
        int lot = chance.Next(0, Lots);
        if (lot < odds.FreeBelow)
        {
            return price;
        }

        (int least, int most) = lot < odds.FirstBelow ? odds.First : odds.Rest;
        return Math.Min(price, chance.Next(least, most + 1));
    }

    private static Odds OfSpenders(int coins) => coins switch
    {
        < 30 => new(FreeBelow: 10, FirstBelow: 30, First: (50, 69), Rest: (10, 19)),
        < 90 => new(FreeBelow: 10, FirstBelow: 90, First: (5, 14), Rest: (50, 59)),
        < 200 => new(FreeBelow: 5, FirstBelow: 95, First: (5, 14), Rest: (50, 59)),
        _ => new(FreeBelow: 1, FirstBelow: 91, First: (5, 14), Rest: (50, 59)),
    };

    /// <summary>The lowest lots win everything, the next ones coins from the first range, the others from the second.</summary>
    private readonly record struct Odds(int FreeBelow, int FirstBelow, (int, int) First, (int, int) Rest);
}
