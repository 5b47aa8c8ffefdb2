namespace Game.Shop;

/// <summary>What can become of a request for a video.</summary>
public enum AdAnswer
{
    /// <summary>Watched to its end.</summary>
    Done,
    Skip,
    Fail,

    /// <summary>There is no video ready.</summary>
    None,
}
