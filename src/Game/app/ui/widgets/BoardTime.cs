using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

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
        if (left.TotalDays > mostDays)
        {
            label.Write($"{left.Days}{Localization.Get(daysKey)}");
        }
        else
        {
            ClockTime.Of(left).WriteTo(label);
        }

        return ran && !_runs;
    }
}
