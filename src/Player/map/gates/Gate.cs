using Game.App;
using Game.Booking;
using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>A gate as this player meets it, and what it still asks for.</summary>
public sealed class Gate(BlockerData data)
{
    internal const string Reason = "Blocker";

    private const PurchasedItem Key = PurchasedItem.ItemPreGame_UnlockLevel;

    /// <summary>The one whose window is open.</summary>
    public static Gate Current => new(CapsConfig.Blockers[GlobalVars.CurBlockerIndex]);

    /// <summary>The one that keeps the player from the next stage.</summary>
    public static Gate? InTheWay => CapsConfig.Blockers.Select(static data => new Gate(data)).FirstOrDefault(static gate => gate.IsInTheWay);

    /// <summary>Those of the map's stages; riddles open no gate.</summary>
    public static int Stars => LocalUser.Current.StageStars.Take(LocalUser.Current.StageAvailableCount).Sum();

    /// <summary>In coins, for who has no key.</summary>
    public static int Price => CapsConfig.GetItemPrice(Key);

    public static bool HasKey => GameUserItemManager.Instance.GetItemCount(Key) > 0;

    public static bool HasVideo => GlobalVars.Ads?.CanPlayVideo(Placement) == true;

    public BlockerData Data => data;

    /// <summary>As it looks on the map.</summary>
    public string Picture => $"AreaGate{CapsConfig.Blockers.IndexOf(data) + 1}";

    /// <summary>The player stands before it, and it is still shut.</summary>
    public bool IsInTheWay => Journey.IsAtClosedGate && Journey.Newest == data.Stage;

    public bool HasItsStars => Stars >= data.UnLockStar;

    /// <summary>It can be opened for its stars, and the player hasn't seen that.</summary>
    public bool IsNews => HasItsStars && Journey.Owes(MapNews.Gate);

    /// <summary>How many have been watched for it, over all runs.</summary>
    public Saved<int> Videos => new($"BlockerStage_{data.Stage}", 0);

    /// <summary>Even where a table has lowered the need below the count, it takes a video to open the gate.</summary>
    public int VideosLeft => Math.Max(data.UnLockUser - Videos.Value, 1);

    private static string Placement => AdPlacement.Of("blocker");

    /// <summary>The win may have brought the player to a gate that has its stars, or, wherever on the map it was, the last of them.</summary>
    public static void BookWin(StageOutcome won)
    {
        int gained = Math.Max(won.Stars - won.StarsBefore, 0);
        if (InTheWay is { HasItsStars: true } gate && (won.IsFirstWin || Stars - gained < gate.Data.UnLockStar))
        {
            Journey.Announce(MapNews.Gate);
        }
    }

    /// <summary>Takes a key, or else coins. False when the player has neither.</summary>
    public static bool Pay()
    {
        if (Ledger.Spend(RewardValue.Item(Key), Reason))
        {
            return true;
        }

        if (!Ledger.Spend(RewardValue.Coins(Price), Reason))
        {
            return false;
        }

        Analytics.ItemPurchase($"{Key}", 1, Price);
        Analytics.ItemUse($"{Key}", 1);
        return true;
    }

    /// <param name="counted">The video is counted. It hears whether that was the last one, and the gate can be opened.</param>
    public void Watch(Action<bool> counted)
    {
        Analytics.DesignEvent("Ads:Blocker");
        GlobalVars.Ads?.ShowVideo(Count, Placement);

        void Count()
        {
            Videos.Value++;
            counted(Videos.Value >= data.UnLockUser && IsInTheWay);
        }
    }
}
