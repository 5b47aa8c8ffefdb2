using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The reward of the day.</summary>
internal sealed class SignInFeature : Feature
{
    public override string? Moving => Windows.Existing<UIDailyRewards>() is { IsPaying: true } ? "the reward of the day" : null;

    public override void AddTo(Dump dump) => dump.Add("signIn", () => SignIn.Instance is null ? [] : new JsonObject
    {
        ["due"] = SignIn.IsDue,
        ["day"] = SignIn.Day + 1,
        ["counter"] = LocalUser.Current.DailyRewardedDay,
        ["takenOn"] = LocalUser.Current.DailyGetRewardDay,
        ["canRepeat"] = SignIn.CanRepeat,
    });

    public override void Check(ConfigCheck check)
    {
        foreach (RewardValue reward in SignIn.ReadTable())
        {
            check.That(reward.Picture.Length > 0, $"DailyRewards: {reward} is nothing that a day can give");
        }
    }
}
