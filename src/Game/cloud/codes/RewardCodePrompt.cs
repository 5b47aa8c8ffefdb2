using Game.App;
using Game.Config;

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
            UIMessageBox.Show(words, issub: false, null);
            UIMessageBox.SetPicture(picture);
        }
    }
}
