using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Modes;
using Game.Shop;

namespace Game.Rewards;

/// <inheritdoc cref="PetPosition"/>
public sealed class UIBuyPetPosition : UIWindow
{
    private Button BuyPositionPetPointBtn => field ??= GetChildComponent<Button>();

    private PetPosition _position = new(PurchasedItem.Item_PetPosition1);
    private bool _bought;

    /// <param name="index">Of the slot. One that isn't for sale opens nothing.</param>
    public static void BuyPosition(int index)
    {
        if (PetPosition.ForSale(index) is { } position)
        {
            Windows.Open<UIBuyPetPosition>(window => window._position = position);
        }
    }

    public override void OnCreate()
    {
        AddButtonClick("CancelPositionBtn", Close);
        AddButtonClick("BuyPositionGoldBtn", BuyWithCoins);
        BuyPositionPetPointBtn.OnClick = BuyWithPoints;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _bought = false;
        GetChildComponent<Label>("Title").Key = _position.Item.NameKey();
        GetChildComponent<Label>("Use").Key = _position.Item.IntroKey();
        GetChildComponent<Sprite>("Seat").Picture = $"{_position.Item}";
        GetChildComponent<PriceTag>("BuyPositionGoldBtn").ShowCoins(_position.Price);
        GetChildComponent<PriceTag>("BuyPositionPetPointBtn").ShowPetPoints(_position.Price);
        BuyPositionPetPointBtn.SetUsable(LocalUser.Current.PetPoint >= _position.Price);
    }

    private void BuyWithCoins()
    {
        if (_bought)
        {
            return;
        }

        if (_position.BuyWithCoins())
        {
            Leave();
        }
        else
        {
            UIStore.OfferCoins(PetPosition.Reason);
        }
    }

    private void BuyWithPoints()
    {
        if (!_bought && _position.BuyWithPoints())
        {
            Leave();
        }
    }

    private void Leave()
    {
        _bought = true;
        GlobalVars.Sounds?.PlaySound("Purchase");
        Close();
        UIChallengeList.Shown?.RefreshPetPosition();
    }
}
