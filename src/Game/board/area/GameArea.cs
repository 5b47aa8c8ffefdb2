using Foundation;

namespace Game.Board;

/// <summary>
/// The board of one game: its cells and pieces, its clock, chance and queue, and the rules that work on them.
/// Outside, it can only be read; only <see cref="BoardGame"/> sets it going.
/// </summary>
public sealed partial class GameArea
{
    public const int BlockCountX = 9;
    public const int BlockCountY = 9;

    /// <summary>The width and height of a cell in design units, in which moving pieces are placed.</summary>
    public const int CellSize = 68;

    internal DropState Drop = new();
    internal TurnState Turn = new();
    internal SwapState Swap = new();
    internal PhaseState Phase = new();
    internal ScoreState Scores;

    /// <param name="stage">The stage with its goals. The board works on a copy.</param>
    internal GameArea(StageData stage, BoardSettings settings, PlayerValues player, IBoardListener listener)
    {
        Loaded = stage.Copy();
        Loaded.RefreshCounts();
        Playing = Loaded.Copy();
        Array.Clear(Playing.CollectCount);
        Settings = settings;
        Player = player;
        Listener = listener;
        Range = PlayRange.Of(stage);
        Counters = new PieceCounters(this);
        Due = new DueQueue(this);
        Settling = new Settling(this);

        Spawning = new Spawning(this);
        Opening = new Opening(this);
        Scenery = new Scenery(this);
        PreGame = new PreGameItems(this);
        Gravity = new Gravity(this);
        Transporters = new Transporters(this);

        MatchFinder = new MatchFinder(this);
        Matches = new Matches(this);
        IdleMatches = new IdleMatches(this);
        Swaps = new Swaps(this);
        Combinations = new Combinations(this);
        SpecialEffects = new SpecialEffects(this);
        ColorSweeps = new ColorSweeps(this);
        TimedEffects = new TimedEffects(this);
        RainbowConversion = new RainbowConversion(this);
        FlyBombs = new FlyBombs(this);
        Phases = new Phases(this);
        Hints = new Hints(this);
        Reshuffle = new Reshuffle(this);
        Boosters = new Boosters(this);
        StageEnd = new StageEnd(this);
        BonusPhase = new BonusPhase(this);

        Eating = new EatPipeline(this);
        Surroundings = new Surroundings(this);
        Goals = new Goals(this);
        Score = new Score(this);

        CellObstacles = new CellObstacles(this);
        BigGrids = new BigGrids(this);
        Flowers = new Flowers(this);
        PieceObstacles = new PieceObstacles(this);
        RandomBoxes = new RandomBoxes(this);
        AreaGeneration = new AreaGeneration(this);
        EndOfTurn = new EndOfTurn(this);
        Viruses = new Viruses(this);
        JetBottles = new JetBottles(this);
        Chocolate = new Chocolate(this);
        RoundDoors = new RoundDoors(this);
        TimeBombs = new TimeBombs(this);
        ColorBubbles = new ColorBubbles(this);
        Flames = new Flames(this);
        RestCheck = new RestCheck(this);
    }

    /// <summary>The stage as the game began, with what it asks for. Bought steps are added here too.</summary>
    public ReadOnlyStage Stage => field ??= new ReadOnlyStage(Loaded);

    /// <summary>The working copy: layers that are left, steps that are left, goals counted up from 0.</summary>
    public ReadOnlyStage PlayingStageData => field ??= new ReadOnlyStage(Playing);

    public BoardSettings Settings { get; }

    public PlayerValues Player { get; }

    /// <summary>The box of used cells, in the order of every scan.</summary>
    public PlayRange Range { get; private set; }

    /// <summary>The board's own clock in milliseconds.</summary>
    public int CurTime { get; internal set; }

    /// <summary>Pieces that fall or have just landed.</summary>
    public int DropingBlockCount { get; internal set; }

    public int EatingBlockCount { get; internal set; }

    public TGameFlow Flow => Phase.Flow;

    public ScoreState Tally => Scores;

    /// <summary>The two pieces that change places right now do so by the exchange item.</summary>
    public bool IsUsingExchangeItem => Swap is { IsRunning: true, ByItem: true };

    /// <summary>Steps that came on top of the stage's own: of the player, of items, or bought.</summary>
    public int StepsOnTop { get; private set; }

    /// <summary>Nothing falls, is eaten, is due, rides, swaps or waits to be looked at.</summary>
    public bool IsAtRest => Settling.IsAtRest;

    /// <summary>It was edited and not played since, so it starts no reshuffle and ends no stage.</summary>
    internal bool IsEdited { get; set; }

    /// <summary>Of all the openings that were tried, none had a move.</summary>
    internal bool OpensWithoutMove { get; set; }

    /// <summary>An editor keeps all pieces where they are.</summary>
    internal bool HoldsDrops { get; set; }

    /// <summary>The record behind <see cref="Stage"/>.</summary>
    internal StageData Loaded { get; }

    /// <summary>The record behind <see cref="PlayingStageData"/>.</summary>
    internal StageData Playing { get; }

    internal IBoardListener Listener { get; set; }

    /// <summary>All that the rules decide by chance, in the order in which they run.</summary>
    internal MyRandom GameSeed { get; } = new(0);

    /// <summary>Where pre-game items go, so that they don't change the game that follows.</summary>
    internal MyRandom PreGameSeed { get; } = new(0);

    internal PieceCounters Counters { get; }

    internal DueQueue Due { get; }

    internal Settling Settling { get; }

    internal CellGrid<GridData> GridDatas { get; } = new();

    /// <summary>Points that wait at their cell to be shown together.</summary>
    internal CellGrid<int> ScoreToShow { get; } = new();

    /// <summary>Cells to be looked at for a match as soon as nothing moves.</summary>
    internal List<Position> IdleStateCheckList { get; } = [];

    /// <summary>Areas that wait for the end of the turn.</summary>
    internal List<DelyGen> GenAreaBlocks { get; } = [];

    /// <summary>What the belts carry right now.</summary>
    internal List<AutoMoveBlock> AutoMoveList { get; } = [];

    /// <summary>Flames on a torch that still have to burn the board.</summary>
    internal List<Position> ArriveFlames { get; } = [];

    /// <summary>What became of the pre-game items.</summary>
    internal List<PreGameUse> PreGameUses { get; } = [];

    /// <summary>Where the specials of a winning streak were placed.</summary>
    internal List<Position> StreakCells { get; } = [];

    /// <summary>The move that a hint shows: first the piece to move.</summary>
    internal List<Position> HelpBlocks { get; } = [];

    internal Spawning Spawning { get; }

    internal Opening Opening { get; }

    internal Scenery Scenery { get; }

    internal PreGameItems PreGame { get; }

    internal Gravity Gravity { get; }

    internal Transporters Transporters { get; }

    internal MatchFinder MatchFinder { get; }

    internal Matches Matches { get; }

    internal IdleMatches IdleMatches { get; }

    internal Swaps Swaps { get; }

    internal Combinations Combinations { get; }

    internal SpecialEffects SpecialEffects { get; }

    internal ColorSweeps ColorSweeps { get; }

    internal TimedEffects TimedEffects { get; }

    internal RainbowConversion RainbowConversion { get; }

    internal FlyBombs FlyBombs { get; }

    internal Phases Phases { get; }

    internal Hints Hints { get; }

    internal Reshuffle Reshuffle { get; }

    internal Boosters Boosters { get; }

    internal StageEnd StageEnd { get; }

    internal BonusPhase BonusPhase { get; }

    internal EatPipeline Eating { get; }

    internal Surroundings Surroundings { get; }

    internal Goals Goals { get; }

    internal Score Score { get; }

    internal CellObstacles CellObstacles { get; }

    internal BigGrids BigGrids { get; }

    internal Flowers Flowers { get; }

    internal PieceObstacles PieceObstacles { get; }

    internal RandomBoxes RandomBoxes { get; }

    internal AreaGeneration AreaGeneration { get; }

    internal EndOfTurn EndOfTurn { get; }

    internal Viruses Viruses { get; }

    internal JetBottles JetBottles { get; }

    internal Chocolate Chocolate { get; }

    internal RoundDoors RoundDoors { get; }

    internal TimeBombs TimeBombs { get; }

    internal ColorBubbles ColorBubbles { get; }

    internal Flames Flames { get; }

    internal RestCheck RestCheck { get; }

    public static bool CheckPosAvailable(Position cell) => (uint)cell.x < BlockCountX && (uint)cell.y < BlockCountY;

    public ref readonly GridData GetGridData(Position cell) => ref GridDatas[cell];

    /// <summary>How many of a goal's kind stand on the board.</summary>
    public int GetBlockTypeCount(TBlockColor kind) => Goals.GetBlockTypeCount(kind);

    /// <summary>Whether the stage has this cell at all.</summary>
    public bool IsUsed(Position cell) => Playing.GridData[cell] != GridFlag.None;

    public bool IsClosedDoor(Position cell) => Playing.CheckFlag(cell, GridFlag.RoundDoor) && !GridDatas[cell].doorOpen;

    /// <summary>Under a treasure box or behind a closed door nothing is touched.</summary>
    public bool IsSealed(Position cell) => Playing.CheckFlag(cell, GridFlag.TreasureBox) || IsClosedDoor(cell);

    /// <summary>No cage, box or closed door keeps the board's own moves from the piece.</summary>
    public bool IsWithinReach(Position cell) => !Playing.CheckFlag(cell, CellLayers.Holders) && !IsClosedDoor(cell);

    internal void SetSeed(int seed)
    {
        Log.Info($"Game Seed:{seed}");
        GameSeed.SetSeed(seed);
        PreGameSeed.SetSeed(~seed);
    }

    /// <summary>Gives the player more steps, without bringing any birth nearer.</summary>
    internal void AddStep(int step)
    {
        StepsOnTop += step;
        Counters.AddSteps(step);
        Loaded.StepLimit += step;
        Playing.StepLimit += step;
        Listener.StepsChanged(Playing.StepLimit);
    }

    /// <summary>Steps won while the game runs; none once it is decided.</summary>
    internal bool GiveStep(int step)
    {
        if (Phase.Flow == TGameFlow.EGameState_End || Goals.IsStageFinish())
        {
            return false;
        }

        AddStep(step);
        return true;
    }

    /// <summary>Follows cells that were added to the working copy of the stage, or taken away. Nothing is set going.</summary>
    internal void FitRange()
    {
        foreach (Position cell in Range)
        {
            if (!IsUsed(cell))
            {
                MakeBlockFree(cell);
            }
        }

        Range = PlayRange.Of(Playing);
    }

    /// <summary>Has the cell looked at for a match when nothing moves any more.</summary>
    internal void SetIdleStateEatPos(Position cell)
    {
        if (!IdleStateCheckList.Contains(cell))
        {
            IdleStateCheckList.Add(cell);
        }
    }

    /// <summary>Remembers until the next rest what hit the cell and its piece last.</summary>
    internal void MarkHit(Position cell, HitType hit)
    {
        GridDatas[cell].hitBy = hit;
        if (GetBlock(cell) is { } piece)
        {
            piece.hitBy = hit;
        }
    }

    internal void ClearHasProcessThingsAround()
    {
        foreach (Position cell in Range)
        {
            GridDatas[cell].hasProcessThingsAround = false;
        }
    }
}
