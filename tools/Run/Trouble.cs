namespace Run;

/// <summary>Turns what a program said before it failed into what can be done about it.</summary>
internal static class Trouble
{
    private static readonly (string Advice, string[] Signs)[] Known =
    [
        ("The disk is full. Please make room, and start again: what is done is kept.",
            ["No space left on device", "not enough space on the disk", "ENOSPC"]),
        ("The internet can't be reached, and the first start needs it for libraries, icons and fonts. Please check the connection, and start again.",
            ["NU1301", "ENOTFOUND", "EAI_AGAIN", "ECONNREFUSED", "ECONNRESET", "ETIMEDOUT"]),
    ];

    public static void Tell(IEnumerable<string> said)
    {
        // The compiler says each error twice.
        string[] lines = [.. said.Distinct()];
        string? advice = Known.FirstOrDefault(trouble => lines.Any(line => trouble.Signs.Any(line.Contains))).Advice;
        Console.Error.WriteLine(advice ?? string.Join('\n', lines));
    }
}
