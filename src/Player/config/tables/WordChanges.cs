namespace Game.Config;

/// <summary>
/// Words that an edition calls otherwise, written as "old-new" pairs joined by commas. "_" in the old
/// word stands for a blank.
/// </summary>
internal sealed class WordChanges
{
    private readonly List<(string Old, string New)> _pairs = [];

    public WordChanges(string text)
    {
        foreach (string pair in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (pair.Split('-') is [{ Length: > 0 } old, string fresh, ..])
            {
                _pairs.Add((old.Replace('_', ' '), fresh));
            }
        }
    }

    public string Apply(string content) =>
        _pairs.Aggregate(content, (text, pair) => text.Replace(pair.Old, pair.New, StringComparison.Ordinal));
}
