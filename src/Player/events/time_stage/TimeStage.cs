using Game.Shop;

namespace Game.Events;

/// <summary>A stage to reach in time, and what its box holds: nothing, where the table is faulty.</summary>
public sealed record TimeStage(int Stage, GameRewards Rewards);
