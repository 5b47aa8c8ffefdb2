using Game.App;
using Game.Board;
using Game.Config;
using Game.Map;
using Game.Rewards;
using Game.Shop;

namespace Game.Play;

/// <summary>Tells the board what this player brings into a stage, and books what it has taken of that.</summary>
internal static class PreGameBoosters
{
    private const string Reason = "PreGame";

    /// <summary>In the order of <see cref="PreGameItem"/>.</summary>
    private static readonly PurchasedItem[] Items =
    [
        PurchasedItem.ItemPreGame_PlusStep, PurchasedItem.ItemPreGame_AddEatColor, PurchasedItem.ItemPreGame_AddBomb, PurchasedItem.ItemPreGame_ExtraScore,
    ];

    private static bool IsSubscribersGiftDue => SubscribeManager.Instance?.IsRewardItem() == true;

    public static PurchasedItem ItemOf(PreGameItem booster) => Items[(int)booster];

    public static PlayerValues ValuesFor(StageData stage, bool hasLesson)
    {
        // A stage of the challenge has no window in which they could be seen, so they wait for the next one that has.
        bool hasChoice = GlobalVars.CurAppFlow != TAppFlow.GameMode_Challenge;
        return new()
        {
            StepChange = PlayerSteps.GetChange(stage),
            HasLesson = hasLesson,
            AutoJumpStage = GlobalVars.AutoJumpStage,
            PetLevels = PetManager.Instance?.ScoreLevels ?? [],
            ExtraScore = SubscribeManager.Instance?.SubscribeValidity() == true,
            FreeStartStageItem = hasChoice && BoosterChoice.IsTaken(GlobalVars.FreeStartStageItem) ? BoosterOf(GlobalVars.FreeStartStageItem) : null,
            RewardStageItem = IsSubscribersGiftDue ? BoosterOf(SubscribeManager.RewardStageItem) : null,
            HasTimedRainbow = ItemTimeLimitManager.Instance.IsItemLimitActive(PurchasedItem.ItemPreGame_AddEatColor)
                || (hasChoice && GlobalVars.IsRainbowPromised && !IsSubscribersGiftDue),
            PreGameItems = hasChoice ? FindChosen() : [],
            StreakSpecials = WinningStreak.Instance?.Specials ?? [],
        };
    }

    /// <summary>
    /// The first step is made: what the board was given is used up, and heart and streak are at stake. Before it all of that is still
    /// the player's, however the stage is left. What this stage doesn't take stays for the next.
    /// </summary>
    public static void Book(BoardGame game, GameRuntimeStatistics statistics)
    {
        GlobalVars.IsRainbowPromised = false;
        foreach (PreGameUse use in game.PreGameUses)
        {
            PurchasedItem item = ItemOf(use.Item);
            if (use.Source == PreGameSource.Free)
            {
                GlobalVars.FreeStartStageItem = PurchasedItem.None;
            }
            else if (use.Source == PreGameSource.Chosen)
            {
                Unchoose(chosen => chosen == item);
            }

            if (use.Result == PreGameResult.Applied)
            {
                statistics.useItemCount++;
                statistics.costCoins += CapsConfig.GetItemPrice(item);
                if (use.Source == PreGameSource.Chosen)
                {
                    Ledger.Spend(RewardValue.Item(item), Reason);
                }
            }
        }

        Unchoose(static chosen => !IsOwned(chosen));
        WinningStreak.Instance?.AddRewards();
        HeartManager.PlayStage();
    }

    private static PreGameItem[] FindChosen()
    {
        PurchasedItem[] chosen = GlobalVars.StartStageItem;
        var found = new PreGameItem[chosen.Length];
        int count = 0;
        for (int slot = 0; slot < chosen.Length; slot++)
        {
            PurchasedItem item = chosen[slot];
            if (IsOwned(item) && BoosterChoice.IsTaken(item) && Array.IndexOf(chosen, item) == slot && BoosterOf(item) is { } booster)
            {
                found[count++] = booster;
            }
        }

        return found[..count];
    }

    private static PreGameItem? BoosterOf(PurchasedItem item) => Array.IndexOf(Items, item) is >= 0 and int index ? (PreGameItem)index : null;

    private static bool IsOwned(PurchasedItem item) => GameUserItemManager.Instance.GetItemCount(item) > 0;

    private static void Unchoose(Func<PurchasedItem, bool> goes)
    {
        PurchasedItem[] chosen = GlobalVars.StartStageItem;
        for (int slot = 0; slot < chosen.Length; slot++)
        {
            chosen[slot] = goes(chosen[slot]) ? PurchasedItem.None : chosen[slot];
        }
    }
}
