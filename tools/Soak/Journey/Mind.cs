using BoardBot;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Play;
using Timer = Game.App.Timer;

namespace Tools.Soak;

/// <summary>What the traveller has done in this visit, and so wants next.</summary>
internal sealed class Mind(JourneyOptions options)
{
    /// <summary>One good swap in so many, against the eight of a decent player.</summary>
    private const int WeakOverlooks = 2;

    private readonly Dictionary<Errand, int> _timesRun = [];
    private readonly HashSet<Habit> _doneOnce = new(ReferenceEqualityComparer.Instance);

    public bool LikesVideos => options.Person.LikesVideos;

    /// <summary>The last one that the traveller has set out on.</summary>
    public Errand? Errand { get; private set; }

    /// <summary>The one that runs, or else the one before.</summary>
    public StageTry? LastTry { get; set; }

    public bool HasJustLost => LastTry is { Game.IsWon: false };

    public bool IsAtGoal => LocalUser.Current.FinishedStageCount >= (options.LastStage ?? CapsConfig.TotalStageCount);

    public bool IsTired => Timer.GetSysTimeSinceStartUp() > 60 * options.Person.Minutes;

    public Errand? NextErrand => IsAtGoal || IsTired ? null : Array.Find(Errands.InOrder, errand => _timesRun.GetValueOrDefault(errand) < errand.TimesAVisit && errand.IsDue(this));

    /// <summary>Of a stage that a window offers.</summary>
    public bool WantsThisStage => !IsTired && GlobalVars.CurAppFlow switch
    {
        _ when FestivalManager.Instance is { isFestivalMode: true } => Prospects.FestivalToPlay is not null,
        TAppFlow.RiddleScreen or TAppFlow.GameMode_Riddle => Prospects.WantsToSolve(Prospects.OpenRiddle),
        TAppFlow.Map when GlobalVars.CurStageNum < Journey.Newest => Errand == Errands.MissionStage && GlobalVars.CurStageNum == Prospects.Mission?.Stage,
        _ => GlobalVars.CurStageNum == Journey.Newest && NextErrand == Errands.NewestStage,
    };

    /// <summary>Boosters are for the try after a loss.</summary>
    public bool WantsBooster(int slot) => HasJustLost && BoosterChoice.StateOf(slot) == BoosterState.Open && (BoosterChoice.Owned(slot) > 0 || Prospects.CanSpare(CapsConfig.GetItemPrice(BoosterChoice.Items[slot])));

    public bool Wants(Habit habit) => !_doneOnce.Contains(habit) && habit.Wish(this);

    public void Did(Habit habit)
    {
        if (habit.IsOnce)
        {
            _doneOnce.Add(habit);
        }
    }

    /// <summary>The one who makes the swaps.</summary>
    public Bot PlayerWith(int seed) => options.IsWeak ? new Bot(seed) { Overlooks = WeakOverlooks } : new Bot(seed);

    public void SetOutOn(Errand errand)
    {
        Errand = errand;
        _timesRun[errand] = _timesRun.GetValueOrDefault(errand) + 1;
        _doneOnce.Clear();
    }
}
