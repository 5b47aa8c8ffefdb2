/*
 * Plays a stage until it is lost, buys the pack from the offer window and checks which window is
 * in front afterwards. Enter and MakeLastMove bring about the loss, PressPack closes the offer and
 * orders the pack, and OfferFollows checks the way back after a refusal. The paid pack either
 * continues the stage through its callback or, when it comes too late for that, leaves its item
 * with the player. The count of continuations tells the two apart.
 */
using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Payments;

/// <summary>The offer has closed itself when its pack was pressed. Whatever the store does, the lost stage must get a window again.</summary>
public sealed class LostStageTests : PayingGame
{
    private const string Offer = "UIGameEnd";

    /// <summary>
    /// Counts how often the pack's callback ran. It outlives a second Open, so a repeated
    /// continuation would show.
    /// </summary>
    private int _continues;

    [Theory]
    [InlineData(PurchaseAnswer.Cancel, "PurchaseCancelled")]
    [InlineData(PurchaseAnswer.Fail, "PurchaseFailed")]
    public void TheOfferComesBackAfterTheMessage(PurchaseAnswer answer, string message)
    {
        Open();
        Lose();
        Buy(answer, PressPack);
        OfferFollows(message);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(DevicePlatform.Desktop, true)]
    [InlineData(DevicePlatform.Desktop, false)]
    [InlineData(DevicePlatform.Android, true)]
    [InlineData(DevicePlatform.Android, false)]
    public void TheOfferComesBackWhenTheWaitIsGivenUpOrRunsOutAndTheOrderStaysOpen(DevicePlatform platform, bool givesUp)
    {
        Open(enviroment => enviroment.Platform = platform);
        Lose();
        // The store gives no answer at all, which leaves the window for waiting in front.
        Buy(PurchaseAnswer.None, PressPack);
        Assert.Equal(nameof(UIWait), PopUp);
        if (givesUp)
        {
            Play(5);
            Click(nameof(UIWait), "CancelBtn");
        }

        Play(givesUp ? 0.5 : 60);
        // Ending the wait does not end the order, because the store may still report the payment.
        Assert.Equal((Offer, OrderState.Open), (PopUp, Payments.Orders.Single().State));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheOfferComesBackWhenTheStoreIsHidden()
    {
        Open(enviroment => enviroment.HideStore = 1);
        Lose();
        Buy(PurchaseAnswer.Done, PressPack);
        OfferFollows("StoreHided");
    }

    [Fact]
    public void TheOfferComesBackWhenTheStoreHasNotStartedAndTheSubscriptionIsRefusedToo()
    {
        using FileStream locked = File.Open(new StoreFile(Folder).Path, FileMode.Create, FileAccess.Write, FileShare.None);
        // The lock on the store's file lasts for the whole test and keeps the store from starting.
        Open();
        Lose();
        Buy(PurchaseAnswer.Done, PressPack);
        OfferFollows("PaymentNotReady");

        // The subscription is refused with another message than the pack, and the offer has to
        // return a second time.
        Buy(PurchaseAnswer.Done, () => Payments.BuySubscribe(SubscribeManager.PayIndex, null));
        OfferFollows("PurchaseFailed");
    }

    [Fact]
    public void TheOfferComesBackInAnEditionWithoutACatalogue()
    {
        Open(_ => GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Larkspire));
        // Without a catalogue, the packs that cost coins are the available ones.
        Assert.All(CapsConfig.GiftBags, pack => Assert.Equal(GiftPacks.CostsCoins(pack), pack.IsAvailable()));
        Assert.Equal(-1, Payments.SubscribeLeftTime(SubscribeManager.PayIndex));
        Lose();
        Buy(PurchaseAnswer.Done, PressPack);
        OfferFollows("PurchaseFailed");
        // The missing product is logged as a fault, so exactly one is expected here instead of
        // none.
        Assert.Contains("index=15  not found", Assert.Single(Faults));
    }

    [Fact]
    public void ThePaidPackLetsTheStageGoOnInPlaceOfTheItem()
    {
        Open();
        Lose();
        Buy(PurchaseAnswer.Done, PressPack);
        // The stage goes on after the window that shows the goods is closed.
        Click(nameof(UINewItem), "OKBtn");
        PlayUntil(() => _continues > 0);
        Play(2);
        // The five steps are those that PressPack hands to PlayOn.
        Assert.Equal((5, null, false), (StageTry.Current!.Game.StepsLeft, PopUp, StageTry.IsPaused));

        Open();
        // The item was exchanged for the continuation, so a new start finds the 30 coins but no
        // item.
        Assert.Equal((30, 0, 1), (Coins, Owned(PurchasedItem.ItemAfterGame_PlusStep), _continues));
        Assert.Empty(Faults);
    }

    [Fact]
    public void ALatePackBringsTheItemAndIsNotShownInTheStage()
    {
        Open();
        Lose();
        Buy(PurchaseAnswer.Late, PressPack);
        Play(90);
        // After 90 seconds the wait is over and the offer is back. The pack then gives its coins
        // and its item, without running the callback.
        Assert.Equal((Offer, 30, 1, 0), (PopUp, Coins, Owned(PurchasedItem.ItemAfterGame_PlusStep), _continues));

        Open();
        Assert.Equal((Localization.Get("PurchaseArrived"), 1), (Message, Owned(PurchasedItem.ItemAfterGame_PlusStep)));
    }

    [Fact]
    public void AStageThatWasGivenUpGetsNoOfferAndOneWithStepsLeftGoesOn()
    {
        Open();
        Enter();
        Buy(PurchaseAnswer.Cancel, () => Payments.BuyCoins(1));
        PressEscape();
        // The stage still has its one step, so closing the message must resume it and bring no
        // offer.
        Assert.Equal((null, false), (PopUp, StageTry.IsPaused));

        MakeLastMove();
        StageTry.Current!.End.GiveUp();
        Buy(PurchaseAnswer.Cancel, () => Payments.BuyCoins(1));
        PressEscape();
        // The stage has been given up, so closing the message must not bring back the offer.
        Assert.False(WindowManager.IsVisible(Offer));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatArrivesJustAfterTheStoreWasLeftDoesNotTakeThePlaceOfTheOffer(bool coins)
    {
        Open(enviroment => enviroment.Platform = DevicePlatform.Android);
        Lose();
        UIStore.PopUp(UIStore.StoreTab.COIN, popsub: true);
        Buy(PurchaseAnswer.Done, () =>
        {
            Action order = coins ? () => Payments.BuyCoins(1) : () => GiftPacks.BuyGiftBag(1);
            order();
            // Closes the store's window in the same action as the order, before the goods can
            // arrive.
            Windows.CloseFront();
        });
        Assert.Equal(coins ? nameof(UIMessageBox) : nameof(UINewItem), PopUp);
        // The message about the goods lies over the offer, which must be in front once it is
        // closed.
        Windows.CloseFront();
        Assert.Equal(Offer, PopUp);
    }

    private void OfferFollows(string message)
    {
        Assert.Equal(Localization.Get(message), Message);
        Click(nameof(UIMessageBox), "MidBtn");
        Play(0.5);
        // Half a second gives the offer time to return. The zeros show that nothing is left open
        // in front of it, continued or credited, so this check fits refused purchases only.
        Assert.Equal((Offer, 0, 0, 0), (PopUp, BaseApplication.BaseSingleton.CurGameState!.SubWindowCount, _continues, Coins));
        Assert.Empty(Payments.Orders);
    }

    private void PressPack()
    {
        // Closes the offer before ordering, as the window does itself when its pack is pressed.
        Windows.CloseFront();
        GiftPacks.BuyGiftBag(GiftPacks.Continue, () =>
        {
            _continues++;
            StageTry.Current!.End.PlayOn(5, null);
        });
    }

    private void Lose()
    {
        Enter();
        MakeLastMove();
    }

    private void Enter()
    {
        LocalUser.Current.StageFTUEFinished = 2;
        // With a single step, one move is enough to lose the stage.
        ScriptedStages.Replace(2, "specials/match", steps: 1);
        EnterStage();
        // A move made before the stage is ready could be lost, so the hand has to be free first.
        PlayUntil(() => StageHand.IsReady(StageTry.Current));
    }

    private void MakeLastMove()
    {
        StageTry.Current!.Game.Swap(new Position(3, 4), new Position(4, 4));
        PlayUntil(Offer);
    }
}
