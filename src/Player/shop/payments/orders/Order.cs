using System.Text.Json.Serialization;

namespace Game.Shop;

/// <summary>
/// One purchase for money, with all that it gives. It is in the save before the store hears of it, so it can be
/// delivered by a game that knows nothing else about it. The buyer names the goods; the rest is filled in.
/// </summary>
public sealed record Order
{
    /// <summary>The source of what was ordered for no other reason than a visit to the store.</summary>
    public const string InStore = "Store";

    /// <summary>The UTC ticks of the moment when it was placed.</summary>
    public long Id { get; init; }

    public string ProductId { get; init; } = "";

    /// <summary>Where in the game it was placed, for the analytics.</summary>
    public string Source { get; init; } = InStore;

    public List<RewardValue> Goods { get; init; } = [];

    /// <summary>Takes the place of what the buyer's callback would have done, if that never runs.</summary>
    public List<RewardValue> InsteadOfCallback { get; init; } = [];

    /// <summary>The id of its row in the table "GiftBag", if it has one.</summary>
    public int? Pack { get; init; }

    /// <summary>Lets a feature know its own orders again in <see cref="PaymentManager.AddToDeliveries"/>.</summary>
    public string Tag { get; init; } = "";

    public OrderState State { get; init; }

    /// <summary>Its delivery raised the most hearts that the player can have.</summary>
    public bool RaisedHearts { get; init; }

    /// <summary>The player has been told of its delivery.</summary>
    public bool Shown { get; init; }

    /// <summary>Nothing is left to do.</summary>
    [JsonIgnore]
    public bool IsSettled => State == OrderState.Finished && Shown && InsteadOfCallback.Count == 0;

    /// <summary>The ledger will take its goods.</summary>
    [JsonIgnore]
    public bool IsSound => Enum.IsDefined(State)
        && Goods.Concat(InsteadOfCallback).All(entry => entry is { Value: >= 0 } && (entry.Type != GameRewardType.Item || entry.ItemId.IsItem()));

    /// <summary>The same button was pressed for both. What it gives may have changed in between, as a piggy bank fills.</summary>
    public bool IsForTheSameAs(Order other) => (ProductId, Pack, Tag) == (other.ProductId, other.Pack, other.Tag);
}
