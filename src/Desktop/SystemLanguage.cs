using System.Runtime.InteropServices;
using Game.Config;

namespace Desktop;

/// <summary>The language that the player has chosen for the whole machine. .NET was built without knowledge of languages, so the system is asked.</summary>
internal static unsafe partial class SystemLanguage
{
    private const int LongestName = 85;
    private const uint Utf8 = 0x08000100;

    private static readonly Dictionary<string, Language> Languages = new()
    {
        ["zh"] = Language.Chinese,
        ["en"] = Language.English,
        ["th"] = Language.Thailand,
        ["de"] = Language.German,
        ["ru"] = Language.Russian,
        ["fr"] = Language.French,
        ["pt"] = Language.Portuguese,
        ["es"] = Language.Spanish,
        ["ja"] = Language.Japanese,
        ["ko"] = Language.Korean,
    };

    /// <summary>Null if the game doesn't speak it.</summary>
    public static Language? Find() => Named(OperatingSystem.IsWindows() ? OnWindows() : OperatingSystem.IsMacOS() ? OnMacOS() : OnLinux());

    /// <param name="name">Such as "de", "pt_BR.UTF-8" or "zh-Hant-TW".</param>
    public static Language? Named(string name)
    {
        string[] parts = name.Split('-', '_', '.', '@');
        if (!Languages.TryGetValue(parts[0].ToLowerInvariant(), out Language language))
        {
            return null;
        }

        // Who writes Chinese in the old way is told by the script, or else by the place.
        bool isTraditional = parts.Contains("Hant") || (!parts.Contains("Hans") && parts.Any(part => part is "TW" or "HK" or "MO"));
        return language == Language.Chinese && isTraditional ? Language.ChineseTraditional : language;
    }

    /// <summary>The first of these that is set holds for what programs say.</summary>
    private static string OnLinux() =>
        new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => value is { Length: > 0 }) ?? "";

    private static string OnWindows()
    {
        char* name = stackalloc char[LongestName];
        return LCIDToLocaleName(GetUserDefaultUILanguage(), name, LongestName, 0) > 0 ? new string(name) : "";
    }

    private static string OnMacOS()
    {
        nint languages = CFLocaleCopyPreferredLanguages();
        byte* name = stackalloc byte[LongestName];
        bool isFound = CFArrayGetCount(languages) > 0 && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, LongestName, Utf8) != 0;
        CFRelease(languages);
        return isFound ? Marshal.PtrToStringUTF8((nint)name)! : "";
    }

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32")]
    private static partial int LCIDToLocaleName(uint id, char* name, int size, uint flags);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint index);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial byte CFStringGetCString(nint text, byte* into, nint size, uint encoding);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial void CFRelease(nint thing);
}
