using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>What a festival gives once a season for a stage, or once at all for a number of stars.</summary>
/// <param name="rewardLevel">That stage, or that number.</param>
public sealed record FestivalReward(string festivalName, int rewardLevel, GameRewards rewardItems)
{
    private readonly string _key = $"Key_Had_Reward{festivalName}{rewardLevel}";

    public bool HadReward
    {
        get => DB.GetInt(_key) > 0;
        private set => DB.SetInt(_key, value ? 1 : 0);
    }

    /// <summary>It is earned by who has come so far, and hasn't been taken.</summary>
    public bool IsSendRewards(int level) => !HadReward && level >= rewardLevel;

    public void ResetData() => HadReward = false;

    internal void HandOut()
    {
        HadReward = true;
        EventRewards.Grant(rewardItems, festivalName);
    }
}
