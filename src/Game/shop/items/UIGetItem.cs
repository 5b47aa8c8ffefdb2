using Engine.Ui;
using Game.App;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>
/// Sells the item in <see cref="GlobalVars.UsingItem"/> for coins, on the spot: one unit, or three for less.
/// It is a pop-up, except in the store, which stays the pop-up behind it.
/// </summary>
public sealed class UIGetItem : UIWindow
{
    private PurchasedItem _item = PurchasedItem.ItemInGame_Hammer;

    /// <summary>What it sells as a pop-up. The store may cover that one, and borrow the window for an item of its own.</summary>
    private PurchasedItem _popUpItem = PurchasedItem.None;

    private bool IsPopUp => Windows.Front == this;

    private bool IsGoing => uiWindowState is UIWindowStateEnum.PlayingHideEffect or UIWindowStateEnum.Hide;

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
        AddButtonClick("Buy1Btn", () => Buy(1));
        AddButtonClick("Buy3Btn", () => Buy(3));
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
        GetChildComponent<Label>("PriceOld").Write($"{3 * ItemSale.PriceOf(_item, 1)}");
        GetChildComponent<PriceTag>("Buy1Btn").ShowCoins(ItemSale.PriceOf(_item, 1));
        GetChildComponent<PriceTag>("Buy3Btn").ShowCoins(ItemSale.PriceOf(_item, 3));
    }

    /// <summary>An item that stayed set would count as being aimed at the board.</summary>
    public override void OnHide() => GlobalVars.UsingItem = IsHeld ? _popUpItem : PurchasedItem.None;

    public override void OnBackKey() => Dismiss();

    private void Buy(int count)
    {
        if (IsGoing)
        {
            return;
        }

        if (ItemSale.Buy(_item, count))
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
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
            UIStore.OfferCoins(ItemSale.Reason);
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
