using Game.Shop;

namespace Game.Events;

/// <summary>What so many draws bring besides their prizes.</summary>
public sealed record ActivityLuckyDrawGift(int time, GameRewards rewards);
