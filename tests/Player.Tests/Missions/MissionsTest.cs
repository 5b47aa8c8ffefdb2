using Game.Config;
using Game.Events;

namespace Player.Tests.Missions;

/// <summary>A player with missions and achievements, whose tables a test may replace.</summary>
public abstract class MissionsTest : PlayerTest
{
    protected static MissionManager Chain => MissionManager.Instance!;

    protected static ArchivementManager Feats => ArchivementManager.Instance!;

    /// <summary>As if it had been downloaded.</summary>
    protected static void UseTable(string file, params string[] rows)
    {
        CloudConfig.Save(new Dictionary<string, string> { [file] = string.Join('\n', rows) }, version: 1);
        Chain.Reload();
        Feats.Reload();
    }
}
