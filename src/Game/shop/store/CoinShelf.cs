using Engine.Scenes;
using Game.Config;

namespace Game.Shop;

/// <summary>The coin packs, in the order that suits the largest purchase so far.</summary>
internal sealed class CoinShelf : StoreShelf
{
    private const float Top = 270;
    private const float TopBelowTimeBag = 60;

    private readonly List<StoreSettingItem> _configs = StoreSetting.LoadStoreSetting();
    private readonly CoinCard[] _cards;
    private readonly TimeBagOffer _timeBag;
    private StoreSettingItem _row = StoreSetting.CatalogueOrder;

    public CoinShelf(UIStore store)
        : base(store, "GoldTrans")
    {
        _cards = [.. Enumerable.Range(1, StoreSetting.Packs).Select(pack => new CoinCard(store, pack))];
        _timeBag = new TimeBagOffer(store);
    }

    /// <summary>The numbers of the packs, from the top.</summary>
    public int[] Shown { get; private set; } = [];

    public int Special => _row.special;

    /// <summary>One channel sells the smallest pack alone.</summary>
    private static bool SellsOnePack => GameEnviroment.Instance is { CurSkin: SkinName.Tinselbay, EditorChannel: Channel.oppo_India };

    public void OfferTimeBag()
    {
        _timeBag.Offer();
        Refresh();
    }

    public override void Refresh()
    {
        if (SellsOnePack || _timeBag.IsOver)
        {
            _timeBag.Withdraw();
        }

        Dictionary<int, PaymentSubItem> products = PaymentManager.GetInstance().GetShopStoreCoinsPackage()
            .Take(SellsOnePack ? 1 : StoreSetting.Packs)
            .ToDictionary(product => product.PayItem.PayIndex);
        float maxPurchase = LocalUser.Current.GameStatistics?.MaxPurchase ?? 0;
        _row = _configs.Find(row => row.HoldsFor(maxPurchase)) ?? _row;
        Shown = Array.FindAll(_row.displays, pack => products.ContainsKey(pack) && pack != _timeBag.PayIndex);

        bool addsHeart = HeartManager.MaxHeartCount == HeartManager.StartHearts && GameEnviroment.Instance.PurchaseExtraHeart;
        StoreLayout layout = StoreLayout.Current;
        foreach (CoinCard card in _cards)
        {
            int slot = Array.IndexOf(Shown, card.Pack);
            Node node = card.Node;
            node.Active = slot >= 0;
            if (node.Active)
            {
                node.Position = layout.CoinPlace(slot, _timeBag.PayIndex > 0 ? TopBelowTimeBag : Top);
                node.Scale = layout.CoinScale;
                card.Show(products[card.Pack], card.Pack == Special, addsHeart);
            }
        }

        Store.GetChild("HeartTips").Active = addsHeart && Shown.Any(pack => products[pack].AddMaxHeartCount > 0);
        Store.GetChild("NoCoinPacks").Active = Shown.Length == 0 && _timeBag.PayIndex == 0;
    }
}
