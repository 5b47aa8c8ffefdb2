namespace Run;

/// <summary>Turns what a program said before it failed into what can be done about it.</summary>
internal static class Trouble
{
    private static readonly (string Advice, string[] Signs)[] Known =
    [
        ("The disk is full. Please make room, and start again: what is done is kept.",
            ["No space left on device", "not enough space on the disk", "ENOSPC"]),
        ("The internet can't be reached, where libraries, icons and fonts come from. Please check the connection, and start again.",
            ["NU1301", "ENOTFOUND", "EAI_AGAIN", "ECONNREFUSED", "ECONNRESET", "ETIMEDOUT"]),
        ("The .NET 10 SDK is missing. Please install it, and start again.",
            ["NETSDK1045", "No .NET SDKs were found"]),
    ];

    public static void Tell(IEnumerable<string> said) => Console.Error.WriteLine(Explain(said));

    /// <summary>All that was said, where nothing better is known.</summary>
    public static string Explain(IEnumerable<string> said)
    {
        // The compiler says each error twice.
        string all = string.Join('\n', said.Distinct());
        return Known.FirstOrDefault(trouble => trouble.Signs.Any(all.Contains)).Advice ?? all;
    }
}
