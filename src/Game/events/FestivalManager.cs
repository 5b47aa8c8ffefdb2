using Game.App;

namespace Game.Events;

/// <summary>Festivals are closed.</summary>
public sealed class FestivalManager : BaseManager<FestivalManager>
{
    public FestivalActivity halloweenActivity { get; } = new();

    public ChristmasActivity christmasActivity { get; } = new();

    public bool IsChristmasActive { get; set; }

    /// <summary>A festival's map is being played.</summary>
    public bool isFestivalMode { get; set; }

    /// <summary>The festival's own number of the stage in play.</summary>
    public int CurStageId { get; set; } = 1;

    public FestivalType CurrentType { get; set; } = FestivalType.Halloween;

    /// <summary>None while no festival runs.</summary>
    public FestivalActivity? CurrentActivity { get; set; }

    /// <summary>A new stage was won, which the festival's map has yet to show.</summary>
    public bool isLevelUp { get; set; }

    public int GetActivityEnergy() => 0;

    /// <summary>Queues the festival's invitation on the map. True when it did.</summary>
    public bool LoginPush() => false;

    public void FirstEnterAnalytics()
    {
    }

    public void CloseFestivalMap()
    {
    }

    public void LevelPassAnalytics()
    {
    }

    public void AllLevelFinished()
    {
    }

    public void CoinConsumeAnalytics(int coin) =>
        Analytics.DesignEvent(IsChristmasActive ? "christmas:christmas_coins:" : "halloweenevents:coin_consume:", coin);

    public void ItemConsumeAnalytics() => Analytics.DesignEvent("halloweenevents:item_consume");

    /// <summary>Charges the festival for a lost stage.</summary>
    public void LevelFail()
    {
    }

    /// <summary>Leaves the stage for the festival's own map.</summary>
    public void ShowFestivalMap() => GlobalVars.GotoMap();
}
