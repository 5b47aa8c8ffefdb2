using System.Collections.Concurrent;
using Foundation;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Tests;

/// <summary>A game with its real configuration, a clock that only ticks, a new profile and an empty save.</summary>
public abstract class TestGame : IDisposable
{
    /// <summary>The backend writes from its own thread.</summary>
    private readonly ConcurrentQueue<LogEntry> _log = [];

    protected TestGame()
    {
        Log.Written += _log.Enqueue;
        Everything.Forget();
        ConfigFiles.ContentFolder = Repository.PathOf("content");
        GameEnviroment.Load(ConfigFiles.ContentFolder);
        DB.Close();
        CapsConfig.Reload();
        ServerFlag.Load();
        Clock = new ScriptedClock(ScriptedClock.DefaultStart);
        GameClock.Current = Clock;
    }

    protected ScriptedClock Clock { get; private set; }

    protected string Folder { get; } = Directory.CreateTempSubdirectory("game").FullName;

    /// <summary>Where the backend of this test lies, for all its saves.</summary>
    protected string CloudFolder => Path.Combine(Folder, "cloud");

    protected IEnumerable<string> Errors => Logged(LogLevel.Error);

    public virtual void Dispose()
    {
        DB.Close();
        Log.Written -= _log.Enqueue;
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static int Owned(PurchasedItem item) => GameUserItemManager.Instance.GetItemCount(item);

    /// <summary>Puts an operators' file into the backend's folder, where it holds from the next start.</summary>
    protected void PutCloudFile(string name, string text)
    {
        string path = Path.Combine(CloudFolder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    protected IEnumerable<string> Logged(LogLevel level) => _log
        .Where(entry => entry.Level == level)
        .Select(entry => entry.ToString());

    /// <summary>All that was logged since it was last taken.</summary>
    protected List<LogEntry> TakeLog()
    {
        List<LogEntry> taken = [.. _log];
        _log.Clear();
        return taken;
    }
}
