using Game.Config;

namespace Game.Cloud;

/// <summary>One try to book a good code in the account. It is paid when that succeeds, whether or not anybody still waits for it.</summary>
internal sealed class CodeBooking(CloudGameUser user, CloudReward reward, Action<RewardState, CloudReward?> callback)
{
    public void Start()
    {
        CloudUserUseCode use = ShareBucket.New<CloudUserUseCode>(user.UserId);
        use.RewordCode = reward.RewardCode!;
        use.UseDate = user.ServerTime;
        use.Claim = CodeClaims.Add(user, reward);
        OnceSaved.DoWithCopy(isSaved =>
        {
            if (isSaved)
            {
                Book(use);
            }
            else
            {
                // A save that can't keep the claim couldn't keep the reward either.
                callback(RewardState.SeverError, reward);
            }
        });
    }

    private void Book(CloudUserUseCode use) => use.Save((_, state) =>
    {
        if (state.ResponseCode == CloudRequestState.Conflict)
        {
            FindEarlierUse();
        }
        else
        {
            End(state.ResponseSuccess ? use : null);
        }
    });

    /// <summary>Another device was quicker, or an earlier try of this one has arrived without an answer.</summary>
    private void FindEarlierUse() =>
        ShareBucket.Fetch<CloudUserUseCode>(user.UserId, uses => End(uses?.Find(use => use.RewordCode == reward.RewardCode)));

    private void End(CloudUserUseCode? booked)
    {
        if (booked is null)
        {
            callback(RewardState.SeverError, reward);
            return;
        }

        user.UseCodes.Add(booked);
        bool isPaid = CodeClaims.Settle(user).Exists(paid => paid.RewardCode == reward.RewardCode);
        callback(isPaid ? RewardState.GetRewardSuccess : RewardState.CodeHasBeenUsed, reward);
    }
}
