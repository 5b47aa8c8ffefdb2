namespace Game.Social;

/// <summary>Nobody writes to others yet, so no word has to be kept from them.</summary>
public sealed class FilterWord
{
    public FilterWord() => Only<FilterWord>.Set(this);

    /// <summary>Loading waits for it.</summary>
    public static bool isInitFinished => true;
}
