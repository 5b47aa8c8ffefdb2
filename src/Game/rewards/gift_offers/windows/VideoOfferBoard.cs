using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The face of an offer for videos: its goods, how many are watched, and the wait for the next.</summary>
internal sealed class VideoOfferBoard(Node node)
{
    private readonly GoalBar _progress = node.Find<GoalBar>("Progress")!;
    private readonly Node _wait = node.Find("TimeCountDown")!;
    private readonly Countdown _time = node.GetBelow<Countdown>()!;

    public Node Node => node;

    public Button WatchVideoBtn { get; } = node.Find<Button>("WatchVideoBtn")!;

    public Button CancelBtn { get; } = node.Find<Button>("CancelBtn")!;

    public void Show(CloudGiftBag offer, int watched)
    {
        node.Find<Label>("TitleTxt")!.SetKeyOrText(offer.GiftName);
        node.Find<Label>("WatchMsg")!.SetKey(offer.VideosNeeded == 1 ? "GiftWatchOnce" : "GiftWatchTimes", offer.VideosNeeded);
        node.Find<GoodsRows>("Rewards")!.Show(offer.Rewards.Items);
        _progress.Show(watched, offer.VideosNeeded, atOnce: true);
    }

    public void ShowWait(TimeSpan left)
    {
        _wait.Active = WatchVideoBtn.Grey = left > TimeSpan.Zero;
        _time.Show(left);
    }

    /// <summary>A star flies from the button into the bar, which then grows.</summary>
    public void FlyStep(EffectScope effects, int watched, int needed, Action landed) =>
        effects.AddFlyEffect(EffectSprite.UISingleSpriteOnUI, "EndRewardEffect", "GiftGuidFly", WatchVideoBtn.Node, _progress.Node, callback: () =>
        {
            GlobalVars.Sounds?.PlaySound("ScoreGetStar");
            _progress.Show(watched, needed);
            landed();
        });
}
