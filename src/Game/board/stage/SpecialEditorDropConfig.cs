namespace Game.Board;

/// <summary>How a stage lets one special be born.</summary>
public sealed class SpecialEditorDropConfig
{
    /// <summary>So many stand on the board at the start, and it is a floor all game long.</summary>
    public int initNum { get; set; }

    /// <summary>Steps between two windows in which it may be born.</summary>
    public int dropSpace { get; set; }

    /// <summary>Below this many on the board one is always born.</summary>
    public int minCount { get; set; }

    /// <summary>No window opens while this many stand on the board; 0 = no bound.</summary>
    public int maxCount { get; set; }

    /// <summary>How many one window lets in.</summary>
    public int spaceCount { get; set; }

    public OrderedDictionary<TBlockColor, RelationConfig> relation { get; } = [];

    public bool IsEmpty => minCount == 0 && initNum == 0 && dropSpace == 0 && maxCount == 0 && relation.Count == 0;

    public SpecialEditorDropConfig Copy()
    {
        var copy = new SpecialEditorDropConfig
        {
            initNum = initNum,
            dropSpace = dropSpace,
            minCount = minCount,
            maxCount = maxCount,
            spaceCount = spaceCount,
        };
        foreach ((TBlockColor color, RelationConfig tie) in relation)
        {
            copy.relation.Add(color, tie);
        }

        return copy;
    }
}
