using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Rewards;

namespace Game.Shop;

/// <summary>The gift packs that can be had, for money or for coins.</summary>
internal sealed class GiftShelf(UIStore store) : StoreShelf(store, "GiftBagTrans")
{
    private const float Top = 320;
    private const int Slots = 6;
    private const int PacksInSight = 4;

    private readonly CellList _cells = new(store.GetChild("GiftItem1"));
    private readonly ScrollView _list = store.GetChildComponent<ScrollView>("GiftList");
    private readonly TweenAlpha _more = store.GetChildComponent<TweenAlpha>("More");
    private bool _scrolled;

    /// <summary>From the top.</summary>
    public GiftBag[] Shown { get; private set; } = [];

    public override void Refresh()
    {
        Shown = [.. CapsConfig.GiftBags.Where(pack => pack.ShowInStore && pack.IsAvailable()).OrderBy(pack => pack.Order)];
        StoreLayout layout = StoreLayout.Current;
        foreach ((int i, Node cell) in _cells.Show(Shown.Length).Index())
        {
            GiftBag pack = Shown[i];
            cell.Name = $"GiftItem{i + 1}";
            cell.Position = new Vector3(0, Top + (i * layout.GiftStep), 0);
            cell.Scale = layout.GiftScale;
            cell.Find<Label>("GiftBagName")!.Text = GiftPacks.NameOf(pack);
            cell.Find<Sprite>("Texture")!.Picture = pack.ImgBg;
            cell.Find<Button>("Texture")!.OnClick = () => Choose(pack);
            ShowPrice(cell, pack);
            ShowGoods(cell.Find("List")!, pack.Rewards.Items);
        }

        Store.GetChild("NoGiftPacks").Active = Shown.Length == 0;
        _more.Node.Active = Shown.Length > PacksInSight;
    }

    /// <summary>An arrow says that there are more packs below, until the list has moved.</summary>
    public void UpdateArrow()
    {
        if (_scrolled != (_list.Offset.Y < -1))
        {
            _scrolled = !_scrolled;
            _more.Play(forward: _scrolled);
        }
    }

    /// <summary>A price in money stands below what the goods are worth.</summary>
    private static void ShowPrice(Node cell, GiftBag pack)
    {
        PaymentSubItem? product = GiftPacks.ProductOf(pack);
        Label worth = cell.Find<Label>("SalePrice")!;
        worth.Text = Dollars.Write(pack.Price, cell.Scene.Services.Texts);
        worth.Node.Active = product is not null;
        PriceTag tag = cell.Find<PriceTag>("Buy")!;
        if (product is null)
        {
            tag.ShowCoins((int)pack.Price);
        }
        else
        {
            tag.ShowText(product.PriceStr);
        }
    }

    private static void ShowGoods(Node list, List<RewardValue> goods)
    {
        for (int i = 0; i < Slots; i++)
        {
            GoodsSlot slot = list.Find<GoodsSlot>($"Item{i + 1}")!;
            slot.Node.Active = i < goods.Count;
            if (slot.Node.Active)
            {
                slot.Show(goods[i]);
            }
        }

        list.Get<GoodsStrip>()!.Reposition();
    }

    private void Choose(GiftBag pack)
    {
        if (!CloudLoginManager.IsSettled)
        {
            Store.CheckNetState();
            return;
        }

        if (!GiftPacks.CostsCoins(pack))
        {
            Store.BuyGiftBag(pack.Id, null);
        }
        else if (LocalUser.Current.Coins < pack.Price)
        {
            Store.OfferCoinTab();
        }
        else
        {
            UIMessageBox.SetFontSize(GameEnviroment.Instance.CurLanguage == Language.Chinese ? 40 : 30);
            UIStore.Ask(Localization.Get("PurchaseGiftConfirm", GiftPacks.NameOf(pack)), issub: false, () =>
            {
                // The goods take the place of the question.
                if (!Store.BuyGiftBag(pack.Id, null))
                {
                    Windows.CloseFront();
                }
            });
            UIMessageBox.Costs();
        }
    }
}
