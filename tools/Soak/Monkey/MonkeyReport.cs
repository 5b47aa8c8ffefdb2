using System.Text.RegularExpressions;

namespace Tools.Soak;

/// <summary>What has become of one seed.</summary>
internal sealed partial record MonkeyReport(int Seed, string? Failure, Coverage Coverage)
{
    /// <summary>A failure without its line and its numbers, by which the same one is known again.</summary>
    public static string? KindOf(string? failure) => failure is null ? null : Numbers().Replace(Line().Replace(failure, ""), "N");

    [GeneratedRegex(@"^line \d+: .*?: ")]
    private static partial Regex Line();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();
}
