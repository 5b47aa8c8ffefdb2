using Foundation;

namespace Game.Shop;

/// <summary>Writes an amount of US dollars as the player's language does: "$4.99", "4,99 $".</summary>
public static class Dollars
{
    public static string Write(float amount, Texts texts)
    {
        (long whole, long cents) = Math.DivRem((long)Math.Round(amount * 100d), 100);
        return texts.Format("PriceFormat", whole, $"{cents:00}");
    }
}
