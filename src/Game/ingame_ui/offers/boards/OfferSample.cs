/*
 * Draws a made-up offer with the same boards as the game. Face builds it from the settable
 * properties, with the booster that PlayOnTerms gives for the reason and its price from
 * CapsConfig. OnStart draws it once, so the properties have to be set before then.
 */
using Engine.Scenes;
using Game.Board;
using Game.Config;
using Game.Offers;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>An offer in the gallery, without a stage.</summary>
public sealed class OfferSample : Component
{
    /// <summary>
    /// Goals takes its number from the front of this list, so anything above four still shows four.
    /// </summary>
    private static readonly Shortfall.Gap[] SomeGoals =
    [
        new(default, "Item5", 30, 4), new(default, "Item2", 20, 0), new(default, "IceBlock_Icon", 140, 112), new(default, "Stone", 12, 7),
    ];

    public override TickPhase Phase => TickPhase.Behaviour;

    public OfferForm Form { get; set; }

    public TGameFailReason Reason { get; set; } = TGameFailReason.StepLimit;

    public int Goals { get; set; } = 2;

    public int Owned { get; set; }

    public int Discount { get; set; }

    public int HintBoard { get; set; }

    public OfferFace Face
    {
        get
        {
            PurchasedItem booster = PlayOnTerms.BoosterFor(Reason);
            return new OfferFace(Form, booster, CapsConfig.GetItemPrice(booster), new Shortfall(SomeGoals.Take(Goals)))
            {
                Owned = Owned,
                Discount = Discount,
                HintBoard = HintBoard,
                Pack = new PlayOnPack("$0.99", [RewardValue.Coins(30), RewardValue.Item(PurchasedItem.ItemInGame_Hammer)], RemovesAds: true),
            };
        }
    }

    /// <summary>Also serves a window that has only the goals to show.</summary>
    protected override void OnStart()
    {
        Node.Find<ShortfallBoard>("Shortfall")!.Show(Face.Shortfall);
        // The video button marks a window with a whole offer; without it OfferBoards would miss
        // its nodes.
        if (Node.Find<StepVideoButton>("PlayOnWithRewardedVideo") is { } video)
        {
            new OfferBoards(Node).Show(Face);
            // Null greys the button without a countdown, zero makes it usable, and 512 seconds
            // show a pause. As the button's own Show isn't called, its tick leaves this state
            // alone.
            video.ShowPause(Reason != TGameFailReason.StepLimit ? null : TimeSpan.FromSeconds(Form == OfferForm.Discount ? 512 : 0));
        }
    }
}
