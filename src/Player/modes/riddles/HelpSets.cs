using System.Globalization;
using Game.Config;

namespace Game.Modes;

/// <summary>Some friends for each box of each riddle, saved as "box|friend,box|friend,". A piece of another form is passed over.</summary>
internal sealed class HelpSets
{
    private readonly Saved<string> _saved;
    private readonly List<(int Box, string UserId)> _entries = [];

    public HelpSets(string key)
    {
        _saved = new Saved<string>(key, "");
        foreach (string piece in _saved.Value.Split(','))
        {
            if (piece.Split('|') is [string number, string userId] && int.TryParse(number, CultureInfo.InvariantCulture, out int box))
            {
                Add(box, userId);
            }
        }
    }

    /// <summary>Those of its box in play, in the order in which they came.</summary>
    public IReadOnlyList<string> Of(Riddle riddle) => [.. _entries.Where(entry => entry.Box == BoxOf(riddle)).Select(static entry => entry.UserId)];

    public void Add(Riddle riddle, string userId) => Add(BoxOf(riddle), userId);

    public void Save() => _saved.Value = ToString();

    public override string ToString() => string.Concat(_entries.Select(static entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Box}|{entry.UserId},")));

    private static int BoxOf(Riddle riddle) => riddle.BoxStep + (10 * riddle.Number);

    private void Add(int box, string userId)
    {
        if (!_entries.Contains((box, userId)))
        {
            _entries.Add((box, userId));
        }
    }
}
