using Game.Shop;

namespace Game.Config;

/// <summary>A stage marked as hard, and what it gives when it is first won.</summary>
public sealed record HardStage(int StageNum, GameRewards Rewards);
