using Game.App;

namespace Game.Tests.AllWindows;

/// <summary>Which windows there are, found anew with each run.</summary>
internal static class WindowNames
{
    public const string ToComeFile = "tests/Game.Tests/AllWindows/WindowsToCome.txt";

    public static Dictionary<string, Type> Classes { get; } = typeof(UIWindow).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract)
        .ToDictionary(type => type.Name);

    public static HashSet<string> Templates { get; } =
        [.. Directory.GetFiles(Repository.PathOf("content/Templates/UIPerfab"), "UI*.txt").Select(file => Path.GetFileNameWithoutExtension(file))];

    public static HashSet<string> ToCome { get; } =
        [.. File.ReadLines(Repository.PathOf(ToComeFile)).Select(line => line.Trim()).Where(line => line.Length > 0 && line[0] != '#')];

    /// <summary>Those that have to work.</summary>
    public static IEnumerable<string> Built => Classes.Keys.Except(ToCome).Union(Templates).Order(StringComparer.Ordinal);
}
