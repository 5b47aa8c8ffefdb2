using System.Text.Json;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The orders with which something is still to be done, kept in the save, one on a line.</summary>
internal sealed class OrderBook
{
    /// <summary>No store says that an order will never be paid, so the oldest open ones have to make room.</summary>
    private const int MostOpen = 100;

    private static readonly Saved<string> Lines = new("Orders", "");
    private static readonly Saved<long> LastId = new("LastOrderId", 0);

    private static readonly JsonSerializerOptions Strict = new() { RespectNullableAnnotations = true };

    private readonly List<Order> _orders = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Order> All => _orders;

    /// <summary>One that can't be read is dropped alone.</summary>
    public void Load()
    {
        _orders.Clear();
        string[] lines = Lines.Value.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        _orders.AddRange(lines.Select(Parse).OfType<Order>().DistinctBy(order => order.Id));
        if (_orders.Count < lines.Length)
        {
            Log.Warning("An order can't be read", ("dropped", lines.Length - _orders.Count));
            Lines.KeepAside();
            Save();
        }
    }

    public Order? Find(long id) => _orders.Find(order => order.Id == id);

    /// <summary>Gives it an id that no other has had, whatever the clock says.</summary>
    public Order Place(Order order)
    {
        long last = Math.Min(LastId.Value, DateTime.MaxValue.Ticks);
        order = order with { Id = Math.Max(GlobalVars.TimeUtcNow.Ticks, last + 1), State = OrderState.Open };
        LastId.Value = order.Id;
        if (_orders.Count(other => other.State == OrderState.Open) >= MostOpen)
        {
            _orders.RemoveAt(_orders.FindIndex(other => other.State == OrderState.Open));
        }

        Put(order);
        return order;
    }

    /// <summary>In place of what was known of it. One that is settled leaves the book.</summary>
    public void Put(Order order)
    {
        int index = _orders.FindIndex(other => other.Id == order.Id);
        if (index < 0)
        {
            _orders.Add(order);
        }
        else
        {
            _orders[index] = order;
        }

        _orders.RemoveAll(other => other.IsSettled);
        Save();
    }

    /// <summary>It will never be paid.</summary>
    public void Withdraw(long id)
    {
        _orders.RemoveAll(order => order.Id == id && order.State == OrderState.Open);
        Save();
    }

    private static Order? Parse(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<Order>(line, Strict) is { IsSound: true, ProductId.Length: > 0 } order ? order : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Save() => Lines.Value = string.Join('\n', _orders.Select(order => JsonSerializer.Serialize(order)));
}
