using Game.Config;
using Game.Events;
using Game.Tests.Hud;

namespace Game.Tests.Missions;

/// <summary>A player with missions and achievements, whose tables a test may replace.</summary>
public abstract class MissionGame : HudGame
{
    protected static MissionManager Chain => MissionManager.Instance!;

    protected static ArchivementManager Feats => ArchivementManager.Instance!;

    protected static LocalUser User => LocalUser.Current;

    /// <summary>As if it had been downloaded.</summary>
    protected static void UseTable(string file, params string[] rows)
    {
        CloudConfig.Save(new Dictionary<string, string> { [file] = string.Join('\n', rows) }, version: 1);
        Chain.Reload();
        Feats.Reload();
    }

    protected void Restart()
    {
        Start();
        PlayUntilLogin();
        Loop.Tick();
    }

    /// <summary>Damages a built-in table; none deletes it.</summary>
    protected void Damage(string table, string? text)
    {
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        string file = Path.Combine(ConfigFiles.ContentFolder, "Config", $"{table}.txt");
        File.Delete(file);
        if (text is not null)
        {
            File.WriteAllText(file, text);
        }
    }
}
