using System.Text.Json;
using Foundation;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Game.App;

/// <summary>What the player finds who comes back after a reminder's time: of each list, what one reminder has promised.</summary>
public partial class NotificationManager
{
    private static readonly Saved<string> SavedList = new("SaveNotification", "[]");

    /// <summary>A gift waits here until it is paid, whatever the next farewell puts into the list.</summary>
    private static readonly Saved<string> SavedGift = new("NotificationGift", "[]");

    private List<NotificationItem> _pushedNotifications = [];

    /// <summary>The reminders that promise something to who is away from now on.</summary>
    public IReadOnlyList<NotificationItem> Promised => _pushedNotifications;

    /// <summary>The reminder whose gift has come due and isn't paid yet.</summary>
    public NotificationItem? WaitingGift { get; private set; }

    /// <summary>The latest whose time has come.</summary>
    private NotificationItem? Due => _pushedNotifications.Where(static item => item.TriggerTime <= SteadyClock.Now).MaxBy(static item => item.AlertDay);

    public void LoadPushNotification()
    {
        _pushedNotifications = Load(SavedList);
        WaitingGift = Load(SavedGift).FirstOrDefault();
    }

    /// <summary>Of the reminder that has opened the game, if it is one that promised something.</summary>
    public NotificationType GetPushType()
    {
        int? id = null;
        Guard.Run("asking for the opening reminder", () => id = Device.GetPushId());
        return _pushedNotifications.Find(item => item.Id == id)?.NotificationType ?? NotificationType.None;
    }

    public void RemovePushBackFlag()
    {
        Log.Info("RemovePushBackFlag");
        Guard.Run("answering the opening reminder", Device.RemovePushBackFlag);
    }

    /// <summary>Keeps the promise of the latest reminder whose time has come, and drops the others.</summary>
    public void PopNotification()
    {
        if (WaitingGift is null && Due is { } due)
        {
            _pushedNotifications = [];
            SavedList.Delete();
            Keep(due);
        }

        if (WaitingGift is not null)
        {
            DoPopNotification(WaitingGift);
        }
    }

    /// <summary>Pays the gift that waits. False if none does.</summary>
    public bool TakeGift()
    {
        if (WaitingGift is not { Rewards: var gift })
        {
            return false;
        }

        WaitingGift = null;
        SavedGift.Delete();
        Promise();
        if (!Ledger.Grant(gift, "BackUser"))
        {
            return false;
        }

        gift.Items.FindAll(goods => goods.Type == GameRewardType.Gold).ForEach(coins => Analytics.CurrencyReward(coins.Value, "NoticeReward"));
        Analytics.DesignEvent("Notification:BackUser");
        return true;
    }

    /// <summary>Offers the gift, which is paid by <see cref="TakeGift"/>. Until then this is called again and again.</summary>
    protected virtual void DoPopNotification(NotificationItem item)
    {
    }

    private static void Save(Saved<string> list, List<NotificationItem> items) => list.Value = JsonSerializer.Serialize(items);

    private static List<NotificationItem> Load(Saved<string> list)
    {
        try
        {
            return [.. JsonSerializer.Deserialize<List<NotificationItem?>>(list.Value)?.OfType<NotificationItem>() ?? []];
        }
        catch (JsonException)
        {
            list.KeepAside();
            list.Delete();
            return [];
        }
    }

    private static void AskForFriendship(int count) => CloudStore.Instance!.GetNominationFriends(
        strangers => strangers.Take(count).ToList().ForEach(stranger => CloudStore.Instance.UploadGameMessage(stranger.UserId, KiiMsgType.SendFriendRequest)),
        onError: null);

    private void Keep(NotificationItem item)
    {
        switch (item.PushType)
        {
            case PushType.Likes when CloudStore.IsLoggedIn:
                CloudGameUser.Current.PublicData.Sentiment += item.TmpValue;
                SyncRules.TakeLikes(CloudGameUser.Current);
                break;
            case PushType.FriendRequests when CloudStore.IsLoggedIn:
                AskForFriendship(item.TmpValue);
                break;
            case PushType.Reward:
                WaitingGift = item;
                Save(SavedGift, [item]);
                break;
        }
    }
}
