using System.Globalization;
using Foundation;

namespace Game.Config;

/// <summary>Switches and numbers that the server sends. Until it does, those in the file "ServerExtend" hold.</summary>
public sealed class ServerFlag
{
    /// <summary>Of the entry and of the file.</summary>
    private const string Name = "ServerExtend";

    private static readonly Saved<string> Sent = new(Name, "");

    private readonly Dictionary<string, string> _serverExtend = [];

    private ServerFlag()
    {
        foreach (string pair in (Sent.Value is { Length: > 0 } sent ? sent : BuiltIn()).Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (pair.Split(',') is [string name, string value, ..])
            {
                _serverExtend.TryAdd(name, value);
            }
        }
    }

    public static ServerFlag Instance { get; private set; } = new();

    /// <summary>Reads the flags out of the save.</summary>
    public static void Load() => Instance = new ServerFlag();

    /// <summary>Takes over what the server sent: "name,value" pairs joined by bars.</summary>
    public static void LoadServerFlag(string serverdata)
    {
        Sent.Value = serverdata;
        Load();
    }

    public bool ContainsKey(string key) => _serverExtend.ContainsKey(key);

    public string GetStringFlag(string key) => _serverExtend.GetValueOrDefault(key, "");

    public int GetIntFlag(string key, int defaultValue = 0)
    {
        if (!_serverExtend.TryGetValue(key, out string? text))
        {
            return defaultValue;
        }

        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value))
        {
            return value;
        }

        Log.Warning("A server flag is no number", ("flag", key), ("value", text));
        return defaultValue;
    }

    private static string BuiltIn() => string.Join('|', ConfigOperator.ReadTextTable(ConfigFiles.FindBuiltIn(Name) ?? "").SelectMany(row => row));
}
