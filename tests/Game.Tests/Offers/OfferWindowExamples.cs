/*
 * Supplies an example for each form of the windows that follow a lost stage: the offer to play on,
 * the question before giving up, the losses without an offer and the question before a video.
 * Offer, AtChristmas and Opened turn a name and a setup into a WindowExample. The setup runs only
 * when the example is opened, so examples that need saved values write them at that point.
 */
using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Offers;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.Offers;

/// <summary>Every form of the windows of a lost stage.</summary>
public sealed class OfferWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        Offer("coins", new OfferSample { Goals = 4 }),
        Offer("booster", new OfferSample { Owned = 99 }),
        Offer("bomb", new OfferSample { Reason = TGameFailReason.TimeBombIsBombed }),
        Offer("both", new OfferSample { Reason = TGameFailReason.StepLimitAndTimeBombIsBombed }),
        Offer("hint", new OfferSample { Form = OfferForm.Discount }),
        Offer("other hint", new OfferSample { Form = OfferForm.Discount, HintBoard = 1 }),
        Offer("discount", new OfferSample { Form = OfferForm.DiscountWon, Discount = 35 }),
        Offer("free", new OfferSample { Form = OfferForm.DiscountWon, Discount = 90 }),
        Offer("pack", new OfferSample { Form = OfferForm.Buy1 }),
        Opened<UIGameEndConfirm>("near miss", confirm => confirm.ShowNormal(TBlockColor.Red, 3)),
        Opened<UIGameEndConfirm>("collection", confirm => confirm.ShowCollection(TBlockColor.Red, 120, streak: 0)),
        Opened<UIGameEndConfirm>("collection and streak", confirm => confirm.ShowCollection(TBlockColor.Red, 120, streak: 3)),
        AtChristmas("last energy", lives: 1),
        AtChristmas("festival", lives: ChristmasActivity.MaxEnergyCount),
        Opened<UIGameEndSpecial>("stuck", special => special.ShowReason(TGameFailReason.CanNotRestore)),
        Opened<UIGameEndSpecial>("score", special => special.ShowReason(TGameFailReason.ScoreNotEnough)),
        WindowExample.Of<UIADVideoTip>("steps", _ => UIGameEnd.AskForVideo(static () => StepVideo.Play(() => { }))),
    ];

    /// <summary>
    /// The sample describes the loss and the form of the offer, and its Face is shown directly, so
    /// no stage has to be played and lost.
    /// </summary>
    private static WindowExample Offer(string name, OfferSample sample) => Opened<UIGameEnd>(name, window => window.Boards.Show(sample.Face));

    private static WindowExample AtChristmas(string name, int lives) => Opened<UIGameEndConfirm>(name, confirm =>
    {
        // Saved before ShowFestival, whose picture depends on the energy that is left: a single
        // one is the last and gets another text.
        DB.SetInt("Christmas_Key_Energy_Count", lives);
        confirm.ShowFestival(FestivalManager.Instance!.christmasActivity!);
    });

    /// <summary>
    /// Hands the setup to Windows.Open, so the window gets its form as part of being opened.
    /// </summary>
    private static WindowExample Opened<T>(string name, Action<T> prepare)
        where T : UIWindow, new() => WindowExample.Of<T>(name, _ => Windows.Open(prepare));
}
