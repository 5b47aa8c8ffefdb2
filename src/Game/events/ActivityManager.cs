using Game.App;

namespace Game.Events;

/// <summary>Dated activities are closed.</summary>
public sealed class ActivityManager : BaseManager<ActivityManager>
{
    public void SaveDailyActivityProgress()
    {
    }
}
