using Game.App;

namespace Game.Shop;

/// <summary>The screen, and perhaps the window over it, in which an order was placed.</summary>
/// <param name="Wait">Says that one has to wait. Who closes it has given up.</param>
internal sealed record BuyersPlace(State? State, UIWindow? Window, UIWait? Wait) : IPlace
{
    public bool IsLeft => State != Windows.State || (Wait is not null && State?.Holds(Wait) != true);
}
