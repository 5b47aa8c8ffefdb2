using Game.App;

namespace Game.Cloud;

/// <summary>Reward codes, each good once for an account.</summary>
public sealed partial class CloudStore
{
    private const int CodeLength = 8;

    /// <summary>Looks a code up in the operators' newest list, and books and pays it if it is good.</summary>
    public void OpenRewardCode(string code, Action<RewardState, CloudReward?> callback)
    {
        if (!IsLoggedIn)
        {
            callback(RewardState.UnLogin, null);
        }
        else if (code.Length == 0)
        {
            callback(RewardState.CodeNotExist, null);
        }
        else if (GameInformation.IsFetched)
        {
            GameInformation.DownLoadBody(Check, Fail);
        }
        else
        {
            GetGameInformation(Check, Fail);
        }

        void Check() => OpenRewardCodeCallBack(code, callback);

        void Fail() => callback(RewardState.SeverError, null);
    }

    /// <summary>All that could refuse a code is tested before it is booked as used.</summary>
    public void OpenRewardCodeCallBack(string code, Action<RewardState, CloudReward?> callback)
    {
        code = code[..Math.Min(code.Length, CodeLength)];
        CloudReward? reward = GameInformation.RewardCodes.Find(entry => entry.RewardCode == code);
        if (reward is { CanBePaid: false })
        {
            OperatorData.Drop(nameof(CloudReward), $"{reward.Name} gives {reward.RewardType} '{reward.Value1}'");
        }

        if (!IsLoggedIn)
        {
            callback(RewardState.UnLogin, null);
        }
        else if (reward is not { CanBePaid: true } || !reward.HoldsAt(GlobalVars.TimeNow))
        {
            callback(RewardState.CodeNotExist, null);
        }
        else if (CurrentUser.UseCodes.Exists(use => use.RewordCode == code))
        {
            bool wasOwed = CodeClaims.Settle(CurrentUser).Exists(paid => paid.RewardCode == code);
            callback(wasOwed ? RewardState.GetRewardSuccess : RewardState.CodeHasBeenUsed, reward);
        }
        else if (!reward.IsFor(CurrentUser.NumberId))
        {
            callback(RewardState.CodeNotExist, null);
        }
        else
        {
            new CodeBooking(CurrentUser, reward, callback).Start();
        }
    }
}
