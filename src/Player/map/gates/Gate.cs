using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>A gate as this player meets it: what it still asks for, and its window.</summary>
public sealed class Gate(BlockerData data)
{
    /// <summary>The one whose window is open.</summary>
    public static Gate Current => new(CapsConfig.Blockers[GlobalVars.CurBlockerIndex]);

    /// <summary>Those of the map's stages; riddles open no gate.</summary>
    public static int Stars => LocalUser.Current.StageStars.Take(LocalUser.Current.StageAvailableCount).Sum();

    public BlockerData Data => data;

    /// <summary>As it looks on the map.</summary>
    public string Picture => $"AreaGate{CapsConfig.Blockers.IndexOf(data) + 1}";

    /// <summary>The player stands before it, and it is still shut.</summary>
    public bool IsInTheWay => Journey.IsAtClosedGate && Journey.Newest == data.Stage;

    /// <summary>How many have been watched for it, over all runs.</summary>
    public int Videos
    {
        get => DB.GetInt($"BlockerStage_{data.Stage}");
        set => DB.SetInt($"BlockerStage_{data.Stage}", value);
    }
}
