using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Social;

namespace Game.Modes;

/// <summary>The scene behind <see cref="UIChallengeStage"/>. A second form tells a player who is out of moves what a win would bring.</summary>
public sealed class UIChallengeMap : UIWindow
{
    private const float UsualHeight = 180;
    private const int TopRanks = 10;

    public ChallengeRoad Road { get; private set; } = null!;

    public bool IsPlayRoadAim => Road.IsPlayRoadAim;

    public override void OnCreate()
    {
        Road = GetChildComponent<ChallengeRoad>("map");
        Refresh();
        RefreshRank();
    }

    /// <summary>The run as it stands, at the stage that is still to be won.</summary>
    public void Refresh() =>
        Refresh(new RunResult(Math.Clamp(ChallengeManager.CurrChallengeProgress + 1, 1, ChallengeManager.Stages), IsWon: false) { Prizes = StagePrize.AllOfToday() });

    public void Refresh(RunResult result) => Road.Refresh(result, OwnHead.Text);

    public void ShowChallengeStage() => Show(withBoard: false, GameEnviroment.Instance.CurSkin switch
    {
        SkinName.Marbletwist => 230,
        SkinName.Dunmere => 80,
        _ => UsualHeight,
    });

    public void ShowGameEnd()
    {
        Show(withBoard: true, UsualHeight);
        MoveMap(0.2f);
    }

    /// <summary>Lifts the scene, to make room below it.</summary>
    public void MoveMap(float delay)
    {
        TweenPosition lift = GetChildComponent<TweenPosition>("Body");
        lift.Delay = delay;
        lift.Restart();
    }

    public void RefreshRank()
    {
        int rank = RankManager.Singleton is { } ranks ? Math.Max(1, ranks.MyRank > 0 ? ranks.MyRank : ranks.CurrChallengeUserCount) : 1;
        int rivals = CloudStore.Instance?.CurrLevelChallengeRankList.Count ?? 0;
        (string hint, string text) = rank + rivals < TopRanks ? ("UIChallengeMapRank", Localization.Get("ChallengeRank1", rank + rivals))
            : rivals == 0 ? ("UIChallengeMapRankNoChange", "")
            : ("UIChallengeMapRankUp", Localization.Get("ChallengeRank2", rivals));
        GetChildComponent<Label>("RankHint").Key = hint;
        GetChildComponent<Label>("RankTxt").Text = text;
    }

    private void Show(bool withBoard, float height)
    {
        GetChild("ChallengeBoard").Active = withBoard;
        GetChildComponent<TweenPosition>("Body").StopAtStart();
        Road.Node.LocalPositionY(height);
        ShowWindow();
    }
}
