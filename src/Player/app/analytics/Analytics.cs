using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>
/// The one recorder of what players do. Nothing leaves the machine: events go to the log, and a failure
/// there changes nothing in the game.
/// </summary>
public static class Analytics
{
    private static readonly Saved<int> UsedItems = new("UsedItemCount", 0);

    /// <summary>An event of free form, if the edition records them.</summary>
    public static void DesignEvent(string id, float value = 0)
    {
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Record("design event", ("id", id), ("value", value));
        }
    }

    /// <summary>Coins, hearts or items came from a source or went into a sink.</summary>
    public static void ResourceEvent(string flow, string currency, long amount, string itemType, string itemId) =>
        Record("resource event", ("flow", flow), ("currency", currency), ("amount", amount), ("type", itemType), ("item", itemId));

    /// <summary>An item was bought for coins.</summary>
    public static void ItemPurchase(string item, int count, int priceOfOne) =>
        Record("item bought", ("item", item), ("count", count), ("price", priceOfOne));

    /// <summary>What was bought for coins was used up at once.</summary>
    public static void ItemUse(string item, int count) => Record("item used", ("item", item), ("count", count));

    /// <summary>An event of free form for the second service, the one of missions and virtual currency.</summary>
    public static void CustomEvent(string id) => Record("custom event", ("id", id));

    /// <summary>An event of free form for both services.</summary>
    public static void SharedEvent(string id)
    {
        DesignEvent(id);
        CustomEvent(id);
    }

    /// <summary>An event for the second service with one field.</summary>
    public static void CustomEvent(string id, string field, object value) => Record("custom event", ("id", id), (field, value));

    /// <summary>The player wants to pay money.</summary>
    public static void ChargeRequest(long order, string item, float price, long coins, string payType) => Record(
        "charge requested", ("order", order), ("item", item), ("amount", price), ("currency", GameEnviroment.Instance.Currency), ("coins", coins), ("type", payType));

    public static void ChargeSuccess(long order) => Record("charge succeeded", ("order", order));

    /// <param name="signed">The store has vouched for it with a receipt.</param>
    public static void RevenueEvent(long order, int cents, string itemType, string itemId, string cartType, bool signed) => Record(
        "revenue event", ("order", order), ("currency", GameEnviroment.Instance.Currency), ("cents", cents), ("type", itemType), ("item", itemId), ("cart", cartType), ("signed", signed));

    /// <summary>An <see cref="AttributionEvent"/> that has earned US dollars.</summary>
    public static void AttributionRevenue(string token, float dollars)
    {
        if (token.Length > 0)
        {
            Record("attribution event", ("token", token), ("revenue", dollars), ("currency", "USD"));
        }
    }

    /// <summary>Coins were given for nothing.</summary>
    public static void CurrencyReward(int coins, string reason) => Record("coins rewarded", ("coins", coins), ("reason", reason));

    /// <summary>Says which build and which account the records are of, and that play begins.</summary>
    public static void InitAnalytics()
    {
        GameEnviroment build = GameEnviroment.Instance;
        Record("build", ("project", build.AnalyticsProject), ("version", build.DesignAnalyticsVersion), ("channel", build.ChannelName));
        Record("attribution started", ("production", build.AttributionProductionMode));
        StartPlay();
        Record("account", ("type", "anonymous"), ("server", $"Group{GlobalVars.ABTest}"));
    }

    /// <summary>The player has a name now, chosen or from a social network.</summary>
    public static void RegisterAccount(string name) => Record("account", ("type", "registered"), ("name", name));

    /// <summary>How far a stage has come, if the edition records that: "Start", "Complete" or "Fail".</summary>
    public static void Progression(string status, string first, string second = "", string third = "", int score = 0)
    {
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Record("progression", ("status", status), ("first", first), ("second", second), ("third", third), ("score", score));
        }
    }

    /// <summary>The same by the level's name: "start", "complete" or "fail".</summary>
    public static void LevelEvent(string what, string level, int number = 0)
    {
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Record($"level {what}", ("id", level), ("number", number));
        }
    }

    /// <summary>The newest stage that is open to the player.</summary>
    public static void SetLevel(int level) => Record("player level", ("level", level));

    public static void BeginMission(string id) => Record("mission begun", ("id", id));

    public static void CompleteMission(string id) => Record("mission completed", ("id", id));

    /// <summary>A mission without a length: a point on the way that was reached.</summary>
    public static void PassMission(string id)
    {
        BeginMission(id);
        CompleteMission(id);
    }

    public static void FailMission(string id, string cause) => Record("mission failed", ("id", id), ("cause", cause));

    /// <summary>An event of the attribution service; editions without a token for it don't report it.</summary>
    public static void AttributionEvent(string token)
    {
        if (token.Length > 0)
        {
            Record("attribution event", ("token", token));
        }
    }

    /// <summary>The player begins to play: at the start and on coming back from a pause.</summary>
    public static void StartPlay() => Record("play started", ("channel", $"{GameEnviroment.Instance.ChannelName}{GlobalVars.ABTest}"));

    public static void EndPlay() => Record("play ended");

    /// <summary>A booster was used, by the name of its <see cref="Shop.PurchasedItem"/>.</summary>
    public static void SubmitUseItemData(string itemName)
    {
        if (itemName == nameof(Shop.PurchasedItem.None))
        {
            Log.Error("Item None");
            return;
        }

        string mode = GlobalVars.CurAppFlow switch
        {
            TAppFlow.GameMode_Challenge => "Challenge_",
            TAppFlow.GameMode_Riddle => "Riddle_",
            _ => "",
        };
        Record("item used", ("item", mode + itemName));
        UsedItems.Value++;
    }

    /// <summary>Says which group the player belongs to: by test, by coins and by progress.</summary>
    public static void ResetCustomDimensions() => Record(
        "player group",
        ("test", GlobalVars.ABTest == 0 ? "UserA" : "UserB"),
        ("coins", PlayerGroups.OfCoins(LocalUser.Current.Coins)),
        ("stages", PlayerGroups.OfStages(LocalUser.Current.StageAvailableCount)));

    private static void Record(string what, params (string Name, object? Value)[] values) =>
        Guard.Run("recording an event", () => Log.Info(what, values));
}
