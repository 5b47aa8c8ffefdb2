using Engine.Scenes;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>Units of an item, and where they set off for the bag.</summary>
internal sealed record FlownItem(PurchasedItem Item, Node From, int Count);
