namespace Game.Shop;

/// <summary>One thing in a bundle: how much of what, and for items the hours after which they are gone (0: never).</summary>
public sealed record RewardValue(GameRewardType Type, int Value, PurchasedItem ItemId = PurchasedItem.None, int TimeLimit = 0);
