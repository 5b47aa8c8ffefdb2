using Game.App;

namespace Game.Shop;

/// <summary>
/// Sums up what was got and spent by its source, so that the analytics hear of it in batches. Without a source nothing is counted.
/// </summary>
public sealed class ResourceTally
{
    private readonly OrderedDictionary<(string Source, string Currency, string Id), long> _spent = [];
    private readonly OrderedDictionary<(string Source, string Currency, string Id), long> _got = [];

    /// <param name="id">Where it isn't the currency's name.</param>
    public void Got(string source, string currency, int amount, string? id = null) => Add(_got, (source, currency, id ?? currency), amount);

    /// <inheritdoc cref="Got"/>
    public void Spent(string source, string currency, int amount, string? id = null) => Add(_spent, (source, currency, id ?? currency), amount);

    /// <summary>Reports the sums, and lets go of them. False when there were none.</summary>
    public bool Submit()
    {
        if (_spent.Count + _got.Count == 0)
        {
            return false;
        }

        Report(_spent, "Sink", "Consume");
        Report(_got, "Source", "Get");
        return true;
    }

    private static void Add(OrderedDictionary<(string Source, string Currency, string Id), long> sums, (string Source, string Currency, string Id) key, int amount)
    {
        if (amount > 0 && key.Source.Length > 0)
        {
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
