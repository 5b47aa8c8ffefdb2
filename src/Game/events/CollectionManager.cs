using Game.App;
using Game.Board;

namespace Game.Events;

/// <summary>The weekly collection is closed.</summary>
public sealed class CollectionManager : BaseManager<CollectionManager>
{
    public bool IsActive { get; private set; }

    /// <summary>When it ends, by the steady clock.</summary>
    public DateTime End { get; set; }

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

    /// <summary>Queues the week's invitation on the map.</summary>
    public void LoginPush()
    {
    }

    public void CheckActive() => IsActive = GetActiveCountDown() > TimeSpan.Zero;

    public TimeSpan GetActiveCountDown() => SteadyClock.Until(End);

    /// <summary>The picture of its board on the map.</summary>
    public string GetCurrentIcon() => "collect_btn";
}
