using Game.IngameUi;
using Game.Shop;

namespace Game.Events;

/// <summary>The key opens the box. A video adds coins, before the claim or after it.</summary>
public sealed class UIChasingReward() : EventRewardWindow("chasingReward")
{
    private static readonly RewardValue Coins = RewardValue.Coins(ChasingManager.adsCoins);

    protected override bool IsDue => Chase.State == ChasingState.GetKey;

    protected override GameRewards Bonus => Chase.Day.IsHadBonus.Value ? new() : new(Coins);

    protected override bool OffersAtOnce => true;

    private static ChasingManager Chase => ChasingManager.Instance!;

    protected override GameRewards GetRewardItems() => Chase.GetRewardItems();

    protected override bool Book() => Chase.SendRewards();

    protected override void OnClickClaimDouble()
    {
        if (!Chase.SendBonus() || !Visible)
        {
            return;
        }

        if (IsClaimed)
        {
            Fly(Close);
        }
        else
        {
            RewardShow.Hold(window: null, [Coins]);
            HudManager.Instance.PlayFlyEffect(HudCounters.Of(Coins)!.Value, GetChild("SpriteCoinFrom"), Coins.Value);
        }
    }
}
