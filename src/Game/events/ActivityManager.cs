using Game.App;

namespace Game.Events;

/// <summary>Dated activities are closed.</summary>
public sealed class ActivityManager : BaseManager<ActivityManager>
{
    /// <summary>Days of the activity that asks for stages.</summary>
    public const int MAX_LEVEL = 7;

    /// <summary>The account has brought more stages.</summary>
    public void GetNewProgress()
    {
    }

    public void SaveDailyActivityProgress()
    {
    }
}
