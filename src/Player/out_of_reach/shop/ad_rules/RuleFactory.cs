using Game.Config;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>Chooses between rules without limits and those that the mediating network steers, which it does on Android alone.</summary>
/// <param name="query">That network's JSON for a placement or for "global", if it has any.</param>
public sealed class RuleFactory(DevicePlatform platform, Func<string, string?> query)
{
    public SDKRule CreateSDKRule(AdPlatform sdk, bool openRule) =>
        IsSteered(sdk, openRule) ? new CloudControlSDKRule(sdk, NewLimits()) : new SDKRule(sdk);

    public AdsRule CreateADSRule(SDKRule sdkRule, AdPlatform sdk, AdType adtype, string adid, bool openRule) => IsSteered(sdk, openRule)
        ? new CloudControlAdsRule(sdkRule, sdk, adtype, adid, NewLimits())
        : new AdsRule(sdkRule, sdk, adtype, adid);

    private static bool IsSteered(AdPlatform sdk, bool openRule) => openRule && sdk == AdPlatform.mediation;

    private SteeredLimits NewLimits() => new(platform == DevicePlatform.Android ? query : null);
}
