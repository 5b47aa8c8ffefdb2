using Engine.Motion;
using Engine.Ui;
using Game.Config;
using static Game.Shop.UIStore;

namespace Game.Shop;

/// <summary>The three tabs of the store. The open one is lit; in one edition a marker slides to it instead.</summary>
internal sealed class StoreTabs
{
    private const float MarkerHeight = 65;

    private readonly Button[] _buttons;
    private readonly TweenPosition _marker;
    private Button? _current;

    public StoreTabs(UIStore store, Action<StoreTab> pressed)
    {
        _buttons = [.. All.Select(tab => store.AddButtonClick($"TabBtn{(int)tab + 1}", () => pressed(tab)))];
        _marker = store.GetChildComponent<TweenPosition>("SlideBtn");
        _marker.Node.Active = Slides;
    }

    public static IEnumerable<StoreTab> All => [StoreTab.GIFT, StoreTab.ITEM, StoreTab.COIN];

    private static bool Slides => GameEnviroment.Instance.CurSkin == SkinName.Larkspire;

    public void Select(StoreTab tab)
    {
        Button chosen = _buttons[(int)tab];
        if (chosen == _current)
        {
            return;
        }

        foreach ((Button button, string goods) in _buttons.Zip(["Packs", "Items", "Coins"]))
        {
            button.Node.Get<Sprite>()!.Picture = $"store_button_{goods}{(button == chosen && !Slides ? "Bright" : "")}_page";
        }

        if (Slides)
        {
            Slide(_current, chosen);
        }

        _current = chosen;
    }

    private static TweenScale SwellOf(Button tab) => tab.Node.GetBelow<TweenScale>()!;

    private void Slide(Button? from, Button to)
    {
        if (from is not null)
        {
            SwellOf(from).PlayBackward();
            from.Enabled = true;
        }

        to.Enabled = false;
        _marker.From = _marker.To;
        _marker.To = to.Node.Position with { Y = MarkerHeight };
        _marker.Finished.Set(SwellOf(to).PlayForward);
        _marker.Restart();
    }
}
