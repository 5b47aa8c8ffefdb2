using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The boosters that cost coins. <see cref="UIGetItem"/> sells them.</summary>
internal sealed class ItemShelf(UIStore store) : StoreShelf(store, "StoreItemTrans")
{
    private readonly List<GameItem> _goods = [.. CapsConfig.GameItems.Where(row => row is { IsStore: true, StoreOrder: > 0 }).OrderBy(row => row.StoreOrder)];
    private readonly CellList _cells = new(store.GetChild("Item"));

    public override void Refresh()
    {
        StoreLayout layout = StoreLayout.Current;
        foreach ((int i, Node cell) in _cells.Show(_goods.Count).Index())
        {
            GameItem goods = _goods[i];
            cell.Name = $"Item{i}";
            cell.Position = layout.ItemPlace(i, _cells.First.Position.Y);
            cell.Find<Label>("ItemName")!.Key = goods.Item.NameKey();
            cell.Find<Sprite>("ItemIcon")!.Picture = goods.Item.Picture();
            cell.Find<PriceTag>("Buy")!.ShowCoins(goods.Price);
            cell.Find<Button>("ItemBtn")!.OnClick = () => Choose(goods);
        }

        // The keeper and his wares stand where the third row has room.
        Store.GetChild("Keeper").Active = Store.GetChild("Presents").Active = Store.GetChild("Till").Active = _goods.Count <= (2 * layout.ItemColumns) + 1;
    }

    private void Choose(GameItem goods)
    {
        if (LocalUser.Current.Coins < goods.Price)
        {
            Store.OfferCoinTab();
            return;
        }

        Windows.Get<UIGetItem>().ShowItems(goods.Item);
    }
}
