/*
 * Writes purchases and claims for telephone credit into cloud buckets, each record marked with the
 * player's NumberId. SavePurchased saves once and passes on no outcome. UploadPhoneFareReward
 * tries again after a failed save and reports the end through one of its two callbacks.
 */
using Game.Config;
using Game.Shop;

namespace Game.Cloud;

/// <summary>What is written down for the operators to read: purchases, and prizes that they hand out themselves.</summary>
public sealed partial class CloudStore
{
    private const int PhoneFareTries = 5;

    public void SavePurchased(int result, string receipt)
    {
        CloudObject purchase = new CloudBucket("Payments").CreateNewObj();
        purchase["receipt"] = receipt;
        purchase["numid"] = CurrentUser.NumberId;
        purchase["result"] = result;
        purchase.Save();
    }

    /// <summary>Claims credit for a telephone.</summary>
    public void UploadPhoneFareReward(string number, int money, Action? successCb, Action? failCb)
    {
        Try(PhoneFareTries);

        // Calls itself from the answer to a save, so the tries run one after another. With 5 to
        // begin with, the fifth failure calls Try(0), which gives up. The login is checked before
        // each try, so a player who logs out in between ends the claim at once.
        void Try(int left)
        {
            if (left == 0 || !IsLoggedIn)
            {
                failCb?.Invoke();
                return;
            }

            // The claim is built anew for each try, so its stage and purchase total are those of
            // that moment.
            CreatePhoneFareClaim(number, money).Save((_, state) =>
            {
                if (!state.ResponseSuccess)
                {
                    Try(left - 1);
                    return;
                }

                CloudLog.Log("[kiicloud] Upload Phone Fare Reward success!");
                successCb?.Invoke();
            });
        }
    }

    private CloudObject CreatePhoneFareClaim(string number, int money)
    {
        CloudObject claim = new CloudBucket("PhoneFareRewardBucket").CreateNewObj();
        claim["PhoneNumber"] = number;
        claim["Money"] = money;
        claim["NumberId"] = CurrentUser.NumberId;
        claim["DisplayName"] = CurrentUser.DisplayName;
        claim["ChannelName"] = GameEnviroment.Instance.ChannelName;
        claim["Stage"] = LocalUser.Current.FinishedStageCount;
        // The cast drops the fraction: 12.99 is stored as 12.
        claim["Purchase"] = (int)PaymentManager.PurchaseInTotal;
        return claim;
    }
}
