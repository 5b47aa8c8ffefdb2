namespace Tools.Pack;

/// <summary>A system that the game is packed for, and where things lie in its archive, seen from the one folder in it.</summary>
/// <param name="Runtime">What .NET calls it.</param>
/// <param name="Data">Where the game looks for its files; see Installation.</param>
/// <param name="Texts">Files of tools/Pack/files, and where each goes.</param>
internal sealed record Platform(string Name, string Runtime, string Ending, string Program, string Data, (string File, string Place)[] Texts)
{
    private static readonly string Bundle = $"{Product.Name}.app/Contents";

    public static Platform Windows { get; } = new("windows", "win-x64", ".zip", $"{Product.Name}.exe", "data", [("windows.txt", "Read me.txt")]);

    public static Platform MacOS { get; } = new(
        "macos", "osx-arm64", ".tar.gz", $"{Bundle}/MacOS/{Product.Name}", $"{Bundle}/Resources", [("macos.txt", "Read me.txt"), ("Info.plist", $"{Bundle}/Info.plist")]);

    public static Platform Linux { get; } = new(
        "linux", "linux-x64", ".tar.gz", Product.Name, "data", [("linux.txt", "Read me.txt"), ("add-to-menu.sh", "add-to-menu.sh")]);

    public static Platform[] All { get; } = [Windows, MacOS, Linux];

    public string Archive => $"build/pack/{Product.Name}-{Name}{Ending}";

    public static Platform Named(string name) => All.FirstOrDefault(platform => platform.Name == name)
        ?? throw new PackException($"There is no {name}. ./pack takes {string.Join(", ", All.Select(platform => platform.Name))}, or else try or wine.");
}
