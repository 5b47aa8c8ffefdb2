/*
 * Lists what the windows of a run can show, as named examples with fixed numbers. The local
 * Between opens the window between stages on one of the run samples and then lets the example
 * change its card; the map's rank hints and the head with its tip are set up directly on their
 * windows.
 */
using Engine.Ui;
using Game.App;
using Game.Modes;
using Game.Tests.AllWindows;

namespace Game.Tests.ChallengeRuns;

/// <summary>All that the windows of a run can say.</summary>
public sealed class RunWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        Between("paid", 1, card =>
        {
            // The two labels are switched on by hand, so both can be seen together with the rank.
            card.ShowRank(1234, 1234);
            card.Node.Find("GoldLevelReward")!.Active = card.Node.Find("LabelVipScore")!.Active = true;
        }),
        Between("pirate", 1, card => card.Node.Find("PetTrans")!.Active = true),
        Between("stages left", 2, card =>
        {
            card.Node.Find("LeftProgressInfo")!.Active = true;
            card.Node.Find<Label>("LeftProgressInfo")!.SetKey("ChallengeLeftProgress", 2);
        }),
        Between("midnight", 2, card => card.ShowDayOver()),
        Between("all won", 3, card => card.ShowEndChallengeRewardInfo(new RunOutlook(1234, 400, 100, 0))),
        Between("lost", 5, card => card.ShowEndChallengeRewardInfo(new RunOutlook(0, 0, 0, 8_888_888))),
        .. ((string[])["UIChallengeMapRank", "UIChallengeMapRankNoChange", "UIChallengeMapRankUp"]).Select(hint => WindowExample.Of<UIChallengeMap>(hint, map =>
        {
            map.ShowGameEnd();
            map.GetChildComponent<Label>("RankHint").Key = hint;
            map.GetChildComponent<Label>("RankTxt").SetKey("ChallengeRank2", 200);
        })),
        WindowExample.Of<UIGameChallengeHead>("with its tip", head =>
        {
            // WriteTarget follows Add so that the full number is written at once, without waiting
            // for the roll to count up.
            head.ShowWindow();
            head.Roll.Add(8_888_888);
            head.Roll.WriteTarget();
            head.ShowTip(0);
        }) with { InStage = true },
    ];

    private static WindowExample Between(string name, int sample, Action<StageCard> show) => WindowExample.Of<UIChallengeStage>(name, between =>
    {
        // The road and the card get the same sample, as the card plays against that road. The
        // example's own change comes last, so that Play and ShowButton cannot overwrite it.
        Windows.Open<UIChallengeStage>();
        ChallengeRoad road = Windows.Get<UIChallengeMap>().Road;
        road.Refresh(RunSamples.All[sample], "");
        between.Card.Play(RunSamples.All[sample], road);
        between.Card.ShowButton();
        show(between.Card);
    });
}
