using Engine.Scenes;
using Engine.Ui;

namespace Game.Rewards;

/// <summary>The piggy bank itself, on the part of this name. How full it is can be seen without reading.</summary>
public sealed class PiggyFigure : Component
{
    public Sprite? Body { get; set; }

    /// <summary>Seen once it can be opened.</summary>
    public Node? Heaps { get; set; }

    /// <summary>Seen while it is full.</summary>
    public Node? Glory { get; set; }

    public static string PictureOf(PiggyData tier) => $"Piggy{tier.id}";

    public void Show(PiggyData tier, int coins)
    {
        Body?.Picture = PictureOf(tier);
        Heaps?.Active = coins >= tier.minOpenCoin;
        Glory?.Active = coins >= tier.maxCoin;
    }
}
