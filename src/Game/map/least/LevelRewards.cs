using Game.Shop;

namespace Game.Map;

/// <summary>A board beside the road. There are none yet.</summary>
public sealed record LevelRewards(string spriteName, string describe, GameRewards? rewards)
{
    public static Dictionary<int, LevelRewards> Load() => [];

    public static int GateKey(int stage) => stage + 1000;

    public string Notice(int key) => describe;
}
