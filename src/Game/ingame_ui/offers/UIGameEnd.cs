using Engine.Ui;
using Game.App;
using Game.Events;
using Game.Modes;
using Game.Offers;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>
/// Offers to play on when the steps have run out or a bomb has gone off. It rises from the foot of the screen and
/// leaves the board in sight. It only shows a <see cref="PlayOnOffer"/>, so it can be covered and uncovered at will.
/// </summary>
public sealed class UIGameEnd : UIWindow
{
    private StepVideoButton VideoButton => field ??= GetChildComponent<StepVideoButton>("PlayOnWithRewardedVideo");

    private readonly StepVideo _video = new();
    private PlayOnOffer? _offer;
    private UIChallengeMap? _map;

    /// <summary>What the boards were last drawn for.</summary>
    private (OfferForm Form, int Owned) _shown;

    public OfferBoards Boards { get; private set; } = null!;

    public override BackKey BackKey => BackKey.Dead;

    /// <summary>None unless a lost stage waits for the player's answer.</summary>
    public PlayOnOffer? Offer => _offer is { IsOpen: true } ? _offer : null;

    public static void GiveUp() => StageTry.Current?.End.GiveUp();

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Bottom;

    public override void OnCreate()
    {
        Boards = new OfferBoards(UIObject);
        Bind(PlayWithGold, "PlayOnWithPayBtn", "PlayOnWithItem");
        Bind(PlayWithVideo, "PlayOnWithRewardedVideo");
        Bind(PlayWithDiscount, "PlayOnWithVideo");
        Bind(PlayWithBuy1, "PlayOnWithBuy1");
        Bind(OnGameEndLogic, "GiveUpBtn", "GiveUpChallengeBtn", "ConfirmQuitBtn");
        foreach (Button play in Boards.PlayVideoBtns)
        {
            play.OnClick = WithOffer(static offer => offer.OnPlayAdsDiscount());
        }
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    /// <summary>Once for each loss, before the window first opens for it.</summary>
    public void OnStageLost(StageTry stage)
    {
        _offer = new PlayOnOffer(
            stage.Game.FailReason, stage.Statistics.addStepCount, _video, () => stage.End.CanPlayOn, steps => Add5StepAndResumeGame(stage, steps))
        {
            Shortfall = Shortfall.Of(stage.Game),
        };
        OfferCounters.CountLoss(_offer);
    }

    /// <summary>Chooses the offer, before the window is opened.</summary>
    public void RefreshBoard()
    {
        ShowGiveUp(ofChallenge: _map is not null);
        Offer?.Choose();
    }

    /// <summary>The challenge's form, until the window goes: the road of the run stands behind the offer. Nothing in the game asks for it.</summary>
    public void SetShowMap()
    {
        _map = Windows.Get<UIChallengeMap>();
        _map.ShowGameEnd();
        _map.Refresh();
        _map.RefreshRank();
        ShowGiveUp(ofChallenge: true);
    }

    public override void OnShow() => Draw();

    public override void OnHide()
    {
        _map?.HideWindow(true);
        _map = null;
    }

    /// <summary>A video may win the discount, and a late delivery may bring a booster, while the window stands open.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Offer is { } offer && _shown != (offer.Form, offer.Owned))
        {
            RefreshBoard();
            Draw();
        }
    }

    /// <summary>Offers the video that pays in steps, over the pop-up.</summary>
    internal static void AskForVideo(Action agreed) => UIADVideoTip.ShowADTip(
        agreed,
        Localization.Get("TitleFreeSteps"),
        Localization.Get("WatchGetSteps", StepVideo.Steps),
        UIADVideoTip.NoIcon,
        isSub: true,
        cancelAction: null);

    private static void PlayWithGold(PlayOnOffer offer)
    {
        int coins = offer.Owned > 0 ? 0 : offer.Price;
        ShowPayment(offer.OnPlayWithGold(), coins);
    }

    private static void PlayWithVideo(PlayOnOffer offer) => AskForVideo(offer.OnPlayWithVideo);

    private static void PlayWithDiscount(PlayOnOffer offer) => ShowPayment(offer.OnPlayWithDiscount(), offer.Price - offer.Discount);

    private static void PlayWithBuy1(PlayOnOffer offer)
    {
        Windows.CloseFront();
        offer.OnPlayWithBuy1();
    }

    /// <summary>Who has too few coins is shown the store, over the offer.</summary>
    private static void ShowPayment(bool isPaid, int coins)
    {
        if (!isPaid)
        {
            UIStore.OfferCoins(PlayOnOffer.Source);
        }
        else if (coins > 0)
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
        }
    }

    private void Draw()
    {
        if (Offer is { } offer)
        {
            _shown = (offer.Form, offer.Owned);
            Boards.Show(OfferFace.Of(offer));
            VideoButton.Show(offer.IsForStepsAlone ? _video : null);
        }
    }

    private void ShowGiveUp(bool ofChallenge)
    {
        GetChild("GiveUpBtn").Active = !ofChallenge;
        GetChild("GiveUpChallengeBtn").Active = ofChallenge;
        GetChildComponent<Table>("Choices").Reposition();
    }

    private void Bind(Action<PlayOnOffer> act, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            AddButtonClick(button, WithOffer(act));
        }
    }

    /// <summary>Where the game waits for no answer, a button only closes the pop-up.</summary>
    private Action WithOffer(Action<PlayOnOffer> act) => () =>
    {
        if (Offer is { } offer)
        {
            act(offer);
        }
        else
        {
            Windows.CloseFront();
        }
    };

    private void Add5StepAndResumeGame(StageTry stage, int step)
    {
        stage.End.PlayOn(step, GetChild("FlightStart"));
        Windows.Get<UIGameBottom>().UpdateItemButtons();
        if (_offer!.IsForStepsAlone)
        {
            Boards.HideItem();
        }
    }

    /// <summary>Asks once more where something would be lost.</summary>
    private void OnGameEndLogic(PlayOnOffer offer)
    {
        if (!offer.IsForStepsAlone)
        {
            GiveUp();
        }
        else if (FestivalManager.Instance is { isFestivalMode: true, CurrentActivity: ChristmasActivity { LosesNothing: false } festival })
        {
            Confirm(offer).ShowFestival(festival);
        }
        else if (CollectionManager.Instance is { tempCount: > 0, CollectColor: [var color, ..] } collection && collection.GetActiveCountDown() > TimeSpan.Zero)
        {
            Confirm(offer).ShowCollection(color, collection.tempCount, WinningStreak.Instance is { IsAtStake: true } streak ? streak.TempLevel : 0);
        }
        else if (WinningStreak.Instance is { IsAtStake: true })
        {
            Windows.OpenOver<UIWinningBreak>();
        }
        else if (offer.Shortfall.NearMiss is { } goal)
        {
            Confirm(offer).ShowNormal(goal.Kind, goal.Missing);
        }
        else
        {
            GiveUp();
        }
    }

    private UIGameEndConfirm Confirm(PlayOnOffer offer) => Windows.Open<UIGameEndConfirm>(confirm =>
    {
        confirm.SetOffer(offer, _video);
        confirm.SetButtonEvent(GiveUp, WithOffer(offer.Form == OfferForm.DiscountWon ? PlayWithDiscount : PlayWithGold), WithOffer(PlayWithVideo));
    });
}
