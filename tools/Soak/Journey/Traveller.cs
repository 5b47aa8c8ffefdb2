using Foundation;
using Game.App;
using Game.Config;
using Game.Play;

namespace Tools.Soak;

/// <summary>
/// One player on the way from an empty save to the summit. They read the game as one reads a screen, and have nothing but
/// a <see cref="Finger"/> to act with.
/// </summary>
public sealed class Traveller
{
    private const int FirstSitting = 15;

    /// <summary>Without a swap or a booking for so long, the traveller is stuck.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    /// <summary>And so they are without a new stage for so many visits.</summary>
    private const int LongestStandstill = 15;

    private readonly JourneyOptions _options;
    private readonly MyRandom _chance;
    private (int Stage, int Visit) _furthest;
    private (int Steps, DateTime At) _lastProgress;
    private int _bookingsNoted;

    /// <param name="folder">Empty; receives the save, and the cloud beside it.</param>
    public Traveller(JourneyOptions options, string folder)
    {
        _options = options;
        _chance = new MyRandom(options.Seed);
        Game = new DrivenGame(new() { Script = options.IsOffline ? "cloud none" : "", SaveFolder = folder, Seed = options.Seed }, options.FirstVisit);
        Game.Ticked += Watch;
        Diary = new Diary(options.FirstVisit);
    }

    /// <summary>Its <see cref="DrivenGame.Ticked"/> is the place to measure or to draw.</summary>
    public DrivenGame Game { get; }

    public Diary Diary { get; }

    /// <summary>The last that was won.</summary>
    public int Stage => _furthest.Stage;

    public bool HasArrived { get; private set; }

    private DateTime NextVisit =>
        new[] { Game.Utc.Date, Game.Utc.Date.AddDays(1) }.SelectMany(day => _options.Person.Hours.Select(hour => day.AddHours(hour))).First(time => time > Game.Utc);

    /// <summary>Starts the game at the next of the day's hours, plays until nothing is left to do, and leaves it.</summary>
    /// <returns>Why the journey can't go on: the traveller is stuck, an error was logged, log and save differ, or the first hearts were too soon gone.</returns>
    public string? Visit()
    {
        using var log = new LogListener(Hear);
        return Game.Start(Lines())
            ?? (Stage < FirstSitting && !HasArrived && _options.Person.Minutes is null ? $"the first {FirstSitting} stages can't be played in one sitting" : null);
    }

    private IEnumerable<string> Lines()
    {
        DateTime now = Game.Starts == 1 ? Game.Utc : NextVisit;
        _lastProgress = (0, now);
        yield return $"clock +{(int)(now - Game.Utc).TotalSeconds}s";

        Diary.BeginVisit();
        var mind = new Mind(_options);
        foreach (string line in new Visit(mind, Diary, _chance).Lines())
        {
            yield return line;
        }

        HasArrived = mind.IsAtGoal || (now - _options.FirstVisit).TotalDays >= 7 * _options.Weeks;
    }

    /// <summary>The <see cref="Books"/> would count anew, as after a log-out. But the traveller never logs out.</summary>
    private void Hear(LogEntry entry)
    {
        if (entry.Event == Books.Replaced && Stage > 0)
        {
            Game.Run.Fail("the progress was replaced");
        }
    }

    private void Watch()
    {
        DateTime now = Game.Utc;
        for (; _bookingsNoted < Game.Books.Bookings.Count; _lastProgress.At = now)
        {
            Diary.Note(Game.Books.Bookings[_bookingsNoted++]);
        }

        if (GlobalVars.InitFinished)
        {
            Diary.Look(now);
            _furthest = LocalUser.Current.FinishedStageCount > Stage ? (LocalUser.Current.FinishedStageCount, Game.Starts) : _furthest;
            _lastProgress = StageTry.Current?.StepsUsed is { } steps && steps != _lastProgress.Steps ? (steps, now) : _lastProgress;
        }

        if (now - _lastProgress.At > Patience || Game.Starts - _furthest.Visit > LongestStandstill)
        {
            bool isStrange = Windows.Front is { } front && !Habits.OfWindow.ContainsKey(front.prefabName);
            Game.Run.Fail($"stuck at {Sight.Place}{(isStrange ? $", which needs a row in {nameof(Habits)}" : "")}");
        }
    }
}
