using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Sells the second and the third slot of the challenge, for coins or for as many pet points.</summary>
public sealed class UIBuyPetPosition : UIWindow
{
    private const string Reason = "PetPos";

    private PurchasedItem _item = PurchasedItem.Item_PetPosition1;
    private Button _pointsBtn = null!;
    private bool _bought;

    private int Price => CapsConfig.GetItemPrice(_item);

    /// <param name="index">Of the slot: 1 or 2. No other is for sale.</param>
    public static void BuyPosition(int index)
    {
        if (index is 1 or 2 && index >= LocalUser.Current.ChallengeTakePetCount)
        {
            Windows.Open<UIBuyPetPosition>(window => window._item = index == 1 ? PurchasedItem.Item_PetPosition1 : PurchasedItem.Item_PetPosition2);
        }
    }

    public override void OnCreate()
    {
        AddButtonClick("CancelPositionBtn", Close);
        AddButtonClick("BuyPositionGoldBtn", BuyWithCoins);
        _pointsBtn = AddButtonClick("BuyPositionPetPointBtn", () => Buy(RewardValue.PetPoints(Price)));
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _bought = false;
        GetChildComponent<Label>("Title").Key = _item.NameKey();
        GetChildComponent<Label>("Use").Key = _item.IntroKey();
        GetChildComponent<Sprite>("Seat").Picture = $"{_item}";
        GetChildComponent<PriceTag>("BuyPositionGoldBtn").ShowCoins(Price);
        GetChildComponent<PriceTag>("BuyPositionPetPointBtn").ShowPetPoints(Price);
        _pointsBtn.SetUsable(LocalUser.Current.PetPoint >= Price);
    }

    private void BuyWithCoins()
    {
        if (Buy(RewardValue.Coins(Price)))
        {
            Analytics.ItemPurchase($"{_item}", 1, Price);
            Analytics.ItemUse($"{_item}", 1);
        }
        else if (!_bought)
        {
            UIStore.OfferCoins(Reason);
        }
    }

    private bool Buy(RewardValue price)
    {
        if (_bought || !Ledger.Spend(price, Reason))
        {
            return false;
        }

        _bought = true;
        PetManager.UnlockPetPosition();
        CloudLoginManager.Instance?.UploadUserData();
        GlobalVars.Sounds?.PlaySound("Purchase");
        Close();
        UIChallengeList.Shown?.RefreshPetPosition();
        return true;
    }
}
