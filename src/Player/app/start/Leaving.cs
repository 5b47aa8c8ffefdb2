using Foundation;
using Game.Config;
using Game.Shop;

namespace Game.App;

/// <summary>What is noted of a player who ends the game, and what they leave behind. Who never came past the title leaves nothing.</summary>
public static class Leaving
{
    public static void Settle()
    {
        if (!GlobalVars.InitFinished)
        {
            return;
        }

        Guard.Run("noting a quit without hearts", NoteQuitWithoutHearts);
        Guard.Run("leaving reminders", static () => NotificationManager.Singleton?.PushNotification());
    }

    /// <summary>Who stops for want of a heart is more likely to buy one, and might have had one.</summary>
    private static void NoteQuitWithoutHearts()
    {
        if (HeartManager.HeartCount > 0 || LocalUser.Current.GameStatistics is not { } statistics)
        {
            return;
        }

        LocalUser.Current.ChangePayScore(PayScores.NoHeartQuit, 0);
        if (HeartItems.AnyOwned)
        {
            statistics.DontUseHeartItemWhenNoHeart++;
        }
        else if (LocalUser.Current.Coins > CapsConfig.GetItemPrice(PurchasedItem.Item_AddOneHeart))
        {
            statistics.DontUseGoldWhenNoHeart++;
        }
    }
}
