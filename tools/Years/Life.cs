using Foundation;
using Game;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Play;
using Game.Shop;
using Game.Social;

namespace Tools.Years;

/// <summary>
/// A player who comes and goes, without a game around them: their machines, a clock, a store, videos, and a cloud if they
/// want one. All else is as in the game, tick by tick.
/// </summary>
internal sealed class Life : IWorld, IDisposable
{
    /// <summary>As whoever runs this has found it. A life may be given another.</summary>
    private static readonly string Content = ConfigFiles.ContentFolder;

    private static readonly Texts Texts = Texts.Load(Path.Combine(Content, "Texts"));

    private readonly string _folder = Directory.CreateTempSubdirectory("life").FullName;
    private readonly List<string> _errors = [];
    private readonly ScriptedClock _clock = new();
    private Routines _routines = new();
    private PlayerTick _tick = new();

    /// <param name="online">The cloud lies beside the saves, so all machines share it.</param>
    public Life(bool online = false)
    {
        Log.Written += Note;
        ConfigFiles.ContentFolder = Content;
        Cloud = online ? new CloudOptions { Folder = Path.Combine(_folder, "cloud") } : CloudOptions.None;
        Machine = NewMachine();
    }

    /// <summary>What a tick has changed is in the save now.</summary>
    public event Action? TickEnded;

    /// <summary>The one that is on, or was last.</summary>
    public Machine Machine { get; private set; }

    public string Folder => Machine.Folder;

    /// <summary>From the next start.</summary>
    public CloudOptions Cloud { get; set; }

    public WillingStore Store => Machine.Store;

    public WillingVideos Videos { get; private set; } = new();

    public IReadOnlyList<string> Errors => _errors;

    /// <summary>Who says who they are when the player connects.</summary>
    public WillingNetwork Network { get; } = new();

    /// <summary>How far the player's own time is ahead of UTC. The machine keeps it until it is taken elsewhere.</summary>
    public TimeSpan Zone
    {
        get => Machine.Zone;
        set => _clock.Zone = Machine.Zone = value;
    }

    /// <summary>In so many ticks the power fails; never while it is none.</summary>
    public int? TicksToLive { get; set; }

    public Machine NewMachine() => new(Directory.CreateDirectory(Path.Combine(_folder, Guid.NewGuid().ToString())).FullName);

    /// <summary>Does nothing if it is still open.</summary>
    public void OpenSave(Machine? on = null)
    {
        Machine = on ?? Machine;
        _clock.Zone = Machine.Zone;
        GameClock.Current = _clock;
        if (DB.Folder != Machine.Folder && !DB.Open(Machine.Folder))
        {
            throw new InvalidOperationException("The save is in use");
        }
    }

    /// <summary>Loads in the order of the real game. The save is read from the disk unless it is still open.</summary>
    /// <param name="prepare">What the world has in store for this start, such as a bad connection.</param>
    public void Come(Machine? on = null, Action? prepare = null)
    {
        PlayerManagers.Forget();
        GameEnviroment.Load(ConfigFiles.ContentFolder);
        OpenSave(on);
        _routines = new Routines();
        _tick = new PlayerTick();
        Only<Texts>.Set(Texts);
        Only<Routines>.Set(_routines);
        Only<Workers>.Set(new Workers(inPlace: true));
        prepare?.Invoke();
        var loading = new PlayerLoading(this);
        for (int step = 0; step <= PlayerLoading.LastStep; step++)
        {
            loading.Take(step);
            Tick(loaded: false);
        }

        GlobalVars.CurAppFlow = TAppFlow.Map;
        GlobalVars.InitFinished = true;
        Pass(ticks: 5);
    }

    public void Pass(int ticks)
    {
        for (; ticks > 0; ticks--)
        {
            Tick(loaded: true);
        }
    }

    /// <summary>False when it doesn't come true in time.</summary>
    public bool PassUntil(Func<bool> isDone, int ticks = CloudTransport.TimeOutTicks)
    {
        for (; ticks > 0 && !isDone(); ticks--)
        {
            Pass(1);
        }

        return isDone();
    }

    /// <summary>Plays a stage of the present flow, as far as the books are concerned: the newest of the map, unless another is chosen.</summary>
    /// <param name="eaten">Pieces of each colour.</param>
    public StageOutcome Play(bool wins, int stars = 3, int? stage = null, TAppFlow flow = TAppFlow.GameMode_Normal, int eaten = 0)
    {
        GlobalVars.CurStageNum = stage ?? LocalUser.Current.StageAvailableCount;
        GlobalVars.CurAppFlow = flow;
        HeartManager.EnterStage();
        HeartManager.PlayStage();
        Eat(eaten);
        Pass(ticks: 1);
        StageOutcome outcome = StageOutcome.Judge(GlobalVars.CurStageNum, wins ? TGameFailReason.None : TGameFailReason.StepLimit, score: 7000 * stars, stars) with
        {
            Statistics = new GameRuntimeStatistics { useStep = 1 },
        };
        outcome = StageBookkeeping.RefreshData(outcome);
        GlobalVars.CurAppFlow = TAppFlow.Map;
        Pass(ticks: 1);
        return outcome;
    }

    /// <summary>The player goes away without closing the game. It sleeps with the machine, but for what the store has yet to say.</summary>
    /// <param name="away">Until the player comes again.</param>
    public void StayOpen(TimeSpan away)
    {
        TicksToLive = null;
        Store.ReportUnfinished();
        _clock.MoveCalendar(away);
    }

    /// <inheritdoc cref="StayOpen" path="/param"/>
    public void Leave(TimeSpan away)
    {
        TicksToLive = null;
        Leaving.Settle();
        LocalData.SaveRunning((float)_clock.TickTime);
        DB.EndTick();
        TickEnded?.Invoke();
        _clock.MoveCalendar(away);
    }

    /// <summary>The power fails: what the running tick has changed is lost.</summary>
    public void Die(TimeSpan away)
    {
        TicksToLive = null;
        DB.LetGo();
        DB.Close();
        _clock.MoveCalendar(away);
    }

    byte[]? IWorld.ReadOutside(string address) => null;

    IStoreService IWorld.OpenStore() => Store;

    ICounter IWorld.OpenCounter() => new QuietCounter();

    ISocialNetwork IWorld.OpenNetwork() => Network;

    /// <summary>Each start of a game listens to its own.</summary>
    IAdsManager IWorld.OpenVideos() => Videos = new WillingVideos();

    public void Dispose()
    {
        DB.Close();
        PlayerManagers.Forget();
        Log.Written -= Note;
        Directory.Delete(_folder, recursive: true);
    }

    private static void Eat(int pieces)
    {
        CollectionManager.Instance?.ClearTempCollect();
        for (TBlockColor color = TBlockColor.Purple; color <= TBlockColor.Cyan; color++)
        {
            ArchivementManager.AddEatBlock(color, pieces);
            for (int piece = 0; piece < pieces; piece++)
            {
                CollectionManager.Instance?.AddTempCollect(color);
            }
        }
    }

    /// <summary>In the order of the engine's loop.</summary>
    private void Tick(bool loaded)
    {
        _clock.Advance();
        _tick.Run(loaded, (float)_clock.TickTime);
        if (loaded)
        {
            Timer.Update();
            if (GlobalVars.CurAppFlow == TAppFlow.Map)
            {
                PlayerDay.BeginNext();
            }
        }

        Only<Workers>.Needed.Update();
        _routines.Resume();
        _routines.ResumeAtEndOfFrame();
        if (--TicksToLive < 0)
        {
            throw new PowerCut();
        }

        DB.EndTick();
        TickEnded?.Invoke();
    }

    private void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            _errors.Add(entry.ToString());
        }
    }
}
