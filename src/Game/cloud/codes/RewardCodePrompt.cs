using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Game.Cloud;

/// <summary>What the player sees of a code: the wait, and the answer.</summary>
public static class RewardCodePrompt
{
    private const float WaitSeconds = 30;

    /// <summary>Without a cloud there is nobody to ask.</summary>
    public static bool IsOffered => GameEnviroment.Instance.UseRewardCode && CloudStore.Instance is not null && CloudInitializing.Instance is { IsOffLine: false };

    public static void Redeem(string typed)
    {
        UIWait wait = Windows.Get<UIWait>();
        wait.StartWaitRewardCode(WaitSeconds, Localization.Get("WaitForRewardCode"), Answer, wait.Close);
        CloudStore.Instance!.OpenRewardCode(typed.Trim().ToUpperInvariant(), wait.EndWait);
    }

    public static void Answer(RewardState state, CloudReward? reward)
    {
        if (state != RewardState.GetRewardSuccess)
        {
            UIMessageBox.Tell(state switch
            {
                RewardState.CodeHasBeenUsed => "RewardHasBeenUsed",
                RewardState.CodeNotExist => "RewardCodeNotExist",
                _ => "RewardCodeNoServer",
            });
        }
        else if (CodePayout.Describe(reward!) is var (words, picture))
        {
            Tell(words, CodePayout.Counted(reward!));
            UIMessageBox.SetPicture(picture);
        }
    }

    /// <summary>What a counter shows flies there from the message.</summary>
    private static void Tell(string words, RewardValue? counted)
    {
        UIMessageBox box = Windows.Get<UIMessageBox>();
        if (counted is null)
        {
            UIMessageBox.Show(words, issub: false, null);
            return;
        }

        RewardShow.Hold(box, [counted]);
        UIMessageBox.Show(words, issub: false, () => Only<HudManager>.Instance?.PlayFlyEffect(HudCounters.Of(counted)!.Value, box.MidBtn.Node, counted.Value));
    }
}
