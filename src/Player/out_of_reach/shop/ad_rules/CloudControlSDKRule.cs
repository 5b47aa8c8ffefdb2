/*
 * Gives the network-wide limits for each kind of advertisement from the JSON under "global". Each
 * getter fetches it, picks the section for the kind and falls back to a fixed number when no value
 * comes back.
 */
using System.Text.Json.Nodes;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>A network's limits as that network sets them. They are asked for anew each time.</summary>
public sealed class CloudControlSDKRule : SDKRule
{
    private readonly SteeredLimits _limits;

    internal CloudControlSDKRule(AdPlatform sdk, SteeredLimits limits)
        : base(sdk)
    {
        _limits = limits;
        Log("创建全局广告加载规则!");
    }

    public override int getOpenStage(AdType type) => GetValue("minLevel", type) ?? 1;

    public override int getPopMaxcount(AdType type) => GetValue("maxTimes", type) ?? NoLimit;

    public override int getPopSpace(AdType type) => GetValue("cdSeconds", type) ?? 0;

    public override void Dump()
    {
        _limits.Dump();
        base.Dump();
    }

    private int? GetValue(string key, AdType type) => _limits.GetValue(key, () => SectionOf(type));

    private JsonObject SectionOf(AdType type)
    {
        // The exception is caught in SteeredLimits.GetValue, which then stops asking for all
        // kinds: from there on the stage is 1, the count NoLimit and the pause 0.
        JsonObject all = _limits.Fetch("global") ?? throw new InvalidDataException("There are no global limits");
        JsonNode? section = type switch
        {
            AdType.Insert => all["interstitial"],
            AdType.Video => all["rewardVideo"],
            _ => null,
        };
        // Without a section the top-level numbers apply. A section that lacks a key does not fall
        // back to them.
        return section?.AsObject() ?? all;
    }
}
