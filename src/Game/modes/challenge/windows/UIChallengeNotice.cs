/*
 * Fills the invitation window and routes its two buttons. OnShow writes the rank points and the
 * stage prizes through static helpers that take the window's node. Accept goes on to the challenge
 * list, while a plain close lets OnCloseWindow offer the newest stage if the static BackWindow was
 * set before.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Play;

namespace Game.Modes;

/// <summary>The invitation to the challenge: what the first three ranks and the five stages bring.</summary>
public sealed class UIChallengeNotice : UIWindow
{
    private const int RanksShown = 3;

    /// <summary>The newest stage's window, where that follows when the player declines.</summary>
    public static UIWindow? BackWindow { get; set; }

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("OKBtn", Accept);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Analytics.DesignEvent("Challenge:ShowChallengeNotice");
        GlobalVars.InvokeStarterStep(StarterStep.ShowChallengeNotice);
        RefreshRankReward(UIObject);
        SetReward(UIObject, StagePrize.Of(0).IsFirstPass);
    }

    public override void OnCloseWindow()
    {
        if (BackWindow is not null)
        {
            // BackWindow serves here as a flag, cleared so that the next close doesn't offer a
            // stage again.
            BackWindow = null;
            StageEntry.Offer(LocalUser.Current.StageAvailableCount);
        }
    }

    internal static void RefreshRankReward(Node window)
    {
        // Index counts from 0, so the first entry lands in Rank1.
        foreach ((int index, int points) in CapsConfig.ChallengeReputation.Take(RanksShown).Index())
        {
            window.Find($"Rank{index + 1}")!.Find<Label>("RankRewardTxt")!.Write($"x{points}");
        }
    }

    internal static void SetReward(Node window, bool isFirstPass)
    {
        window.Find<Label>("RewardType")!.Key = isFirstPass ? "UIChallengeNoticeFirstPassReward" : "UIChallengeNoticePassReward";
        window.Find<Label>("RewardTxt")!.SetKey("ChallengePassReward", StagePrize.Table(isFirstPass).Sum());
    }

    private void Accept()
    {
        // Must come before Close, or OnCloseWindow would find it set and offer a stage on top of
        // the challenge list.
        BackWindow = null;
        Close();
        LoginState.Instance.PopChallengeListUI();
        Analytics.DesignEvent("Challenge:ChallengeNoticeClick");
        GlobalVars.InvokeStarterStep(StarterStep.ClickNoticeBtn);
    }
}
