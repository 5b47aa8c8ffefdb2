namespace Game.Shop;

/// <summary>Where a buyer stands.</summary>
public interface IPlace
{
    /// <summary>They have gone on, and no longer wait for what they have ordered.</summary>
    bool IsLeft { get; }
}
