/*
 * Ties the reminders to the rest of the game: news of a reminder leads to OfferGift, which fills
 * the gift window and hands it to the map's pop-ups. It also reports the reminders' state for a
 * dump and checks their configuration table.
 */
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.Config;
using Game.Map;
using Game.Shop;
using static Game.App.NotificationManager;

namespace Game.App;

/// <summary>The reminders, and the window of their gifts.</summary>
internal sealed class RemindersFeature : Feature
{
    /// <summary>
    /// The news may be sent only while a gift waits, as neither the manager nor the gift is checked
    /// for null.
    /// </summary>
    public override void Listen() => News.Listen<ReminderNews>(static _ => OfferGift(Singleton!.WaitingGift!));

    public override void AddTo(Dump dump) => dump.Add("reminders", () => Singleton is not { } reminders ? [] : new JsonObject
    {
        ["registered"] = new JsonArray([.. reminders.Device.Registered.Select(reminder => new JsonObject { ["due"] = $"{reminder.Due:s}", ["text"] = reminder.Text })]),
        ["promised"] = new JsonArray([.. reminders.Promised.Select(item => new JsonObject { ["due"] = $"{item.TriggerTime:s}", ["gift"] = item.RewardText })]),
        ["giftWaits"] = reminders.WaitingGift is not null,
    });

    public override void Check(ConfigCheck check)
    {
        foreach (NotificationItem row in ReadTable())
        {
            check.Text(Table, row.Content);
            check.That(Enum.IsDefined(row.NotificationType) && Enum.IsDefined(row.PushType), $"{Table}: {row.Content} is of no known type");
            // Compares two yes-or-no answers, so a reward without goods fails, and so do goods on
            // any other push type.
            check.That(row.PushType == PushType.Reward == (row.Rewards.Items.Count > 0), $"{Table}: {row.Content} needs a gift only with push type 4, and then one");
            row.Rewards.Items.FindAll(goods => goods.Type == GameRewardType.Item).ForEach(goods => check.Item(Table, (int)goods.ItemId));
        }
    }

    private static void OfferGift(NotificationItem item)
    {
        UINoticeAlert alert = Windows.Get<UINoticeAlert>();
        // A window already held keeps its present gift and is not queued twice.
        if (Windows.State?.Holds(alert) != true)
        {
            alert.SetPushItem(item);
            MapPopManager.SetPopWindowInMap(alert, MapPopManager.CommonSlot);
        }
    }
}
