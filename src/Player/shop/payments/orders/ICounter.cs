namespace Game.Shop;

/// <summary>What only the screen knows of a purchase. It is asked in each tick.</summary>
public interface ICounter
{
    /// <summary>Nothing else is shown, so that one can speak of an order that came late.</summary>
    bool IsQuiet { get; }

    /// <summary>The store asks a buyer, who may take any time to answer.</summary>
    bool IsAsked { get; }

    /// <summary>Somebody has ordered something, and waits.</summary>
    /// <param name="mustTell">The store leaves it to the game to say so.</param>
    IPlace Wait(bool mustTell);

    /// <summary>Nobody waits any more.</summary>
    void EndWait();
}
