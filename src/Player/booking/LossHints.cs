using Game.Board;
using Game.Config;
using Game.Shop;

namespace Game.Booking;

/// <summary>Which advice a player gets after a loss: the first that fits.</summary>
public static class LossHints
{
    public const string Default = "GameEndInfoDefault";

    private const int FirstJellyStage = 7;
    private const int LastJellyStage = 40;

    /// <summary>Who has run out of steps more often than this is reminded of their boosters.</summary>
    private const int PatientLosses = 2;

    private static readonly PurchasedItem[] Boosters =
        [PurchasedItem.ItemPreGame_AddBomb, PurchasedItem.ItemPreGame_AddEatColor, PurchasedItem.ItemPreGame_PlusStep];

    /// <summary>To be asked when the loss is counted.</summary>
    /// <param name="leftFreeItem">An item was won on the board, and none of those was used.</param>
    public static string Choose(StageOutcome outcome, ReadOnlyStage stage, bool leftFreeItem) => outcome switch
    {
        _ when leftFreeItem => "GameEndInfoItemBox",
        { Stage: >= FirstJellyStage and <= LastJellyStage } when stage is { JellyCount: > 0, MinBeeCount: 0 } => "GameEndInfoIceCorner",
        { Stage: < FirstJellyStage } => "GameEndInfoBasic",
        _ when IsStuck(outcome.Stage) && Boosters.Any(static booster => GameUserItemManager.Instance.GetItemCount(booster) > 0) => "GameEndInfoTryPreItem",
        { Reason: TGameFailReason.TimeBombIsBombed or TGameFailReason.StepLimitAndTimeBombIsBombed } => "GameEndInfoTimeBomb",
        _ => Default,
    };

    private static bool IsStuck(int stage) => LocalUser.Current.GameStatistics?.Stages.ElementAtOrDefault(stage - 1)?.FaileCount > PatientLosses;
}
