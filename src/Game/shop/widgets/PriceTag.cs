using Engine.Scenes;
using Engine.Ui;

namespace Game.Shop;

/// <summary>What the part "PriceButton" says: coins with their picture, or a word or a price in money without one.</summary>
public sealed class PriceTag : Component
{
    /// <summary>Holds the coin and the number side by side.</summary>
    public Table? Row { get; set; }

    public Label? Coins { get; set; }

    public Label? Words { get; set; }

    public void ShowCoins(int price)
    {
        Switch(coins: true);
        Coins?.Write($"{price}");
        Row?.Reposition();
    }

    /// <param name="text">Ready to read, such as "$0.99".</param>
    public void ShowText(string text)
    {
        Switch(coins: false);
        Words?.Text = text;
    }

    public void ShowKey(string key)
    {
        Switch(coins: false);
        Words?.Key = key;
    }

    private void Switch(bool coins)
    {
        Row?.Node.Active = coins;
        Words?.Node.Active = !coins;
    }
}
