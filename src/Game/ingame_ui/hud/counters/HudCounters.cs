using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The row of counters at the top of the screen.</summary>
internal sealed class HudCounters
{
    private readonly RollingCounter _coins;
    private readonly RollingCounter _petPoints;

    /// <summary>In the order of <see cref="HudFlyEffect"/>.</summary>
    private readonly HudCounter[] _all;

    public HudCounters(UIHud hud)
    {
        _coins = new RollingCounter(
            HudItem.Coins, hud.Get<Sprite>("StoreBtn"), hud.Get<Widget>("AddCoinBtn"), hud.Get<NumberDrawer>("MoneyNumber"), 0.2f, static () => LocalUser.Current.Coins);
        _petPoints = new RollingCounter(
            HudItem.PetPoints, hud.Get<Sprite>("PetPointIcon"), addButton: null, hud.Get<NumberDrawer>("CampaionPointCount"), 0.1f, static () => LocalUser.Current.PetPoint);
        Hearts = new HeartCounter(hud);
        Stars = new StarCounter(hud);
        _all = [_coins, _petPoints, Hearts];
        hud.OnClickWithoutWindow("AddCoinBtn", OpenStore);
        Jump();
    }

    public HeartCounter Hearts { get; }

    public StarCounter Stars { get; }

    /// <summary>The groups to which something flies.</summary>
    public HudItem Catching
    {
        get
        {
            HudItem groups = HudItem.None;
            foreach (HudCounter counter in _all)
            {
                groups |= counter.IsCatching ? counter.Group : HudItem.None;
            }

            return groups;
        }
    }

    /// <summary>Something is in the air to one of them.</summary>
    public bool AwaitAny => Array.Exists(_all, static counter => counter.Awaits);

    public HudCounter this[HudFlyEffect counter] => _all[(int)counter];

    /// <summary>None for what goes into the bag, or nowhere.</summary>
    public static HudFlyEffect? Of(RewardValue goods) => goods.Type switch
    {
        GameRewardType.Gold => HudFlyEffect.Gold,
        GameRewardType.PetPoint => HudFlyEffect.PetPoint,
        _ => null,
    };

    public void Jump()
    {
        _coins.Jump();
        _petPoints.Jump();
    }

    public void Hurry() => Array.ForEach(_all, static counter => counter.Hurry());

    public void Update(HudItem shown)
    {
        foreach (HudCounter counter in _all)
        {
            if ((shown & counter.Group) != 0)
            {
                counter.Update();
            }
            else
            {
                counter.Rest();
            }
        }
    }

    private static void OpenStore()
    {
        if (GameEnviroment.Instance.HideStore != 1)
        {
            LocalUser.Current.ChangePayScore(PayScores.OpenMall, 0);
        }

        bool sellsCoins = PaymentManager.GetInstance().Catalogue.HasProducts;
        Windows.State?.PopUpStoreUI(sellsCoins ? UIStore.StoreTab.COIN : UIStore.StoreTab.ITEM, popsub: false, "HudCoins");
    }
}
