using Engine.Scenes;
using Game.App;
using Game.BoardView;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Shop;
using Game.Social;
using static Game.Events.MissionManager;

namespace Game.Events;

/// <summary>The current mission. Its main button claims the reward, leads to where it is earned, or closes.</summary>
public sealed class UIMission : UIWindow
{
    /// <summary>Seconds in which the window has gone.</summary>
    private const double JumpDelay = 0.3;

    private MissionCard Card => field ??= GetChildComponent<MissionCard>("Background");

    private static string videoId => AdPlacement.Of("mission");

    private static bool HasVideo => GlobalVars.Ads?.CanPlayVideo(videoId) == true;

    /// <summary>While it goes, or the reward covers it, a press would already be about the next mission.</summary>
    private bool IsInFront => Windows.Front == this;

    /// <param name="trans">Made from the part "RewardCell".</param>
    public static void RefreshReward(Node trans, RewardValue rewardvalue) => trans.Get<GoodsSlot>()?.Show(rewardvalue);

    public override void OnCreate()
    {
        AddButtonClick("CancelBtn", Close);
        AddButtonClick("OKBtn", OnClickMission);
        AddButtonClick("DoubleBtn", OfferVideo);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => Refresh();

    public void Refresh()
    {
        if (MissionManager.Instance is { CurMission: { } mission } missions)
        {
            bool leadsSomewhere = mission.IsOfRiddles || missions.GetCurMissionJumpTo(out _) != MissionJumpTo.None;
            Card.Show(mission, missions.GetCurMissionProgress(), leadsSomewhere, HasVideo);
        }
        else
        {
            Card.ShowEndOfChain();
        }
    }

    private static void Jump(MissionJumpTo place, int stage)
    {
        switch (place)
        {
            case MissionJumpTo.Stage:
                MapController.Instance.LeadToStage(stage);
                break;
            case MissionJumpTo.Challenge:
                HudManager.Instance.OnChallengeBtnClick();
                break;
            case MissionJumpTo.UserInfo:
                HudManager.Instance.OnClickMyInfo();
                break;
            case MissionJumpTo.Social:
                UIAddFriend.ShowAddFriendUI();
                break;
        }
    }

    private void OnClickMission()
    {
        if (!IsInFront)
        {
            return;
        }

        switch (MissionManager.Instance)
        {
            case { IsComplete: true } missions:
                Claim(missions.GetCurMissionID(), isDouble: false);
                break;
            case { } missions when missions.CurrentIsRiddleMission():
                CameraEffectManager.Singleton.EndBlurRapid();
                Windows.Open<UIRiddleRetry>();
                break;
            case { } missions when missions.GetCurMissionJumpTo(out int stage) is var place and not MissionJumpTo.None:
                Timer.AddDelayFunc(JumpDelay, () => Jump(place, stage));
                Close();
                break;
            default:
                Close();
                break;
        }
    }

    private void OfferVideo()
    {
        if (IsInFront && HasVideo && MissionManager.Instance is { IsComplete: true, CurMission: { } mission })
        {
            UIADVideoTip.ShowADTip(
                () => Watch(mission.ID), Localization.Get("MissionDoubleTitle"), Localization.Get("MissionDoubleWords"), UIADVideoTip.NoIcon, isSub: true, null);
        }
    }

    private void Watch(int id)
    {
        AdEvents.Send("Ads:MissionReward");
        GlobalVars.Ads?.ShowVideo(() => Claim(id, isDouble: true), videoId);
    }

    /// <param name="id">A video pays for the mission that it was offered for, and for no later one.</param>
    private void Claim(int id, bool isDouble)
    {
        if (MissionManager.Instance is not { } missions || missions.GetCurMissionID() != id || missions.GetMissionRewards(isDouble) is not { } goods)
        {
            return;
        }

        HudManager.Instance.RefreshMissionBtn();
        if (goods.Items.Count > 0)
        {
            UINewItem.Show(goods, over: true);
        }
        else
        {
            Refresh();
        }
    }
}
