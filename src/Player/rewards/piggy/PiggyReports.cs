using Game.App;
using Game.Config;

namespace Game.Rewards;

/// <summary>What the analytics hear of the piggy bank.</summary>
internal static class PiggyReports
{
    private const string WrenmarshToken = "n4kd7w";

    /// <summary>Part of the events' names, whatever the store asks.</summary>
    private static readonly string[] Prices = ["5.99", "14.99", "49.99"];

    /// <summary>To the first service, then to the second.</summary>
    public static void Send(params string[] events)
    {
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Array.ForEach(events, static name => Analytics.DesignEvent($"Piggy:{name}"));
            Array.ForEach(events, static name => Analytics.CustomEvent($"Piggy:{name}"));
        }
    }

    public static void Filled(PiggyType tier)
    {
        Send("Full_stock");
        Send($"full_level{tier - PiggyType.Free}");
    }

    /// <summary>Before it is emptied.</summary>
    public static void Opened(PiggyManager piggy)
    {
        Send("Open_piggy");
        if (piggy.IsPaid)
        {
            SendWayToPurchase(piggy);
        }

        string fill = piggy.IsPiggyFull() ? "Full_open" : "Not_full_open";
        int level = piggy.CurrType - PiggyType.Free;
        Analytics.DesignEvent($"Piggy:{fill}");
        string[] ofTier = piggy.IsPaid ? [$"purchase:{Prices[level - 1]}", $"purchase_level{level}:{Prices[level - 1]}"] : [$"{fill}_level0"];
        Send([$"Open_piggy_level{level}", .. ofTier]);
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
        {
            Analytics.AttributionEvent(WrenmarshToken);
        }
    }

    /// <summary>One event for each reason why the reminder was queued.</summary>
    public static void SendPushes(PiggyManager piggy, string onLogin, string onFull)
    {
        if (piggy.PushOnLogin)
        {
            Send(onLogin);
        }

        if (piggy.PushOnFull)
        {
            Send(onFull);
        }
    }

    private static void SendWayToPurchase(PiggyManager piggy)
    {
        SendPushes(piggy, "Login_purchase", "mainscreen_purchase");
        if (piggy is { PushOnLogin: false, PushOnFull: false })
        {
            Send("window_purchase");
        }
    }
}
