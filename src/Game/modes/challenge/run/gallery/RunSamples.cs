using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.Modes;

/// <summary>The gallery's pages of what stands between two stages of a run. Its button leads to the next form.</summary>
public sealed class RunSamples : Component
{
    private const int Rank = 25;
    private const int Gained = 17;

    private bool _awaitsRank;

    public static IReadOnlyList<RunResult> All =>
    [
        Ended(1, won: true) with { Gold = 10 },
        Ended(2, won: true) with { Gold = 15, Bonus = 4200, BonusPercent = 15 },
        Ended(3, won: true),
        Ended(5, won: true) with { Gold = 50 },
        Ended(4, won: false),
        Ended(1, won: false),
    ];

    /// <summary>Of <see cref="All"/>.</summary>
    public int Shown { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    private StageCard Card => Node.GetBelow<StageCard>()!;

    private ChallengeRoad Road => Node.GetBelow<ChallengeRoad>()!;

    private Race? Race => Node.GetBelow<Race>();

    public static RunOutlook OutlookOf(RunResult result) => result.StagesWon > 0 ? new(Rank, 12, 18, 0) : new(0, 0, 0, 148_250);

    protected override void OnStart()
    {
        Card.MakeRoom(forRunners: Race is not null);
        Node.Find<Button>("ConfirmBtn")!.OnClick = () => Show((Shown + 1) % All.Count);
        Show(Shown);
    }

    protected override void OnTick()
    {
        if (!_awaitsRank || Road.IsPlayRoadAim)
        {
            return;
        }

        _awaitsRank = false;
        Card.ShowLoading(false);
        Card.ShowButton();
        if (!All[Shown].GoesOn)
        {
            Card.ShowEndChallengeRewardInfo(OutlookOf(All[Shown]));
        }

        if (All[Shown].IsWon)
        {
            Card.ShowRank(Rank, Gained);
            var chance = new MyRandom(Shown);
            Array.ForEach(["Head2", "Head4", "Head5"], head => Race?.AddCompetitor(head, chance));
            Race?.Pass(Rank + Gained, Rank, "Head1");
        }
    }

    private static RunResult Ended(int stage, bool won) => new(stage, won)
    {
        ScoreBefore = (stage - 1) * 28_000,
        Score = stage * 28_000,
        LiveRank = Rank,
        Coins = 1240,
        Prizes = [new(4, false, stage == 1), new(6, false, stage <= 2), new(8, false, stage < 3), new(30, true, stage < 5), new(50, true, true)],
    };

    private void Show(int index)
    {
        Shown = index;
        _awaitsRank = true;
        Road.Refresh(All[index], "Head1");
        Race?.Begin(All[index]);
        Card.Play(All[index], Road);
        Card.ShowLoading(true);
    }
}
