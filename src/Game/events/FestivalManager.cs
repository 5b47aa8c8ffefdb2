using Game.App;

namespace Game.Events;

/// <summary>Festivals are closed.</summary>
public sealed class FestivalManager : BaseManager<FestivalManager>
{
    public bool IsChristmasActive { get; set; }
}
