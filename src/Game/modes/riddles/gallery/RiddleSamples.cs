/*
 * Supplies fixed riddle states for the gallery's components, built on one set of riddle data. All
 * runs from not arrived to emptied, and the samples step through it by index, so a change of order
 * changes what they play.
 */
using Game.Shop;
using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>For the gallery: a late riddle in each of its states.</summary>
internal static class RiddleSamples
{
    /// <summary>
    /// Comes to 1:23:45, out of the 2 hours of TotalSeconds.
    /// </summary>
    public const int SecondsLeft = 5025;
    public const int TotalSeconds = 7200;

    private static readonly RiddleData Late = new(5, 17, 104, [230, 295, 355, 420], 1, 4,
    [
        new(RewardValue.Coins(20)),
        new(RewardValue.Item(PurchasedItem.ItemInGame_Hammer), RewardValue.PetPoints(40)),
        new(RewardValue.Item(PurchasedItem.ItemPreGame_AddEatColor), RewardValue.Coins(30)),
        new(RewardValue.Item(PurchasedItem.ItemInGame_Rainbow), RewardValue.Item(PurchasedItem.ItemInGame_Resort), RewardValue.PetPoints(100)),
    ]);

    /// <summary>
    /// Builds a new array at each read, so callers don't share one.
    /// </summary>
    public static RiddleStatus[] All =>
    [
        new(Late, LevelState.NOT_ARRIVED, 0, (0, 0, 0), 0, 190),
        new(Late, LevelState.LOCKED, 1, (2, 0, 0), 0, 204),
        new(Late, LevelState.CAN_NOT_OPEN, 3, (2, 3, 1), 1, 251),
        new(Late, LevelState.CAN_OPEN, 3, (2, 3, 1), 2, 360),
        new(Late, LevelState.OPENING, 3, (3, 3, 2), 3, 424),
        new(Late, LevelState.CAN_GET, 3, (3, 3, 2), 3, 424),
        new(Late, LevelState.EMPTY, 3, (3, 3, 3), 4, 425),
    ];
}
