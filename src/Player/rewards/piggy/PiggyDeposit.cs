using Game.Shop;

namespace Game.Rewards;

/// <summary>What a win has put into the piggy bank. It is booked already, and kept so that a window can play it.</summary>
public sealed record PiggyDeposit
{
    public int Stars { get; init; }

    public int CoinsBefore { get; init; }

    /// <summary>There was no room, and all stars bounce off.</summary>
    public bool WasFull { get; init; }

    /// <summary>They have joined the coins, as those passed the mark or filled it.</summary>
    public IReadOnlyList<RewardValue> Items { get; init; } = [];
}
