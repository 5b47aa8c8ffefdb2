using Game.App;
using Game.Booking;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The beginner's three presents: each is filled by four stages, and waits until it is claimed.</summary>
public static class GiftBox
{
    public const int StagesOfBox = 4;
    public const int LastStage = 12;

    private const string StageKey = "GiftGuidStage";
    private const string DueKey = "GetGiftGuidReward";
    private const string NewStageKey = "GiftGuidProgress";

    /// <summary>A claim pays this part of what the table says; a video pays it once more.</summary>
    private const float Sale = 0.5f;

    /// <summary>The stage that completes the present box.</summary>
    public static int Stage => DB.HasKey(StageKey) ? DB.GetInt(StageKey) : StagesOfBox;

    public static bool IsDue => DB.GetInt(DueKey) > 0;

    /// <summary>The player is still a beginner.</summary>
    public static bool IsForPlayer => LocalUser.Current.FinishedStageCount <= LastStage;

    /// <summary>A stage was won that the box has yet to show.</summary>
    public static bool HasNewStage
    {
        get => DB.GetInt(NewStageKey) > 0;
        set => DB.SetInt(NewStageKey, value ? 1 : 0);
    }

    /// <summary>What a claim of the present box pays.</summary>
    public static GameRewards Rewards => new([.. Configured.Select(reward => reward with { Value = (int)(reward.Value * Sale) })]);

    private static List<RewardValue> Configured => CustomConfig.GuideRewards.ElementAtOrDefault((Stage / StagesOfBox) - 1)?.Items ?? [];

    public static void SetGiftGuidProgress() => HasNewStage = true;

    public static void BookWin(StageOutcome won)
    {
        if (!won.OpensNext || won.Stage > LastStage)
        {
            return;
        }

        SetGiftGuidProgress();
        if (won.Stage == Stage && GameEnviroment.Instance.OpenGiftGuide && Configured.Count > 0)
        {
            DB.SetInt(DueKey, 1);
        }
    }

    /// <summary>Pays the box that waits, and begins the next.</summary>
    /// <returns>False when none waits.</returns>
    public static bool Claim()
    {
        if (!IsDue)
        {
            return false;
        }

        GetReward(Rewards);
        Begin(Stage + StagesOfBox);
        return true;
    }

    /// <summary>Back to the first box, empty.</summary>
    public static void Restart() => Begin(StagesOfBox);

    public static void GetReward(GameRewards rewards)
    {
        Ledger.Grant(rewards, "GiftGuide");
        foreach (RewardValue coins in rewards.Items.Where(reward => reward.Type == GameRewardType.Gold))
        {
            // The reports count a box as the table has it.
            Analytics.CurrencyReward((int)(coins.Value / Sale), "Guide");
        }
    }

    private static void Begin(int lastStage)
    {
        DB.SetInt(StageKey, lastStage);
        DB.SetInt(DueKey, 0);
        HasNewStage = false;
    }
}
