namespace Game.Shop;

/// <summary>The places in the catalogue. Tables and calls name them by number, and not each has an entry.</summary>
public enum PayIndex
{
    Pay_StarterPack,
    Pay_Coin100,
    Pay_Coin600,
    Pay_Coin1300,
    Pay_Coin2900,
    Pay_Coin6000,
    Pay_Coin16000,
    Pay_Pack3,
    Pay_Pack4,
    Pay_Pack5,
    Pay_Pack6,
    Pay_Pack7,
    Pay_Pack8,
    Pay_Pack9,
    Pay_Pack10,
    Pay_Pack11,
    Pay_Pack12,
    Pay_Pack13,
    Pay_Pack14,
    Pay_Piggy1,
    Pay_Piggy2,
    Pay_Piggy3,
    Subscription1,
    Store_PayPack1,
}
