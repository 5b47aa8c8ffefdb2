using System.Text.Json;
using Foundation;

namespace Game.App;

/// <summary>
/// A device that shows nothing: it keeps its list beside the save and logs it. Nothing runs while the game is
/// closed, so the last reminder that came due meanwhile counts as having opened it.
/// </summary>
public sealed class ReminderStandIn : IReminderDevice
{
    private static readonly JsonSerializerOptions Format = new() { WriteIndented = true };

    private readonly string? _path;
    private List<Reminder> _registered;
    private int? _opener;

    /// <param name="folder">Empty for a game without a save.</param>
    public ReminderStandIn(string folder)
    {
        _path = folder.Length > 0 ? Path.Combine(folder, "reminders.json") : null;
        _registered = Read();
        _opener = _registered.FindLast(reminder => reminder.Due <= GlobalVars.TimeUtcNow)?.Id;
    }

    public IReadOnlyList<Reminder> Registered => _registered;

    public void Register(int id, string title, string text, long delay, bool repeat)
    {
        var reminder = new Reminder(id, title, text, GlobalVars.TimeUtcNow.AddSeconds(delay), repeat);
        Log.Info("reminder", ("id", id), ("seconds", delay), ("repeats", repeat), ("text", text));
        Write([.. _registered.Append(reminder).OrderBy(each => each.Due)]);
    }

    public int? GetPushId() => _opener;

    public void RemovePushBackFlag() => _opener = null;

    public void ClearAll()
    {
        if (_registered.Count > 0)
        {
            Write([]);
        }
    }

    private List<Reminder> Read()
    {
        try
        {
            return File.Exists(_path) ? [.. JsonSerializer.Deserialize<List<Reminder?>>(File.ReadAllText(_path))?.OfType<Reminder>() ?? []] : [];
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning("The list of reminders can't be read", ("path", _path), ("reason", exception.Message));
            return [];
        }
    }

    private void Write(List<Reminder> reminders)
    {
        _registered = reminders;
        try
        {
            if (_path is not null)
            {
                WholeFile.Write(_path, JsonSerializer.Serialize(reminders, Format));
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The list of reminders can't be written", ("path", _path), ("reason", exception.Message));
        }
    }
}
