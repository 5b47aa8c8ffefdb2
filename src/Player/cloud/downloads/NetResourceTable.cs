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
            CapsConfig.LoadConfigFile(File, Take, comment => CommentLine ??= comment);
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException)
        {
            Log.Error("Configuration row", ("file", File), ("fault", fault.Message));
        }
    }

    public OrderedDictionary<string, NetResource> Rows { get; } = [];

    public string? CommentLine { get; private set; }

    public override string ToString() => $"{CommentLine}\n{string.Concat(Rows.Values.Select(row => $"{row}\n"))}";

    private void Take(string[] fields)
    {
        var row = NetResource.Parse(fields);
        Rows.Add(row.Key, row);
    }
}
