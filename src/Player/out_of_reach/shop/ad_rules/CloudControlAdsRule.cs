/*
 * Overrides the limits that the base class checks in ConditionMatch, taking each number from the
 * placement's JSON. Where the mediating network doesn't exist, fixed limits apply; where it exists
 * but gives no usable number, the network-wide rule answers instead.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>A placement's limits as the network sets them, read once. What it leaves open, the network's own rule decides.</summary>
public sealed class CloudControlAdsRule : AdsRule
{
    private const int UnsteeredStage = 1;
    private const int UnsteeredCount = 9999;
    private const int UnsteeredSpace = 30;

    private readonly SteeredLimits _limits;

    internal CloudControlAdsRule(SDKRule sdkRule, AdPlatform sdk, AdType type, string adId, SteeredLimits limits)
        : base(sdkRule, sdk, type, adId)
    {
        _limits = limits;
        Log("创建广告加载规则!");
    }

    /// <summary>It has to be switched on; but limits that can't be read switch nothing off.</summary>
    public override bool Open() => !_limits.IsAvailable || GetValue("open") == 1 || _limits.ErrorHappen;

    public override int getOpenStage() => _limits.IsAvailable ? GetValue("minLevel") ?? SdkRule.getOpenStage(Type) : UnsteeredStage;

    public override int getPopMaxcount() => _limits.IsAvailable ? GetValue("maxTimes") ?? SdkRule.getPopMaxcount(Type) : UnsteeredCount;

    /// <summary>
    /// A 0 counts as missing, so "cdSeconds": 0 brings the network's pause, not none at all.
    /// </summary>
    public override int getPopSpace() => _limits.IsAvailable ? GetValue("cdSeconds") ?? SdkRule.getPopSpace(Type) : UnsteeredSpace;

    public override T? GetData<T>(string key)
        where T : default =>
        GetValue(key) is { } value ? (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture) : default;

    public override void Dump()
    {
        _limits.Dump();
        base.Dump();
    }

    private int? GetValue(string key) => _limits.GetValue(key, Read);

    private JsonObject? Read()
    {
        // Config keeps the first JSON that was found. While there is none it stays null, and each
        // read asks again.
        JsonObject? config = _limits.Config ?? _limits.Fetch(AdId);
        if (config is null)
        {
            Foundation.Log.Info($"{Name}  没有配置云控!");
        }

        return config;
    }
}
