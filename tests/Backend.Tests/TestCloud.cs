using Foundation;

namespace Backend.Tests;

/// <summary>A backend in a folder of its own, with the game's operators' data, 180 like stages, and a clock two hours east of UTC.</summary>
internal sealed class TestCloud : IDisposable
{
    public static readonly int[] Stars = [10_000, 20_000, 30_000];

    private readonly EasternClock _clock = new();
    private LocalBackend? _backend;

    public string Folder { get; } = Directory.CreateTempSubdirectory("cloud").FullName;

    public HeadNames Heads { get; init; } = HeadNames.Norvanta;

    public LocalBackend Backend => _backend ??= OpenAnother();

    /// <summary>Local time. It begins on Friday, 1 May 2026, at nine.</summary>
    public DateTime Now
    {
        get => _clock.Local;
        set => _clock.MoveCalendar(value - _clock.Local);
    }

    public LocalBackend OpenAnother() => new(
        Folder,
        new OperatorFolders(Repository.PathOf("content/Cloud"), Repository.PathOf("content/Config")),
        _clock,
        new StarScores((tag, level) => level <= (tag == "Stage" ? 180 : 90) ? Stars : null, _ => [Stars, Stars, Stars, Stars, Stars]));

    public TestPlayer Join(string name) => new TestPlayer(() => Backend, Heads).Join(name);

    public TestPlayer Stranger() => new(() => Backend, Heads);

    public string PathOf(string name) => Path.Combine(Folder, name);

    public void Put(string name, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(name))!);
        File.WriteAllText(PathOf(name), text);
    }

    /// <summary>The next request starts it again.</summary>
    public void Stop()
    {
        _backend?.Dispose();
        _backend = null;
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(Folder, recursive: true);
    }

    private sealed class EasternClock : Clock
    {
        public override double RealTime => 0;

        protected override DateTime UtcBase => LocalBase.AddHours(-2);

        protected override DateTime LocalBase => new(2026, 5, 1, 9, 0, 0);
    }
}
