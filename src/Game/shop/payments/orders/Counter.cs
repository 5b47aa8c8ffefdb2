using Game.App;
using Game.Play;

namespace Game.Shop;

/// <summary>Lets a buyer wait on the screen.</summary>
internal sealed class Counter : ICounter
{
    private UIWait? _window;

    public bool IsQuiet => DeliveryShow.IsQuiet;

    public bool IsAsked => Windows.IsVisible<UIStoreSheet>();

    public IPlace Wait(bool mustTell)
    {
        State? state = Windows.State;
        UIWindow? front = Windows.Front;

        // A lost stage has nothing else to show meanwhile, and no other way to end the wait.
        if (mustTell || (StageTry.Current is { End.CanPlayOn: true } && front is null))
        {
            _window = Windows.Get<UIWait>();
            _window.StartWait(Checkout.WaitSeconds, Localization.Get("UIPayWait"), null, null);
        }

        return new BuyersPlace(state, front, _window);
    }

    public void EndWait()
    {
        _window?.EndWait();
        _window = null;
    }
}
