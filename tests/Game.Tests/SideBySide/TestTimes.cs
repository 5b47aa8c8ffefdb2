using System.Collections.Concurrent;
using System.Globalization;

namespace Game.Tests.SideBySide;

/// <summary>How long each test took when it last ran in a worker; build/test-times.txt begins with the slowest.</summary>
internal sealed class TestTimes
{
    private static readonly string Kept = Repository.PathOf("build/test-times.txt");

    private readonly ConcurrentDictionary<string, decimal> _seconds = [];

    public TestTimes()
    {
        foreach (string line in File.Exists(Kept) ? File.ReadAllLines(Kept) : [])
        {
            if (line.Split(' ', 2) is [string time, string name] && decimal.TryParse(time, CultureInfo.InvariantCulture, out decimal seconds))
            {
                _seconds[name] = seconds;
            }
        }
    }

    /// <summary>A new test may be the slowest of all.</summary>
    public decimal Of(string name) => _seconds.GetValueOrDefault(name, decimal.MaxValue);

    public void Note(string name, decimal seconds) => _seconds[name] = seconds;

    public void Save() => AtOnce.WriteLines(Kept, _seconds
        .OrderByDescending(test => test.Value)
        .Select(test => string.Create(CultureInfo.InvariantCulture, $"{test.Value:F3} {test.Key}")));
}
