using Foundation;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>An adapter for placements that have rules of their own: what a rule says of an advertisement comes before what the game would take.</summary>
public sealed class RuledAdapter(NorvantaADS layer, Clock clock) : NorvantaAdapter(layer, clock)
{
    public override T GetAdData<T>(string id, T defaultValue, string datakey) =>
        Layer.GetAdsRule(id) is { } rule && rule.GetData<T>(datakey) is { } value && !value.Equals(default(T)) ? value : defaultValue;
}
