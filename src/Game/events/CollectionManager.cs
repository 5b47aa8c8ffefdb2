using Game.App;
using Game.Board;

namespace Game.Events;

/// <summary>The weekly collection is closed.</summary>
public sealed class CollectionManager : BaseManager<CollectionManager>
{
    /// <summary>How many pieces the player has collected.</summary>
    public int collectCount { get; set; }

    /// <summary>What the running try has gathered, and only a win would keep.</summary>
    public int tempCount { get; set; }

    /// <summary>The colours that are collected this week.</summary>
    public List<TBlockColor> CollectColor { get; } = [];

    /// <summary>The board has eaten a piece of this kind.</summary>
    public void AddTempCollect(TBlockColor color)
    {
    }

    /// <summary>A try begins with nothing collected.</summary>
    public void ClearTempCollect()
    {
    }

    /// <summary>The picture of what is collected.</summary>
    public string GetCollectionIcon() => "";

    /// <summary>How much of what the next reward needs is there, from 0 to 1.</summary>
    /// <param name="isLast">Before the last stage instead of now.</param>
    public float GetCollectProcess(bool isLast) => 0;

    public int GetRweardNeedCount() => 0;

    /// <summary>What a won stage has collected is kept.</summary>
    public void AddCollectCount()
    {
    }

    public void CheckActive()
    {
    }
}
