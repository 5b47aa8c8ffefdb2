namespace Game.Shop;

/// <summary>What a script can order the store to do with the next purchase, in place of showing its sheet.</summary>
public enum PurchaseAnswer
{
    Done,
    Cancel,
    Fail,

    /// <summary>Paid at once, and reported after a minute and a half or at the next start.</summary>
    Late,

    /// <summary>Never paid and never answered.</summary>
    None,
}
