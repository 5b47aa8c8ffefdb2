using Game.Shop;

namespace Game.Events;

/// <summary>A day of the <see cref="LevelActivity"/>.</summary>
/// <param name="level">The finished stages that it asks for.</param>
public sealed record ActivityLevel(int level, int restartGold, GameRewards rewards);
