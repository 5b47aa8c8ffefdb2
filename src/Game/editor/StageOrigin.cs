using Game.Board;
using Game.Cloud;
using Game.Config;

namespace Game.Editor;

/// <summary>Where the stage in play came from: a file named on the command line, or one that the game has looked up.</summary>
internal sealed class StageOrigin
{
    /// <summary>None for a stage that the game has looked up.</summary>
    public StageDocument? Named { get; set; }

    /// <exception cref="InvalidDataException">The file is gone, or no stage any more.</exception>
    public StageData Reload(ReadOnlyStage stage) =>
        Named?.Load() ?? StageFile.Read(ConfigFiles.Find(stage.fileName!) ?? "", stage.fileName!, stage.LoadedStageNum);

    /// <summary>The file to write. None without the development environment, for a download, and for a name that leads out of the stages.</summary>
    public StageDocument? FindWritable(string name)
    {
        string folder = Path.GetFullPath(Path.Combine(ConfigFiles.ContentFolder, "stages")) + Path.DirectorySeparatorChar;
        string path = Path.GetFullPath(Path.Combine(folder, $"{name}.txt"));
        bool isOurs = path.StartsWith(folder, StringComparison.Ordinal) && File.Exists(path) && !CloudLoginManager.GetConfigString(name, out _);
        return ConfigFiles.CanWrite ? Named ?? (isOurs ? new StageDocument(path) : null) : null;
    }
}
