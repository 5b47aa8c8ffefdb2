using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>
/// Sells the item in <see cref="GlobalVars.UsingItem"/> for coins, on the spot: one unit, or three for less.
/// It is a pop-up, except in the store, which stays the pop-up behind it.
/// </summary>
public sealed class UIGetItem : UIWindow
{
    private const int PercentForThree = 255;

    private PurchasedItem _item = PurchasedItem.ItemInGame_Hammer;

    /// <summary>What it sells as a pop-up. The store may cover that one, and borrow the window for an item of its own.</summary>
    private PurchasedItem _popUpItem = PurchasedItem.None;

    private bool IsPopUp => Windows.Front == this;

    private bool IsGoing => uiWindowState is UIWindowStateEnum.PlayingHideEffect or UIWindowStateEnum.Hide;

    private int Price => CapsConfig.GetItemPrice(_item);

    private int PriceOfThree => Price * PercentForThree / 100;

    /// <summary>Opens it over the pop-up.</summary>
    public static void PopUp(PurchasedItem item)
    {
        GlobalVars.UsingItem = item;
        Windows.OpenOver<UIGetItem>();
    }

    /// <summary>Shows it beside the pop-ups, as the store does.</summary>
    public void ShowItems()
    {
        ShowWindow();
        GetChild("Dark").Active = true;
    }

    public override void OnCreate()
    {
        AddButtonClick("Buy1Btn", () => Buy(1, Price));
        AddButtonClick("Buy3Btn", () => Buy(3, PriceOfThree));
        AddButtonClick("CloseBtn", Dismiss);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _item = GlobalVars.UsingItem.IsItem() ? GlobalVars.UsingItem : _item;
        _popUpItem = IsPopUp ? _item : _popUpItem;
        foreach (string icon in (string[])["ItemIcon", "OneIcon", "ThreeIcon1", "ThreeIcon2", "ThreeIcon3"])
        {
            GetChildComponent<Sprite>(icon).Picture = _item.ToString();
        }

        GetChild("Dark").Active = false;
        GetChildComponent<Label>("ItemName").Key = _item.NameKey();
        GetChildComponent<Label>("ItemDes").Key = _item.IntroKey();
        GetChildComponent<Label>("PriceOld").Write($"{3 * Price}");
        GetChildComponent<PriceTag>("Buy1Btn").ShowCoins(Price);
        GetChildComponent<PriceTag>("Buy3Btn").ShowCoins(PriceOfThree);
    }

    /// <summary>An item that stayed set would count as being aimed at the board.</summary>
    public override void OnHide() => GlobalVars.UsingItem = IsHeld ? _popUpItem : PurchasedItem.None;

    public override void OnBackKey() => Dismiss();

    private void Buy(int count, int price)
    {
        if (IsGoing)
        {
            return;
        }

        string reason = GlobalVars.CurAppFlow switch
        {
            TAppFlow.GameMode_Normal => "InNormalGame",
            TAppFlow.GameMode_Riddle => "InRiddle",
            _ => "PreGame",
        };
        if (Ledger.Spend(RewardValue.Coins(price), reason, new GameRewards(RewardValue.Item(_item, count))))
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
            Analytics.ItemPurchase(_item.ToString(), count, Price);
            bool isFromShelf = !IsPopUp;
            Dismiss();
            if (GlobalVars.IsInStage && _item.IsUsedOnBoard())
            {
                // It is wanted now.
                Windows.Get<UIGameBottom>().OnItemBought(_item);
            }
            else if (isFromShelf)
            {
                HudManager.Instance?.PlayFlyItem(_item, GetChild("ItemIcon"), count, null);
            }
        }
        else if (IsPopUp)
        {
            UIStore.OfferCoins(reason);
        }
        else
        {
            HideWindow(Windows.Get<UIStore>().OfferCoinTab);
        }
    }

    private void Dismiss()
    {
        if (IsPopUp)
        {
            Close();
        }
        else
        {
            HideWindow(true);
        }
    }
}
