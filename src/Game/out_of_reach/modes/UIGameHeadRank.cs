/*
 * Feeds a RankLadder with the room's challenge results and passes progress on to it. The ladder is
 * made in OnCreate, filled by Init at each show, and released only when the hiding effect is over,
 * so it is still there while the window goes.
 */
using Game.App;
using Game.Cloud;
using Game.Modes;
using Game.Social;

namespace Game.OutOfReach;

/// <summary>The room's players on a ladder beside the board.</summary>
public sealed class UIGameHeadRank : UIWindow
{
    private RankLadder _ladder = null!;

    public int MyRankIndex => _ladder.MyRankIndex;

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnCreate() => _ladder = new RankLadder(UIObject);

    public override void OnShow() => Init();

    public override void OnHideEffectPlayOver()
    {
        _ladder.Release();
        base.OnHideEffectPlayOver();
    }

    public void Init()
    {
        List<CloudChallenge> results = RankManager.Singleton?.GetRankList() ?? [];
        // The remainder drops whole multiples of ChallengeLevelScore from the score. FindIndex
        // gives -1 if the player isn't among the results, as with the empty list that stands in
        // when there is no RankManager.
        _ladder.Init(
            results.Select(result => (result.ChallengeScore % CloudStore.ChallengeLevelScore, result.HeadUrl)),
            results.FindIndex(result => result.UserId == CloudGameUser.Current.UserId),
            OwnHead.Text,
            RankManager.Singleton?.MyRank ?? 0);
    }

    public void OnChangeProgress(int change) => _ladder.OnChangeProgress(change);
}
