namespace Game.Shop;

/// <summary>News: a pack was paid with coins.</summary>
/// <param name="Callback">Follows the sight of the goods.</param>
internal readonly record struct PackBought(GameRewards Goods, Action? Callback);
