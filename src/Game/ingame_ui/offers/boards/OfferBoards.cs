/*
 * Puts one OfferFace on a window's nodes, which are found by name. Show sets what all forms share
 * and then hands the face to one method each for the normal, the discount and the pack board.
 * Those methods also switch off what the form doesn't use, so Show can be called again with
 * another form. HideItem takes the item pictures away until the next Show.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.Offers;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>Draws an offer on the objects of <see cref="UIGameEnd"/>.</summary>
public sealed class OfferBoards(Node window)
{
    /// <summary>
    /// Looked up once, so the window's nodes must exist when this object is made. A missing one
    /// comes to light as a null reference at its first use.
    /// </summary>
    private readonly Node _normal = window.Find("NormalBoard")!;
    private readonly Node _buy1 = window.Find("Buy1Board")!;
    private readonly Node _won = window.Find("DiscountCard")!;
    private readonly Node[] _hints = [window.Find("WatchVideoHintBoard")!, window.Find("WatchVideoHintBoard1")!];

    /// <summary>One on each of the hint boards.</summary>
    public IEnumerable<Button> PlayVideoBtns => _hints.Select(hint => hint.Find<Button>("PlayVideoBtn")!);

    public void Show(OfferFace face)
    {
        bool stepsAlone = face.Booster == PurchasedItem.ItemAfterGame_PlusStep;
        window.Find<Label>("AlertInfo")!.Key = stepsAlone ? "UINoMoreMoves" : "UIBombisBomb";
        window.Find<ShortfallBoard>("Shortfall")!.Show(face.Shortfall);
        window.Find("WatchVideoBoard")!.Active = face.Form is OfferForm.Discount or OfferForm.DiscountWon;
        // The normal board also stands in the Discount form, where a hint and the video board join
        // it.
        window.Find("PlayOnWithRewardedVideo")!.Active = _normal.Active = face.Form is OfferForm.Normal or OfferForm.Discount;
        // Comes after the switching above, so that the table is laid out for the choices as they
        // now stand.
        window.Find<Table>("Choices")!.Reposition();
        // Undoes an earlier HideItem. It must run before ShowNormal, which hides the normal
        // board's "Item" again for the booster without a picture.
        ShowItems(true);
        ShowNormal(face, usesItem: stepsAlone && face.Owned > 0);
        ShowDiscount(face);
        // OfferFace.Of fills in a pack whatever the form, so the form decides here whether it is
        // shown.
        ShowPack(face.Form == OfferForm.Buy1 ? face.Pack : null);
    }

    /// <summary>The steps have flown off to their counter.</summary>
    public void HideItem() => ShowItems(false);

    /// <param name="price">What the discount has left of it.</param>
    internal static void ShowWonPrice(PriceTag tag, int price)
    {
        if (price > 0)
        {
            tag.ShowCoins(price);
        }
        else
        {
            tag.ShowKey("GameEndFree");
        }
    }

    private void ShowItems(bool shown)
    {
        foreach (Node card in (Node[])[_normal, _won, _buy1])
        {
            card.Find("Item")!.Active = shown;
        }
    }

    private void ShowNormal(OfferFace face, bool usesItem)
    {
        (string? picture, string words) = face.Booster switch
        {
            PurchasedItem.ItemAfterGame_PlusBombTime => ("5MoreMoveBomb", "GameEndMoreTime"),
            PurchasedItem.ItemAfterGame_PlusBombTimeAndStep => (null, "GameEndMoreOfBoth"),
            _ => (nameof(PurchasedItem.ItemAfterGame_PlusStep), "GameEndMoreSteps"),
        };
        Sprite item = _normal.Find<Sprite>("Item")!;
        // Without a picture of its own the sprite keeps its last one, but is hidden, and
        // "BombAndStep" shows instead.
        item.Picture = picture ?? item.Picture;
        item.Node.Active = picture is not null;
        _normal.Find("BombAndStep")!.Active = picture is null;
        _normal.Find<Label>("Words")!.Key = words;
        _normal.Find("PlayOnWithItem")!.Active = usesItem;
        _normal.Find<Label>("ItemNum")!.Write($"{face.Owned}");

        PriceTag price = _normal.Find<PriceTag>("PlayOnWithPayBtn")!;
        // Only owned steps swap the pay button for the item button. An owned bomb booster keeps
        // the pay button, with a price of 0.
        price.Node.Active = !usesItem;
        price.ShowCoins(face.Owned > 0 ? 0 : face.Price);
    }

    private void ShowDiscount(OfferFace face)
    {
        for (int i = 0; i < _hints.Length; i++)
        {
            // At most one hint is lit: in the Discount form a HintBoard of 1 lights the second,
            // and any other form lights neither.
            _hints[i].Active = face.Form == OfferForm.Discount && i == face.HintBoard;
        }

        _won.Active = face.Form == OfferForm.DiscountWon;
        _won.Find<Label>("PriceOld")!.Write($"{face.Price}");
        // With a price of 90 and a discount of 30 the tag says 60. With a discount of 90 nothing
        // is left, so the tag and the words both say that it is free.
        ShowWonPrice(_won.Find<PriceTag>("PlayOnWithVideo")!, face.Price - face.Discount);
        if (face.Discount == face.Price)
        {
            _won.Find<Label>("Words")!.Key = "UIGameEndAdFree";
        }
        else
        {
            _won.Find<Label>("Words")!.SetKey("UIGameEndAdDiscount", face.Discount);
        }
    }

    private void ShowPack(PlayOnPack? pack)
    {
        _buy1.Active = pack is not null;
        if (pack is null)
        {
            return;
        }

        _buy1.Find<Label>("Buy1Price")!.SetKey("ContinueWith1", pack.Price);
        _buy1.Find("RemoveAds")!.Active = pack.RemovesAds;
        Grid extras = _buy1.Find<Grid>("Extras")!;
        for (int i = 0; i < extras.Node.Children.Count; i++)
        {
            Node slot = extras.Node.Children[i];
            // Two goods fill slots 0 and 1, and the later slots are hidden.
            slot.Active = i < pack.Goods.Count;
            if (slot.Active)
            {
                slot.Get<GoodsSlot>()!.Show(pack.Goods[i]);
            }
        }

        extras.Reposition();
    }
}
