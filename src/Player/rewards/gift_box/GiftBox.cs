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

    /// <summary>A claim pays this part of what the table says; a video pays it once more.</summary>
    private const float Sale = 0.5f;

    private static readonly Saved<bool> Skipped = new("JumpGiftGuide", false);
    private static readonly Saved<int> SavedStage = new("GiftGuidStage", StagesOfBox);
    private static readonly Saved<bool> SavedDue = new("GetGiftGuidReward", false);
    private static readonly Saved<bool> SavedNewStage = new("GiftGuidProgress", false);

    /// <summary>The stage that completes the present box.</summary>
    public static int Stage => SavedStage.Value;

    public static bool IsSkipped => Skipped.Value;

    public static bool IsDue => SavedDue.Value;

    /// <summary>The player is still a beginner.</summary>
    public static bool IsForPlayer => LocalUser.Current.FinishedStageCount <= LastStage;

    /// <summary>A stage was won that the box has yet to show.</summary>
    public static bool HasNewStage { get => SavedNewStage.Value; set => SavedNewStage.Value = value; }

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
            SavedDue.Value = true;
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

    /// <summary>The player has come further on another machine, where the boxes were had.</summary>
    public static void Skip()
    {
        Skipped.Value = true;
        SavedDue.Value = false;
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
        SavedStage.Value = lastStage;
        SavedDue.Value = HasNewStage = false;
    }
}
