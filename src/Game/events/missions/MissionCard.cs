using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Shop;

namespace Game.Events;

/// <summary>The face of the mission window. It shows what it is handed, so the gallery can show it too.</summary>
public sealed class MissionCard : Component
{
    /// <summary>Brings the first cell to the middle.</summary>
    private const float ShiftOfOneReward = 123;

    /// <summary>Where the main button stands beside the video's.</summary>
    private const float BesideVideo = -106;

    /// <param name="leadsSomewhere">There is a way to where it can be done.</param>
    /// <param name="hasVideo">One could double the reward.</param>
    public void Show(MissionManager.MissionData mission, int progress, bool leadsSomewhere, bool hasVideo)
    {
        bool complete = progress >= mission.Target;
        ShowFace(mission.TitleKey, mission.DiscribeKey, hasMission: true);
        Node.Find<Label>("MissionContent")!.SetKey(mission.ContentKey, mission.Values[0], mission.NameKey is { } name ? Scene.Services.Texts.Get(name) : mission.Value1);
        Node.Find<Sprite>("MissionIcon")!.Picture = mission.IconName;
        Node.Find("Won")!.Active = complete;
        GoalBar bar = Node.GetBelow<GoalBar>()!;
        bar.Bar!.Value = 0;
        bar.Show(progress, mission.Target);
        ShowRewards(mission.Rewards.Items);
        ShowButtons(complete ? "UIMissionGetRewardBtn" : leadsSomewhere ? "UIMissionGotoBtn" : "UIMissionOKBtn", complete || leadsSomewhere, complete && hasVideo);
    }

    public void ShowEndOfChain()
    {
        ShowFace("TxtMissionFinishedTitle", "TxtMissionFinishedDiscribe", hasMission: false);
        ShowButtons("UIMissionOKBtn", calls: false, offersVideo: false);
    }

    private void ShowFace(string title, string describe, bool hasMission)
    {
        Node.Find<Label>("MissionTitle")!.SetKey(title);
        Node.Find<Label>("MissionDiscribe")!.SetKey(describe);
        Node.Find("MissionBoard")!.Active = Node.Find("RewardBoard")!.Active = hasMission;
        Node.Find("MissionFinishPic")!.Active = Node.Find("FinishContent")!.Active = !hasMission;
    }

    private void ShowRewards(List<RewardValue> rewards)
    {
        Node.Find("RewardBoard")!.Active = rewards.Count > 0;
        Node row = Node.Find("RewardTrans")!;
        row.Position = row.Position with { X = rewards.Count == 1 ? ShiftOfOneReward : 0 };
        for (int i = 0; i < MissionTable.Cells; i++)
        {
            Node cell = row.Find($"Reward{i}")!;
            cell.Active = i < rewards.Count;
            if (cell.Active)
            {
                UIMission.RefreshReward(cell, rewards[i]);
            }
        }
    }

    private void ShowButtons(string word, bool calls, bool offersVideo)
    {
        Node.Find<Label>("OKBtnLabel")!.SetKey(word);
        Node.Find("DoubleBtn")!.Active = offersVideo;
        TweenScale pulse = Node.Find<TweenScale>("Main")!;
        pulse.Node.Position = pulse.Node.Position with { X = offersVideo ? BesideVideo : 0 };
        pulse.StopAtStart();
        if (calls)
        {
            pulse.Restart();
        }
    }
}
