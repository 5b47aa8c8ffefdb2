using Engine.Scenes;
using Engine.Ui;

namespace Game.Shop;

/// <summary>What the part "PriceButton" says: coins or pet points with their picture, a word or a price in money without one, or a video.</summary>
public sealed class PriceTag : Component
{
    /// <summary>Holds the coin and the number side by side.</summary>
    public Table? Row { get; set; }

    public Label? Coins { get; set; }

    public Label? Words { get; set; }

    /// <summary>The words beside the sign of a video.</summary>
    public Label? Video { get; set; }

    public void ShowCoins(int price) => ShowCount("IconCoin", price);

    public void ShowPetPoints(int price) => ShowCount("IconCP", price);

    public void ShowVideo(string key = "VideoWatch")
    {
        Switch(Video?.Node);
        Video?.Key = key;
    }

    /// <param name="text">Ready to read, such as "$0.99".</param>
    public void ShowText(string text)
    {
        Switch(Words?.Node);
        Words?.Text = text;
    }

    public void ShowKey(string key)
    {
        Switch(Words?.Node);
        Words?.Key = key;
    }

    private void ShowCount(string picture, int price)
    {
        Switch(Row?.Node);
        Row?.Node.GetBelow<Sprite>()?.Picture = picture;
        Coins?.Write($"{price}");
        Row?.Reposition();
    }

    private void Switch(Node? shown)
    {
        Row?.Node.Active = Row.Node == shown;
        Words?.Node.Active = Words.Node == shown;
        Video?.Node.Active = Video.Node == shown;
    }
}
