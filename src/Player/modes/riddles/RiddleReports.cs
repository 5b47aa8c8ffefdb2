/*
 * Turns riddle events into analytics calls and into sums per box in the player's statistics. Stage
 * reports are named after the stage's id across all riddles, while reports about a wait go through
 * Count, which finds its slot from the riddle and its box in play. Those must therefore come
 * before the riddle moves on to its next box.
 */
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Modes;

/// <summary>What analytics and the player's statistics hear of the riddles. A loss is reported where it is booked.</summary>
internal static class RiddleReports
{
    public static void Begun(Riddle riddle, int subLevel)
    {
        int id = riddle.StageId(subLevel);
        // Once the stage has a star, replaying it sends no start events; the mission below begins
        // at every try.
        if (riddle.GetStar(subLevel) == 0)
        {
            Analytics.Progression("Start", ProgressionOf(id));
            Analytics.LevelEvent("start", LevelOf(id));
        }

        Analytics.BeginMission(MissionOf(id, riddle));
    }

    public static void Won(Riddle riddle, int subLevel, bool usedItem, int score)
    {
        int id = riddle.StageId(subLevel);
        Analytics.CompleteMission(MissionOf(id, riddle));
        Analytics.Progression("Complete", ProgressionOf(id), usedItem ? "UseItem" : "UnUseItem", score: score);
        Analytics.LevelEvent("complete", LevelOf(id));
    }

    public static void WaitCut(Riddle riddle) => Count(LocalUser.Current.GameStatistics?.UnLockBoxHelpCount, riddle, 1);

    public static void OpenedForCoins(Riddle riddle, int price)
    {
        Count(LocalUser.Current.GameStatistics?.OpenBoxUseGold, riddle, price);
        Analytics.ItemPurchase(nameof(PurchasedItem.Item_OpenRiddle), 1, price);
    }

    public static void Collected(GameRewards goods)
    {
        foreach (RewardValue coins in goods.Items.Where(static entry => entry.Type == GameRewardType.Gold))
        {
            Analytics.CurrencyReward(coins.Value, "Riddle");
        }
    }

    /// <summary>The statistics may have been read before the riddles were, and then have no place for them yet.</summary>
    private static void Count(List<int>? byBox, Riddle riddle, int more)
    {
        // Riddle 2 with one box collected gives slot 1 * 4 + 1 = 5, so an empty list first grows
        // by six zeros and a long enough one by none. Without statistics both steps are skipped.
        int box = ((riddle.Number - 1) * RiddleManager.BOX_NUM) + riddle.BoxStep;
        byBox?.AddRange(new int[Math.Max(box + 1 - byBox.Count, 0)]);
        byBox?[box] += more;
    }

    private static string ProgressionOf(int id) => $"RiddleStage{id:D3}";

    private static string LevelOf(int id) => $"Riddle{id}";

    private static string MissionOf(int id, Riddle riddle) => $"TamsyRiddle{id:D3}Stage{riddle.Number}";
}
