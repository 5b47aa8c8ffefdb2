namespace Game.Config;

/// <summary>
/// For entries that are named as core resources the save also keeps by how much they have changed since the
/// cloud last had them.
/// </summary>
public static partial class DB
{
    private const string ChangeEnding = "_Change";

    private static readonly HashSet<string> CoreResourceKeys = [];

    /// <summary>Holds until the save is closed.</summary>
    public static void InitCoreResourcesSyncField(params IEnumerable<string> fields) => CoreResourceKeys.UnionWith(fields);

    public static bool CheckSyncKey(string key) => CoreResourceKeys.Contains(key);

    /// <summary>The cloud and the save agree.</summary>
    public static void ClearCoreResourceChange()
    {
        foreach (string key in CoreResourceKeys)
        {
            DeleteKey(key + ChangeEnding);
        }
    }

    /// <summary>Before the new value is stored.</summary>
    private static void NoteChange<T>(string key, T value)
    {
        if (!CheckSyncKey(key))
        {
            return;
        }

        string change = key + ChangeEnding;
        switch (value)
        {
            case int number:
                SetInt(change, GetInt(change) + number - GetInt(key));
                break;
            case long number:
                SetLong(change, GetLong(change) + number - GetLong(key));
                break;
            case float number:
                SetFloat(change, GetFloat(change) + number - GetFloat(key));
                break;
            case int[] { Length: > 0 } numbers when GetIntArray(key) is { Length: > 0 } old:
                int[] sums = GetIntArray(change, 0, Math.Max(numbers.Length, old.Length));
                SetIntArray(change, [.. sums.Select((sum, i) => sum + numbers.ElementAtOrDefault(i) - old.ElementAtOrDefault(i))]);
                break;
        }
    }
}
