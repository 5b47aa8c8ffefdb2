using Foundation;
using Game.Config;

namespace Game.Cloud;

/// <summary>The table "NetResource". Its addresses hold "//", so only a line that begins with it is a comment.</summary>
internal sealed class NetResourceTable
{
    public const string File = "NetResource";

    /// <summary>A row that is no good is logged and ends the table.</summary>
    public NetResourceTable()
    {
        try
        {
            foreach (string line in (ConfigFiles.Find(File) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                Take(line);
            }
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException)
        {
            Log.Error("Configuration row", ("file", File), ("fault", fault.Message));
        }
    }

    public OrderedDictionary<string, NetResource> Rows { get; } = [];

    public string? CommentLine { get; private set; }

    public override string ToString() => $"{CommentLine}\n{string.Concat(Rows.Values.Select(row => $"{row}\n"))}";

    private void Take(string line)
    {
        if (line.StartsWith("//", StringComparison.Ordinal))
        {
            CommentLine ??= line;
            return;
        }

        var row = NetResource.Parse(line);
        Rows.Add(row.Key, row);
    }
}
