using Game.Config;

namespace Game.App;

/// <summary>
/// The day on which something was last done. The save has always held it as the day of the year; the year stands beside it,
/// so that who comes back exactly a year later hasn't been here today.
/// </summary>
/// <param name="key">Of the day.</param>
public sealed class DayMark(string key)
{
    private readonly Saved<int> _day = new(key, 0);

    /// <summary>Older saves have none.</summary>
    private readonly Saved<int> _year = new($"{key}Year", 0);

    /// <summary>It was done at least once.</summary>
    public bool Exists => _day.Exists;

    public bool IsOn(DateTime day) => _day.Value == day.DayOfYear && (!_year.Exists || _year.Value == day.Year);

    public void Set(DateTime day)
    {
        _day.Value = day.DayOfYear;
        _year.Value = day.Year;
    }
}
