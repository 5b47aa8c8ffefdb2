using Foundation;
using Game.OutOfReach;

namespace Game.Shop;

public sealed partial class NorvantaADS
{
    /// <summary>Placements that have rules of their own. The service in use needs none.</summary>
    public Dictionary<(AdPlatform Platform, AdType Type), AdParameter> AdParameters { get; } = [];

    public AdsRule? GetAdsRule(string id) => AdParameters.Values.SelectMany(kind => kind.Ids).FirstOrDefault(entry => entry.Id == id)?.Rule;

    /// <summary>Whether a placement's rule allows an advertisement now, and that one is in this state.</summary>
    public bool FindState(AdPlatform platform, AdType adtype, AdState state, string id)
    {
        if (!AdParameters.TryGetValue((platform, adtype), out AdParameter? kind))
        {
            return false;
        }

        if (kind.Find(id) is not { } entry)
        {
            Log.Info($"找不到对应广告:{id}");
            return false;
        }

        if (entry.Rule.ConditionMatch() != AdsRuleState.Success || entry.State == AdState.None)
        {
            return false;
        }

        if (entry.State != state)
        {
            Log.Info($"{id}的状态为:{entry.State}");
        }

        return entry.State == state;
    }
}
