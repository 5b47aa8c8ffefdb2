using Game.App;

namespace Game.Events;

/// <summary>The chase is closed.</summary>
public sealed class ChasingManager : BaseManager<ChasingManager>
{
    public bool IsActive { get; set; }

    /// <summary>The player is on the way to its box or its key.</summary>
    public bool IsUnderWay { get; set; }

    /// <summary>It was won or lost.</summary>
    public bool IsOver { get; set; }

    /// <summary>When the present key is gone, by the steady clock.</summary>
    public DateTime KeyEnd { get; set; }

    /// <summary>Where its box stands on the map; 0 while there is none to show.</summary>
    public int BoxStage { get; set; }

    /// <summary>The same for its key.</summary>
    public int KeyStage { get; set; }

    /// <summary>The box is new, and waits to be seen growing.</summary>
    public bool showBoxCreate { get; set; }

    public bool showKeyCreate { get; set; }

    public bool IsFinishOrFail() => IsOver;

    public TimeSpan GetKeyActiveCountDown() => SteadyClock.Until(KeyEnd);

    public void RefreshChasingData()
    {
    }

    /// <summary>Moves the chase on, if this is the newest stage.</summary>
    public void ChangeStateWhenWin(int stage)
    {
    }

    public void CheckActive()
    {
    }
}
