using Engine.Ui;
using Game.App;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>
/// Sells an item for coins, on the spot: one unit, or three for less. It is a pop-up, except in the store, which stays the pop-up behind it.
/// </summary>
public sealed class UIGetItem : UIWindow
{
    /// <summary>What it sells as a pop-up. The store may cover that one, and borrow the window for an item of its own.</summary>
    private PurchasedItem _popUpItem = PurchasedItem.ItemInGame_Hammer;

    /// <summary>How many of those the player had when it was asked for.</summary>
    private int _owned = int.MaxValue;

    public PurchasedItem Item { get; private set; }

    public override BackKey BackKey => GlobalVars.IsInStage ? BackKey.PopUp : BackKey.Own;

    private bool IsPopUp => Windows.Front == this;

    private bool IsGoing => uiWindowState is UIWindowStateEnum.PlayingHideEffect or UIWindowStateEnum.Hide;

    /// <summary>Opens it over the pop-up.</summary>
    public static void PopUp(PurchasedItem item) => Windows.OpenOver<UIGetItem>(window =>
    {
        window._popUpItem = item;
        window._owned = GameUserItemManager.Instance.GetItemCount(item);
    });

    /// <summary>Shows it beside the pop-ups, as the store does.</summary>
    public void ShowItems(PurchasedItem item)
    {
        Item = item;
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
        Item = IsPopUp ? _popUpItem : Item;
        foreach (string icon in (string[])["ItemIcon", "OneIcon", "ThreeIcon1", "ThreeIcon2", "ThreeIcon3"])
        {
            GetChildComponent<Sprite>(icon).Picture = Item.Picture();
        }

        GetChild("Dark").Active = false;
        GetChildComponent<Label>("ItemName").Key = Item.NameKey();
        ItemIntro.Write(GetChildComponent<Label>("ItemDes"), Item);
        GetChildComponent<Label>("PriceOld").Write($"{3 * ItemSale.PriceOf(Item, 1)}");
        GetChildComponent<PriceTag>("Buy1Btn").ShowCoins(ItemSale.PriceOf(Item, 1));
        GetChildComponent<PriceTag>("Buy3Btn").ShowCoins(ItemSale.PriceOf(Item, 3));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsPopUp)
        {
            CloseIfOwned();
        }
    }

    /// <summary>Who has got the item otherwise, as in a pack from the store over it, isn't asked to buy it any more.</summary>
    public void CloseIfOwned()
    {
        if (IsHeld && GameUserItemManager.Instance.GetItemCount(_popUpItem) > _owned)
        {
            Close();
            PutIntoHand(_popUpItem);
        }
    }

    /// <returns>False for what isn't used on the spot, or can't be yet.</returns>
    private static bool PutIntoHand(PurchasedItem item)
    {
        if (!GlobalVars.IsInStage || !item.IsUsedOnBoard() || ItemOpening.LevelOf(item) is not null)
        {
            return false;
        }

        Windows.Get<UIGameBottom>().OnItemBought(item);
        return true;
    }

    private void Buy(int count)
    {
        if (IsGoing)
        {
            return;
        }

        if (ItemSale.Buy(Item, count))
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
            bool isFromShelf = !IsPopUp;
            Dismiss();
            if (!PutIntoHand(Item) && isFromShelf)
            {
                HudManager.Instance.PlayFlyItem(Item, GetChild("ItemIcon"), count, null);
            }

            CloseIfOwned();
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
