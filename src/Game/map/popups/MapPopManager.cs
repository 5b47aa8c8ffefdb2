using Foundation;
using Game.App;
using Game.Rewards;
using Game.Shop;

namespace Game.Map;

/// <summary>Windows that wait for a quiet moment on the map, the lowest slot first.</summary>
public static partial class MapPopManager
{
    /// <summary>For all that is not urgent.</summary>
    public const int CommonSlot = 5;

    /// <summary>Enough for every window that ever waits: a day can begin with many, and a refused one may hold a gift.</summary>
    public const int SlotCount = 24;

    private static readonly UIWindow?[] InMapNeedPopWindowList = new UIWindow?[SlotCount];

    /// <summary>In the order in which they will be shown.</summary>
    public static IEnumerable<UIWindow> Waiting => InMapNeedPopWindowList.OfType<UIWindow>();

    /// <summary>Queues a window in the first free slot from <paramref name="order"/> on. False if it waits already, or there is no room.</summary>
    public static bool SetPopWindowInMap(UIWindow? window, int order)
    {
        if (window is null || order < 0 || InMapNeedPopWindowList.Contains(window))
        {
            return false;
        }

        int slot = Array.IndexOf(InMapNeedPopWindowList, null, Math.Min(order, InMapNeedPopWindowList.Length));
        if (slot < 0)
        {
            Log.Error("Too more pop ui in map please check again!");
            return false;
        }

        InMapNeedPopWindowList[slot] = window;
        return true;
    }

    /// <summary>Queues a window that is not urgent. False if it waits already, or there is no room.</summary>
    public static bool Queue<T>()
        where T : UIWindow, new() => SetPopWindowInMap(Windows.Get<T>(), CommonSlot);

    /// <summary>The same for a window that the player can open too. False also if they were quicker: a login can end at any time.</summary>
    public static bool Invite<T>(int order = CommonSlot)
        where T : UIWindow, new()
    {
        T window = Windows.Get<T>();
        return Windows.State?.Holds(window) != true && SetPopWindowInMap(window, order);
    }

    /// <summary>Queues a window that the player has to see. Until it is fully shown, its news stay in the save.</summary>
    public static void Queue(MapNews news, UIWindow window)
    {
        Journey.Announce(news);
        window.ShowFinishEffect += () => Journey.NoteSeen(news);
        SetPopWindowInMap(window, CommonSlot);
    }

    /// <summary>Takes the next one out of the queue.</summary>
    public static UIWindow? GetMapPopWindow() => Take<UIWindow>();

    /// <summary>Takes the next one of a class, whatever waits before it.</summary>
    public static T? Take<T>()
        where T : UIWindow
    {
        T? next = InMapNeedPopWindowList.OfType<T>().FirstOrDefault();
        Drop(next);
        return next;
    }

    /// <summary>Takes it out, if it waits: whoever opens a window in another way doesn't want it a second time.</summary>
    public static void Drop(UIWindow? window)
    {
        if (window is not null && Array.IndexOf(InMapNeedPopWindowList, window) is >= 0 and var slot)
        {
            InMapNeedPopWindowList[slot] = null;
        }
    }

    public static bool HasMapPopWindow() => Array.Exists(InMapNeedPopWindowList, static window => window is not null);

    public static int GetPopWindowCount() => Waiting.Count();

    /// <summary>The subscriber's box stays: it was paid for, and tomorrow it is gone.</summary>
    public static void ClearMapPopWindow()
    {
        Waiting.OfType<UIGift>().FirstOrDefault()?.popPos = GiftBagManager.PopPos.None;
        UIWindow? box = Waiting.OfType<UISubscribeReward>().FirstOrDefault();
        Array.Clear(InMapNeedPopWindowList);
        SetPopWindowInMap(box, CommonSlot);
    }

    internal static void Forget()
    {
        Array.Clear(InMapNeedPopWindowList);
        Invitations.AreSpared = null;
        _lastPopActivity = 0;
        _lastPopDailyTime = 0;
        _lastPopGiftPackTime = 0;
        _challengePopSpace = 0;
    }
}
