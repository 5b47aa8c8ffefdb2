using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Map;

/// <summary>The three boosters that can be taken into a stage. Choosing spends nothing: the first step does that.</summary>
public static class BoosterChoice
{
    /// <summary>By their slots.</summary>
    public static IReadOnlyList<PurchasedItem> Items { get; } =
        [PurchasedItem.ItemPreGame_PlusStep, PurchasedItem.ItemPreGame_AddEatColor, PurchasedItem.ItemPreGame_AddBomb];

    /// <summary>There is nothing to choose.</summary>
    public static bool IsAllLocked => Enumerable.Range(0, Items.Count).All(static slot => StateOf(slot) == BoosterState.Locked);

    /// <summary>For a while the subscription or a gift adds the rainbow to each stage without a lesson.</summary>
    public static bool IsRainbowFree =>
        SubscribeManager.Instance?.IsRewardItem() == true || ItemTimeLimitManager.Instance.IsItemLimitActive(PurchasedItem.ItemPreGame_AddEatColor);

    public static int Owned(int slot) => GameUserItemManager.Instance.GetItemCount(Items[slot]);

    /// <summary>The slots show what the chosen stage will take, so that all that is ticked comes.</summary>
    public static BoosterState StateOf(int slot) =>
        !IsTaken(Items[slot]) ? BoosterState.Locked
        : GlobalVars.FreeStartStageItem == Items[slot] || IsGiven(slot) ? BoosterState.Free
        : LocalUser.Current.StageAvailableCount <= UnlockStage(slot) && !GlobalVars.DeveloperMode ? BoosterState.Locked
        : GlobalVars.StartStageItem[slot] != PurchasedItem.None && Owned(slot) > 0 ? BoosterState.Chosen
        : BoosterState.Open;

    /// <summary>The level from which it can be used; none if the player has come that far.</summary>
    public static int? OpensAt(int slot) => LocalUser.Current.StageAvailableCount <= UnlockStage(slot) ? UnlockStage(slot) + 1 : null;

    /// <summary>Whether the chosen stage takes this booster. One that it doesn't stays for the next.</summary>
    public static bool IsTaken(PurchasedItem booster) =>
        booster != PurchasedItem.ItemPreGame_AddEatColor || RainbowStages.Allow(GlobalVars.CurStageData?.LoadedStageNum ?? 0);

    /// <summary>One that the player lacks is wanted, however often it is pressed: it is ticked as soon as it is bought.</summary>
    /// <returns>False when there is none to take along.</returns>
    public static bool Toggle(int slot)
    {
        BoosterState state = StateOf(slot);
        if (state is BoosterState.Free or BoosterState.Locked)
        {
            return true;
        }

        GlobalVars.StartStageItem[slot] = state == BoosterState.Chosen ? PurchasedItem.None : Items[slot];
        return Owned(slot) > 0;
    }

    /// <summary>A free one stays for the next stage.</summary>
    public static void Clear() => Array.Fill(GlobalVars.StartStageItem, PurchasedItem.None);

    /// <summary>Books a booster by chance: none that comes for nothing anyway, and none that this stage doesn't know.</summary>
    public static PurchasedItem WinFree()
    {
        int slot = GlobalVars.Seed.Next(0, Items.Count);
        slot = IsGiven(slot) || !IsTaken(Items[slot]) ? 2 * GlobalVars.Seed.Next(0, 2) : slot;
        slot = GlobalVars.CurStageNum <= UnlockStage(slot) ? 0 : slot;
        GlobalVars.StartStageItem[slot] = PurchasedItem.None;
        GlobalVars.FreeStartStageItem = Items[slot];
        return Items[slot];
    }

    private static int UnlockStage(int slot) => CapsConfig.GameItems[(int)Items[slot]].UnLockStage;

    private static bool IsGiven(int slot) => Items[slot] == PurchasedItem.ItemPreGame_AddEatColor && IsRainbowFree && !StageLessons.IsDue;
}
