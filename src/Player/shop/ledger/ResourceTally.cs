using Game.App;

namespace Game.Shop;

/// <summary>
/// Sums up what was got and spent by the source that was set at the time, so that the analytics hear of it in batches.
/// Without a source nothing is counted.
/// </summary>
public sealed class ResourceTally
{
    private readonly OrderedDictionary<(string Source, string Currency, string Id), long> _spent = [];
    private readonly OrderedDictionary<(string Source, string Currency, string Id), long> _got = [];

    /// <param name="id">Where it isn't the currency's name.</param>
    public void Got(string currency, int amount, string? id = null) => Add(_got, currency, id, amount);

    /// <inheritdoc cref="Got"/>
    public void Spent(string currency, int amount, string? id = null) => Add(_spent, currency, id, amount);

    /// <summary>Reports the sums, and lets go of them and of the source. False when there were none.</summary>
    public bool Submit()
    {
        if (_spent.Count + _got.Count == 0)
        {
            return false;
        }

        Report(_spent, "Sink", "Consume");
        Report(_got, "Source", "Get");
        GlobalVars.ResourceSource = "";
        return true;
    }

    private static void Add(OrderedDictionary<(string, string, string), long> sums, string currency, string? id, int amount)
    {
        if (amount > 0 && GlobalVars.ResourceSource is { Length: > 0 } source)
        {
            (string, string, string) key = (source, currency, id ?? currency);
            sums[key] = sums.GetValueOrDefault(key) + amount;
        }
    }

    private static void Report(OrderedDictionary<(string Source, string Currency, string Id), long> sums, string flow, string verb)
    {
        foreach (((string source, string currency, string id), long amount) in sums)
        {
            Analytics.ResourceEvent(flow, currency, amount, source, id);
            Analytics.DesignEvent($"GameResources:{verb}:{currency}:{source}", amount);
            Analytics.DesignEvent($"GameResources:{verb}:{currency}:Total", amount);
        }

        sums.Clear();
    }
}
