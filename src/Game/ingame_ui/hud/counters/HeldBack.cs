using Game.App;
using Game.Map;

namespace Game.IngameUi;

/// <summary>What is booked already but kept off one counter until it has been seen to arrive. Nothing is kept for ever.</summary>
internal sealed class HeldBack
{
    /// <summary>A counter waits no longer for a flight, unless a window still shows the goods, or is yet to do so on the map.</summary>
    private const double Patience = 3;

    private readonly List<Share> _shares = [];

    public long Amount
    {
        get
        {
            _shares.RemoveAll(static share => !share.Lasts);
            long sum = 0;
            foreach (Share share in _shares)
            {
                sum += share.Amount;
            }

            return sum;
        }
    }

    private static double Now => Timer.GetGameTimeSinceStartUp();

    public void Add(int amount, UIWindow? window)
    {
        _shares.RemoveAll(share => window is not null && share.Window == window);
        _shares.Add(new Share { Amount = amount, Window = window, Until = Now + Patience });
    }

    /// <summary>A flight takes over as much of what waits as it carries, for as long as it flies.</summary>
    /// <returns>Is called at each landing with the number of pictures that were still in the air, and lets go of their part.</returns>
    public Action<int> HandOver(int amount, double seconds)
    {
        var flown = new Share { Flies = true, Until = Now + seconds };
        foreach (Share share in _shares.Where(static share => share is { Flies: false, Lasts: true }))
        {
            int taken = Math.Min(share.Amount, amount - flown.Amount);
            share.Amount -= taken;
            flown.Amount += taken;
        }

        _shares.Add(flown);
        return inTheAir => flown.Amount -= flown.Amount / inTheAir;
    }

    private sealed class Share
    {
        public int Amount { get; set; }

        public UIWindow? Window { get; init; }

        public double Until { get; init; }

        public bool Flies { get; init; }

        public bool Lasts => Window is null ? Now < Until : Window.Visible || MapPopManager.Waiting.Contains(Window);
    }
}
