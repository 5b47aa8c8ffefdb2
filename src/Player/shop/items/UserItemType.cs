namespace Game.Shop;

/// <summary>The four stores in which an item can be owned.</summary>
public enum UserItemType
{
    Normal,

    /// <summary>Until a fixed moment.</summary>
    Time,

    /// <summary>From a pet whose power is full, for the running stage.</summary>
    PetItem,

    /// <summary>From a box on the board, for the running stage.</summary>
    FreeBox,
}
