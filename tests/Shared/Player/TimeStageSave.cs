using Game.App;
using Game.Config;
using Game.Events;

namespace Tests.Shared;

/// <summary>Gives a running game the time-stage event that a save would bring.</summary>
public static class TimeStageSave
{
    /// <param name="stages">Without three of them there is no event.</param>
    public static TimeStageManager Load(int[] stages, int reached = 0, int collected = 0)
    {
        Write(stages, reached, collected);
        TimeStageManager.Instance!.Reload();
        return TimeStageManager.Instance;
    }

    /// <summary>For the next start.</summary>
    public static void Write(int[] stages, int reached = 0, int collected = 0)
    {
        DB.SetInt("TimeStageType", (int)TimeStageType.Random);
        DB.SetLong("TimeStageEndTime", GlobalVars.TimeNow.AddDays(1).Ticks);
        DB.SetString("TimeStages", string.Join('|', stages));
        DB.SetInt("TimeStageFinishedIndex", reached - 1);
        DB.SetInt("TimeStageRewardIndex", collected - 1);
    }
}
