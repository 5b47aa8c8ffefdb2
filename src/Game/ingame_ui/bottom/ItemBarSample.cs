using Engine.Scenes;
using Engine.Ui;
using Game.Config;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>A bar of items in the gallery, without a stage. Its items can be picked up and put back.</summary>
public sealed class ItemBarSample : Component
{
    /// <summary>For each button its store and count, such as "Normal:3 FreeBox:1 Time:2 locked".</summary>
    public string Stock { get; set; } = "";

    /// <summary>The item that is in the hand at first.</summary>
    public PurchasedItem Aimed { get; set; } = PurchasedItem.None;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        var layout = BottomLayout.Of(GameEnviroment.Instance.CurSkin);
        ItemButton[] buttons = [.. BarItems.All.Select((item, index) => new ItemButton(Node, index, item, layout))];
        var prompt = new ItemPrompt(Node, buttons);
        prompt.Reset();
        Node.Find<Button>("CancelBtn")!.OnClick = Node.Find<Button>("BtnUseItem")!.OnClick = prompt.Close;
        foreach ((ItemButton button, string stock) in buttons.Zip(Stock.Split(' ')))
        {
            Show(button, stock.Split(':'));
            button.Node.Get<Button>()!.OnClick = () => prompt.Open(button);
            if (button.Item == Aimed)
            {
                prompt.Open(button);
            }
        }
    }

    private static void Show(ItemButton button, string[] stock)
    {
        if (stock is [string store, string count])
        {
            button.Show(Enum.Parse<UserItemType>(store), count.ToInt(), suggested: false);
        }
        else
        {
            button.ShowLocked();
        }
    }
}
