using Engine.Scenes;
using Game.App;
using Game.BoardView;
using Game.Cloud;

namespace Game.IngameUi;

/// <summary>Coins, pet points and hearts on their way to the counters. With each that lands, its part of the sum is let go.</summary>
internal sealed class CounterFlights(HudCounters counters, FlightStreams streams)
{
    public const float Size = 56;

    private const int LargestSmallSum = 100;
    private const int MostOfLargeSum = 20;
    private const double PraiseDelay = 0.4;

    /// <summary>A stream climbs them once, however long it is.</summary>
    private static readonly string[] Chimes = ["CounterLand1", "CounterLand2", "CounterLand3", "CounterLand4", "CounterLand5", "CounterLand6"];

    public static int PicturesOf(HudFlyEffect effect, int amount) => effect switch
    {
        HudFlyEffect.Heart => amount,
        _ when amount <= LargestSmallSum => amount / 2,
        HudFlyEffect.Gold => Math.Min(MostOfLargeSum, amount / 10),
        _ => MostOfLargeSum,
    };

    public float Fly(HudFlyEffect effect, Node from, int amount)
    {
        if (amount <= 0)
        {
            return 0;
        }

        streams.Note(effect, amount);
        return Fly(counters[effect], counters[effect].Icon.Picture, from, PicturesOf(effect, amount), amount);
    }

    public float FlyFreeHearts(FlownItem hearts, float delay) => Fly(counters.Hearts, $"{hearts.Item}", hearts.From, hearts.Count, amount: 0, delay);

    public void Praise(Node button, Action? callback)
    {
        HudCounter counter = counters[HudFlyEffect.PetPoint];
        counter.Held.Add(Likes.PetPoints, null);
        Timer.AddDelayFunc(PraiseDelay, () =>
        {
            float seconds = Fly(counter, "AddPetPoint2", button, 1, Likes.PetPoints);
            Timer.AddDelayFunc(seconds, () => callback?.Invoke());
        });
    }

    private float Fly(HudCounter counter, string picture, Node from, int pictures, int amount, float delay = 0)
    {
        Action<int>? letGo = null;
        float seconds = streams.Launch(picture, Size, from, counter.Icon.Node, pictures, number =>
        {
            letGo!(pictures - number);
            counter.Land();
            Land(counter, number, pictures);
        }, delay);
        letGo = counter.Held.HandOver(amount, seconds);
        counter.Catch(pictures, seconds);
        return seconds;
    }

    /// <summary>Every second one is heard and seen, or a long stream would be a buzz.</summary>
    private static void Land(HudCounter counter, int number, int of)
    {
        if ((of - number) % 2 == 0 && number > 0)
        {
            return;
        }

        Node icon = counter.Icon.Node;
        counter.Answer();
        GlobalVars.Sounds?.PlaySound(number == of - 1 ? "CounterFull" : Chimes[number * Chimes.Length / of]);
        FlyEffectManager.Singleton.AddEffect("HudCatchEffect", icon, parent: icon.Parent);
    }
}
