using Game.Config;

namespace Game.Shop;

/// <summary>The hearts that stages cost.</summary>
public static class HeartManager
{
    private const int StartHearts = 5;

    public static int HeartCount { get; private set; } = StartHearts;

    public static int MaxHeartCount { get; private set; } = StartHearts;

    /// <summary>The stage was left before it began. Stages cost no heart yet.</summary>
    public static void ExitStageRecoverHeart()
    {
    }

    public static void ReadHeart()
    {
        MaxHeartCount = Math.Max(DB.GetInt("MaxHeartCount"), StartHearts);
        DB.SetInt("MaxHeartCount", MaxHeartCount);
        HeartCount = Math.Clamp(DB.GetInt("HeartCount", MaxHeartCount), 0, MaxHeartCount);
    }

    internal static void Forget() => HeartCount = MaxHeartCount = StartHearts;
}
