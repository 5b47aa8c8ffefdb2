using Engine.Ui;
using Game.App;

namespace Game.Shop;

/// <summary>Says what an item is for, and from which level on if it can't be used yet.</summary>
internal static class ItemIntro
{
    public static void Write(Label label, PurchasedItem item)
    {
        label.Key = item.IntroKey();
        if (ItemOpening.LevelOf(item) is { } level)
        {
            label.Text = $"{Localization.Get(item.IntroKey())}\n[c4204a]{Localization.Get("ItemOpensAt", level)}[-]";
        }
    }
}
