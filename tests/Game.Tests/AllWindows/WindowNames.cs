using Game.App;

namespace Game.Tests.AllWindows;

/// <summary>Which windows there are, found anew with each run.</summary>
internal static class WindowNames
{
    public static Dictionary<string, Type> Classes { get; } = typeof(UIWindow).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract)
        .ToDictionary(type => type.Name);

    public static HashSet<string> Templates { get; } =
        [.. Directory.GetFiles(Repository.PathOf("content/Templates/UIPerfab"), "UI*.txt").Select(file => Path.GetFileNameWithoutExtension(file))];

    public static IEnumerable<string> Built => Classes.Keys.Union(Templates).Order(StringComparer.Ordinal);
}
