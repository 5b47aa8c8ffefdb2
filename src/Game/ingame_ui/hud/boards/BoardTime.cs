using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.IngameUi;

/// <summary>The time left on a board: hours, minutes and seconds, or whole days while there are many.</summary>
/// <param name="mostDays">Up to so many are written as hours.</param>
/// <param name="daysKey">The word behind the days.</param>
internal sealed class BoardTime(Label label, int mostDays = int.MaxValue, string daysKey = "Days")
{
    private bool _runs;

    public Node Node => label.Node;

    /// <returns>True in the tick in which it has run out.</returns>
    public bool Show(TimeSpan left)
    {
        bool ran = _runs;
        _runs = left > TimeSpan.Zero;
        Span<char> text = stackalloc char[48];
        int length;
        if (left.TotalDays > mostDays)
        {
            left.Days.TryFormat(text, out length);
            string word = Localization.Get(daysKey);
            word.CopyTo(text[length..]);
            length += word.Length;
        }
        else
        {
            TimeSpan shown = _runs ? left : TimeSpan.Zero;
            ((int)shown.TotalHours).TryFormat(text, out length, "D2");
            shown.TryFormat(text[length..], out int rest, @"\:mm\:ss");
            length += rest;
        }

        label.Write(text[..length]);
        return ran && !_runs;
    }
}
