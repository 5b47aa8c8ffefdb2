using Engine.Scenes;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.IngameUi;

/// <content>What was booked is shown on its way to the counters. Nothing can be seen flying yet, but flights take their time and call back.</content>
public partial class HudManager
{
    private const float FlightSeconds = 0.5f;

    /// <summary>A counter waits no longer for a flight, unless a window still shows the goods.</summary>
    private const double Patience = 3;

    private readonly List<(HudFlyEffect Counter, int Amount, UIWindow? Window, double Until)> _holds = [];
    private readonly List<string> _flights = [];

    /// <summary>All that were asked for, such as "Gold 50", the latest last.</summary>
    public IReadOnlyList<string> Flights => _flights;

    private static double Now => Timer.GetGameTimeSinceStartUp();

    /// <summary>Lets a counter show less than is booked until the next flight to it lands. It lets go by itself if none comes.</summary>
    /// <param name="window">Shows the goods: the counter waits for as long as that can be seen, and for what it said last.</param>
    public void Hold(HudFlyEffect counter, int amount, UIWindow? window = null)
    {
        _holds.RemoveAll(hold => !Lasts(hold.Window, hold.Until) || (window is not null && (hold.Window, hold.Counter) == (window, counter)));
        _holds.Add((counter, amount, window, window is null ? Now + Patience : Now));
    }

    /// <summary>The number on a counter: what the player owns, but for what is still on its way.</summary>
    public int Shown(HudFlyEffect counter)
    {
        long shown = counter switch
        {
            HudFlyEffect.Gold => LocalUser.Current.Coins,
            HudFlyEffect.PetPoint => LocalUser.Current.PetPoint,
            _ => HeartManager.HeartCount,
        };
        foreach ((HudFlyEffect held, int amount, UIWindow? window, double until) in _holds)
        {
            shown -= held == counter && Lasts(window, until) ? amount : 0;
        }

        return (int)Math.Max(shown, 0);
    }

    /// <returns>The seconds until all has landed; 0 when nothing flies.</returns>
    public float PlayFlyEffect(HudFlyEffect effect, Node from, int addnum)
    {
        if (addnum <= 0)
        {
            return 0;
        }

        _flights.Add($"{effect} {addnum}");
        for (int i = 0; i < _holds.Count; i++)
        {
            if (_holds[i].Counter == effect && Lasts(_holds[i].Window, _holds[i].Until))
            {
                _holds[i] = (effect, _holds[i].Amount, null, Now + FlightSeconds);
            }
        }

        return FlightSeconds;
    }

    /// <summary>Brings out the bag and flies an item into it.</summary>
    public virtual void PlayFlyItem(PurchasedItem item, Node from, int num, Action? endCb) => FlyItem(item, from, num, endCb);

    /// <summary>The same for several, each from its own place.</summary>
    public virtual void PlayFlyItems(IReadOnlyList<PurchasedItem> items, IReadOnlyList<Node> froms, IReadOnlyList<int> nums, Action? endCb)
    {
        for (int i = 0; i < items.Count; i++)
        {
            FlyItem(items[i], froms[i], nums[i], i == 0 ? endCb : null);
        }
    }

    /// <summary>The flight alone; free hearts go to the heart.</summary>
    public virtual void FlyItem(PurchasedItem item, Node from, int num, Action? endCb)
    {
        _flights.Add($"{item} {num}");
        if (endCb is not null)
        {
            Timer.AddDelayFunc(FlightSeconds, endCb);
        }
    }

    private static bool Lasts(UIWindow? window, double until) => window?.Visible ?? Now < until;
}
