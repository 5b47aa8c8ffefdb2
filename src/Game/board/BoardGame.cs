using System.Security.Cryptography;
using Foundation;

namespace Game.Board;

/// <summary>
/// One game on one stage. The window, the tests and the bot all play this object: it moves on by
/// <see cref="Tick"/> alone, and the same stage, seed and inputs give the same game everywhere. A listener may
/// look at it, but a tick or an act from inside one of its calls is refused, and logged as an error.
/// </summary>
public sealed class BoardGame
{
    private readonly List<BoardInput> _inputs = [];
    private readonly IBoardListener _listener = SilentListener.Instance;

    /// <summary>A tick or an act is under way, so whoever calls now is a listener.</summary>
    private bool _isRunning;

    /// <param name="stage">Stays untouched.</param>
    /// <param name="seed">See <see cref="ChooseSeed"/>.</param>
    public BoardGame(StageData stage, int seed, BoardSettings settings, PlayerValues? player = null, IBoardListener? listener = null)
    {
        Seed = seed;
        _listener = listener is null ? SilentListener.Instance : new GuardedListener(listener);
        Area = new GameArea(stage, settings, player ?? new PlayerValues(), _listener);
        Area.SetSeed(seed);
        Area.AddStep(Area.Player.StepChange);
        Area.Opening.SetUp();
    }

    private BoardGame(BoardGame other)
    {
        Seed = other.Seed;
        Ticks = other.Ticks;
        _inputs.AddRange(other._inputs);
        Area = new GameArea(other.Area.Loaded, other.Area.Settings, other.Area.Player, SilentListener.Instance);
        Area.AICopyArea(other.Area);
    }

    /// <summary>The board, to look at.</summary>
    public GameArea Area { get; }

    public int Seed { get; }

    public long Ticks { get; private set; }

    /// <summary>What was done so far, refused acts included.</summary>
    public IReadOnlyList<BoardInput> Inputs => field ??= _inputs.AsReadOnly();

    /// <summary>What became of the pre-game items. Those that a refused one held back aren't listed.</summary>
    public IReadOnlyList<PreGameUse> PreGameUses => Area.PreGameUses.AsReadOnly();

    /// <summary>Where the specials of a winning streak stood when the board opened.</summary>
    public IReadOnlyList<Position> StreakCells => Area.StreakCells.AsReadOnly();

    public TGameFlow Flow => Area.Flow;

    public bool IsOver => Flow == TGameFlow.EGameState_End;

    public bool IsWon => IsOver && Area.Phase.IsWon;

    public bool AreGoalsMet => Area.Goals.IsStageFinish();

    /// <summary>A time bomb has run out. Only goals that are met by then save the game.</summary>
    public bool IsBombed => Area.Turn.TimeBombIsBombed;

    /// <summary>The last move is made, which saves the game only if it meets the goals.</summary>
    public bool IsOutOfSteps => Area.Swaps.CheckLimit();

    public TGameFailReason FailReason => Area.Phase.FailReason;

    public int StepsLeft => Area.Playing.StepLimit;

    public int StepsUsed => Area.Stage.StepLimit - StepsLeft;

    public int Score => Area.Scores.Progress;

    public bool HasExtraScoreItem => Area.Scores.ExtraScoreItem;

    /// <summary>0 to 3, by the score alone.</summary>
    public int Stars => Area.Loaded.StarScore.Count(score => Score >= score);

    /// <summary>The seed to play with: the wanted one, else the stage's own, else a really new one.</summary>
    public static int ChooseSeed(StageData stage, int wanted = 0) => (wanted, stage.Seed) switch
    {
        ( > 0, _) => wanted,
        (_, not 0) => stage.Seed,
        _ => RandomNumberGenerator.GetInt32(1, int.MaxValue),
    };

    /// <summary>Lets a view hear all from now on, after the game's own listener and in place of the view before.</summary>
    public void Watch(IBoardListener? view) => Area.Listener = view is null ? _listener : new GuardedListener(_listener, view);

    /// <summary>Moves the game on by 20 ms.</summary>
    public void Tick()
    {
        if (!TryEnter(nameof(Tick)))
        {
            return;
        }

        try
        {
            RunTick();
        }
        finally
        {
            _isRunning = false;
        }
    }

    /// <summary>Whether the player may act on the board at all right now.</summary>
    public bool IsMoveAble => Area.Swaps.IsMoveAble();

    /// <summary>Whether the board would take this swap now; it may still come to nothing.</summary>
    public bool CanSwap(Position from, Position to) => Area.Swaps.CanSwap(from, to);

    /// <summary>Whether the cell holds a piece that a finger can take.</summary>
    public bool CanTake(Position cell) => Area.Swaps.CanTake(cell);

    /// <summary>Whether the hammer may hit this cell.</summary>
    public bool CanHammer(Position cell) => Area.Boosters.CanHammerEat(cell);

    /// <summary>Whether the player may choose this piece for the exchange item.</summary>
    public bool CanExchange(Position cell) => Area.Boosters.CanExchange(cell);

    public bool Start() => Do(BoardAct.Start);

    public bool Swap(Position from, Position to) => Do(BoardAct.Swap, from, to);

    public bool Hammer(Position cell) => Do(BoardAct.Hammer, cell);

    public bool EatColor(TBlockColor color) => Do(BoardAct.ColorItem, value: (int)color);

    public bool Exchange(Position from, Position to) => Do(BoardAct.Exchange, from, to);

    public bool Reshuffle() => Do(BoardAct.Reshuffle);

    /// <summary>Gives the player more steps in the middle of a game that isn't decided.</summary>
    public bool AddStep(int steps) => Do(BoardAct.AddStep, value: steps);

    /// <summary>Plays on after a loss, with so many more steps; time bombs get as many.</summary>
    public bool Continue(int steps) => Do(BoardAct.Continue, value: steps);

    public bool HoldForTutorial(bool hold) => Do(BoardAct.Tutorial, value: hold ? 1 : 0);

    public bool QuickEnd() => Do(BoardAct.QuickEnd);

    public bool Quit() => Do(BoardAct.Quit);

    /// <summary>Lets chance go on from another seed. It is an input like any other, so the game still replays.</summary>
    internal bool Reseed(int seed) => Do(BoardAct.Reseed, value: seed);

    /// <summary>Does what a recorded input says; when it is due is up to the caller.</summary>
    public bool Do(BoardInput input) => Do(input.Act, input.From, input.To, input.Value);

    public ulong Hash() => Area.Hash();

    /// <summary>Whether the board waits for the player, and nothing of the last turn is left to do.</summary>
    public bool IsTurnOver => Area.Settling.IsTurnOver;

    /// <summary>What must not be on the board once a turn is over, or nothing. For tests and long runs.</summary>
    public string? FindFault() => Area.RestCheck.FindFault();

    /// <summary>A game to look ahead with or to come back to. It shares nothing with this one and is silent.</summary>
    public BoardGame Copy() => new(this);

    private bool Do(BoardAct act, Position from = default, Position to = default, int value = 0)
    {
        if (!TryEnter(act.ToString()))
        {
            return false;
        }

        try
        {
            _inputs.Add(new BoardInput(Ticks, act, from, to, value));
            Area.IsEdited = false;
            return RunAct(act, from, to, value);
        }
        finally
        {
            _isRunning = false;
        }
    }

    private bool TryEnter(string what)
    {
        if (_isRunning)
        {
            Log.Error("a listener may not act on the board", ("act", what));
            return false;
        }

        _isRunning = true;
        return true;
    }

    private void RunTick()
    {
        Ticks++;
        Area.CurTime += Foundation.Ticks.Milliseconds;
        Area.Swaps.ProcessMoveBlock();

        Area.Due.ProcessDelayProcessGrid();
        Area.Eating.ProcessEatUpdate();
        Area.Gravity.ProcessDropDownMove();
        Area.Gravity.ProcessDropDown();
        Area.Transporters.ProcessPortalMoveEnd();

        Area.Phases.ProcessState();
        Area.Hints.ProcessHelp();
        Area.StageEnd.CheckStageFinish();
    }

    private bool SetSeed(int seed)
    {
        Area.SetSeed(seed);
        return true;
    }

    private bool RunAct(BoardAct act, Position from, Position to, int value) => act switch
    {
        BoardAct.Start => Area.Phases.Start(),
        BoardAct.Swap => Area.Swaps.MoveSelected(from, to),
        BoardAct.Hammer => Area.Boosters.HammerEat(from),
        BoardAct.ColorItem => Area.Boosters.ItemEatAColor((TBlockColor)value),
        BoardAct.Exchange => Area.Boosters.StartExchange(from, to),
        BoardAct.Reshuffle => Area.Phases.PlayAutoResortEffect(),
        BoardAct.AddStep => Area.GiveStep(value),
        BoardAct.Continue => Area.StageEnd.Continue(value),
        BoardAct.Tutorial => Area.Phases.HoldForTutorial(value != 0),
        BoardAct.QuickEnd => Area.BonusPhase.QuickEnd(),
        BoardAct.Quit => Area.StageEnd.Quit(),
        BoardAct.Reseed => SetSeed(value),
        _ => false,
    };
}
