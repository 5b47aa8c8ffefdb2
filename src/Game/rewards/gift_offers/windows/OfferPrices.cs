using Engine.Scenes;
using Engine.Ui;

namespace Game.Rewards;

/// <summary>What an offer would cost, struck out, and beside it what it does, unless the button below says just that.</summary>
public sealed class OfferPrices : Component
{
    public void Show(string old, string now, string onButton)
    {
        Node.Find<Label>("PriceOld")!.Text = old;
        Label price = Node.Find<Label>("PriceNow")!;
        price.Text = now;
        price.Node.Active = now != onButton;
        Node.Get<Table>()!.Reposition();
    }
}
