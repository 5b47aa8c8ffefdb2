/*
 * Shows one of two sides of a window, rewards or rules, and ChangeBtn flips between them.
 * _showsRewards records the side in view, and Turn switches nodes and labels to match. ShowReward
 * also rewrites the brackets from RankManager, with 0 players and rank 0 while there is no
 * manager.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Modes;

/// <summary>What each rank earns in the player's room, and on its other side the rules.</summary>
public sealed class UIChallengeRuleAndReward : UIWindow
{
    private bool _showsRewards;

    public override void OnCreate()
    {
        AddButtonClick("CancelBtn", Close);
        AddButtonClick("ChangeBtn", () => (_showsRewards ? ShowRule : (Action)ShowReward)());
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => ShowReward();

    public void ShowRule()
    {
        _showsRewards = false;
        Turn(UIObject, toRewards: false);
    }

    public void ShowReward()
    {
        _showsRewards = true;
        Turn(UIObject, toRewards: true);
        WriteBrackets(UIObject, RankManager.Singleton?.CurrChallengeUserCount ?? 0, RankManager.Singleton?.MyRank ?? 0);
    }

    internal static void Turn(Node window, bool toRewards)
    {
        window.Find("reward")!.Active = toRewards;
        window.Find("rule")!.Active = !toRewards;
        window.Find<Label>("Title")!.Key = toRewards ? "UIChallengeAllReward" : "UIChallengeRule";
        window.Find<Label>("ChangeBtnLabel")!.Key = toRewards ? "TxtTournamentRule" : "TxtRewardRule";
    }

    /// <summary>
    /// Each row covers the ranks from best to worst. If WorstRanks were 1, 3 and 10, the codes
    /// would read 1, 2~3, 4~10 and &gt;10, so the template needs one item more than WorstRanks has
    /// entries.
    /// </summary>
    internal static void WriteBrackets(Node window, int players, int myRank)
    {
        int best = 1;
        foreach ((int index, int worst) in RankReward.WorstRanks.Append(int.MaxValue).Index())
        {
            Node row = window.Find($"item{index + 1}")!;
            // The bracket's best rank is asked for on behalf of the whole bracket.
            RankReward reward = ChallengeManager.GetChallengeReward(players, best);
            row.Find<Label>("code")!.SetKey("ChallengeRankNo", worst == int.MaxValue ? $">{best - 1}" : worst == best ? $"{best}" : $"{best}~{worst}");
            row.Find<Label>("GoldTxt")!.Write($"{reward.Gold}");
            row.Find<Label>("ReputationTxt")!.Write($"{reward.Reputation}");
            row.Find<Label>("PetPointTxt")!.Write($"{reward.Reputation}");
            // Rank 0 lies below the first bracket, so it marks no row.
            row.Find("select")!.Active = myRank >= best && myRank <= worst;
            best = worst + 1;
        }
    }
}
