/*
 * Runs a player's visits without a game: Come loads the save and the managers, Pass runs ticks,
 * Play books a stage, and Leave saves and moves the clock on. Come has to be called before the
 * others. The save, the clock and the managers are static, so only one Life can be in use at a
 * time, and Dispose has to release them.
 */
using Foundation;
using Game;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Cloud;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Player.Tests;

/// <summary>A player who comes and goes, without a game around them: a save, a clock, a store, and no cloud.</summary>
internal sealed class Life : IDisposable
{
    private const int LastStep = 14;

    private static readonly Texts Texts = Texts.Load(Repository.PathOf("content/Texts"));

    private readonly List<string> _errors = [];
    private readonly ScriptedClock _clock = new();
    private Routines _routines = new();
    private PlayerTick _tick = new();

    public Life()
    {
        Log.Written += Note;
        ConfigFiles.ContentFolder = Repository.PathOf("content");
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("life").FullName;

    public WillingStore Store { get; } = new();

    /// <summary>
    /// Collects across visits, as Come does not empty it.
    /// </summary>
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>Does nothing if it is still open.</summary>
    public void OpenSave()
    {
        GameClock.Current = _clock;
        Assert.True(DB.Folder == Folder || DB.Open(Folder));
    }

    /// <summary>Loads in the order of the real game. The save is read from the disk unless it is still open.</summary>
    public void Come()
    {
        // Drops the managers of the last visit first, so that the new ones start from the save and
        // not from old state.
        PlayerManagers.Forget();
        GameEnviroment.Load(ConfigFiles.ContentFolder);
        // The clock must be set and the save open before anything below loads from them.
        OpenSave();
        (_routines, _tick) = (new Routines(), new PlayerTick());
        Only<Texts>.Set(Texts);
        Only<Routines>.Set(_routines);
        Only<Workers>.Set(new Workers(inPlace: true));
        _ = new TextTable();
        new CountDownManager().Load();
        LocalData.LoadStatistics(Only<Workers>.Instance!.RunAsync);
        // The store comes before the loop, so that managers created there find the payments ready.
        OpenStore();
        _ = new CloudTransport(backend: null);
        // Configuration loads just before the managers of step 6 and the player just before those
        // of step 7, so later managers find both.
        for (int step = 0; step <= LastStep; step++)
        {
            (step switch
            {
                6 => LocalData.LoadConfiguration,
                7 => LocalData.LoadPlayer,
                _ => (Action?)null,
            })?.Invoke();
            PlayerManagers.Create(step);
        }

        LocalData.TakeStock();
        GlobalVars.InitFinished = true;
        // Lets work that was started while loading run before the caller goes on.
        Pass(ticks: 5);
    }

    public void Pass(int ticks)
    {
        for (; ticks > 0; ticks--)
        {
            // Time moves first so that the whole tick sees the same moment. DB.EndTick comes last,
            // after timers, workers and routines have made their changes.
            _clock.Advance();
            _tick.Run(loaded: true, (float)_clock.TickTime);
            Timer.Update();
            Only<Workers>.Instance!.Update();
            _routines.Resume();
            _routines.ResumeAtEndOfFrame();
            DB.EndTick();
        }
    }

    /// <summary>Plays the newest stage, as far as the books are concerned.</summary>
    public StageOutcome Play(bool wins)
    {
        int stage = LocalUser.Current.StageAvailableCount;
        GlobalVars.CurStageNum = stage;
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        HeartManager.EnterStage();
        StageOutcome outcome = StageOutcome.Judge(stage, wins ? TGameFailReason.None : TGameFailReason.StepLimit, score: 7000, stars: 3) with
        {
            Statistics = new GameRuntimeStatistics { useStep = 1 },
        };
        // The heart is lost before the outcome is booked, and the tick that follows closes both
        // together.
        if (!wins)
        {
            HeartManager.ExitStageLoseHeart();
        }

        outcome = StageBookkeeping.RefreshData(outcome);
        Pass(ticks: 1);
        return outcome;
    }

    /// <param name="away">Until the player comes again.</param>
    public void Leave(TimeSpan away)
    {
        // Everything is settled and saved at the time of leaving, and only then does the clock
        // move. In the other order the time away would not count as absence.
        Leaving.Settle();
        LocalData.SaveRunning((float)_clock.TickTime);
        DB.EndTick();
        _clock.MoveCalendar(away);
    }

    public void Dispose()
    {
        // Closes the save before its folder is deleted, and takes the handler off the static
        // event, which would otherwise keep this object alive.
        DB.Close();
        PlayerManagers.Forget();
        Log.Written -= Note;
        Directory.Delete(Folder, recursive: true);
    }

    private void OpenStore()
    {
        PaymentManager payments = PaymentManager.GetInstance();
        // Fills the catalogue for this channel and skin before the store is connected to it.
        ProductRange.InitPayment(payments.Catalogue, GameEnviroment.Instance.ChannelName, GameEnviroment.Instance.CurSkin);
        payments.Init(new IAPManager(payments, Store, GameEnviroment.Instance.Platform));
    }

    private void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            _errors.Add(entry.ToString());
        }
    }
}
