using Game.App;
using Game.Config;
using Game.Rewards;

namespace Game.IngameUi;

/// <summary>Is there while today's reward, or the video that follows it, can be taken.</summary>
internal sealed class DailyRewardBoard(UIHud hud) : HudBoard(hud, "DailyRewardBoard", "DailyRewardBtn")
{
    protected override bool IsCollectable => true;

    public override void OnClick() => Account.Then(static () => Windows.Open<UIDailyRewards>());

    protected override bool CheckOpen() =>
        SignIn.Instance is not null && LocalUser.Current.StageAvailableCount >= CapsConfig.Instance.OpenDailyRewardsStageNum
        && (SignIn.IsDue || SignIn.CanRepeat);
}
