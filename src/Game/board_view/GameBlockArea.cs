using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// A live board: shows a game and can't change it. Its object (the template GameElements/GameArea) has its origin in
/// the middle of the used cells and may stand anywhere, at any scale. Whoever owns the game ticks it; the board follows.
/// </summary>
public sealed class GameBlockArea : Component
{
    public const string Template = "GameElements/GameArea";

    [NotCopied]
    private BoardShow[] _shows = [];

    /// <summary>Floor and outline: what stays as it is throughout a game, and is drawn once into a texture.</summary>
    public Node GameZonePanel { get; set; } = null!;

    /// <summary>What lies in the cells. Its widgets are sorted with the pieces, which take the depths 10 to 19.</summary>
    public Node GridPanel { get; set; } = null!;

    /// <summary>What the cells are copied from.</summary>
    public Node CellObjects { get; set; } = null!;

    /// <summary>The pieces.</summary>
    public Node CapsPool { get; set; } = null!;

    /// <summary>Particles and flights, over all that stands on the board.</summary>
    public Node EffectPanel { get; set; } = null!;

    public Node NumberPanel { get; set; } = null!;

    /// <summary>To be set before a game is shown.</summary>
    [field: NotCopied]
    public BoardHost Host { get; set; } = new();

    /// <summary>The game that is shown, if any.</summary>
    [field: NotCopied]
    public BoardGame? Game { get; private set; }

    [field: NotCopied]
    public BoardGeometry Geometry { get; private set; }

    [field: NotCopied]
    public DelayedActions Delayed { get; } = new();

    /// <summary>All parts of the view, in the order in which they are told.</summary>
    public IReadOnlyList<BoardShow> Shows => _shows.Length > 0 ? _shows : _shows = MakeShows();

    [field: NotCopied]
    public BoardPieces Pieces { get => field ??= new BoardPieces(this); }

    [field: NotCopied]
    public BoardSounds Sounds { get => field ??= new BoardSounds(Scene.Clock); }

    [field: NotCopied]
    public BoardEffects Effects { get => field ??= new BoardEffects(this); }

    /// <summary>The game waits for the player or is over, and nothing is left to see but what loops.</summary>
    public bool IsAtRest => Game is null
        || (Waits(Game) && Delayed.IsEmpty && Array.TrueForAll(_shows, static show => show.IsAtRest));

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Shows a game as it stands, in place of the one before, and follows it from now on.</summary>
    public void Show(BoardGame game)
    {
        Clear();
        Game = game;
        Sounds.Muted = !Host.Sounds;
        Geometry = new BoardGeometry(game.Area.Range);
        Delayed.Run(game.Area.CurTime);
        game.Watch(new GuardedListener([.. Shows]));
        foreach (BoardShow show in _shows)
        {
            show.Begin();
        }

        GameZonePanel.Get<RenderTex>()!.Clip();
    }

    /// <summary>Lets go of the game. All that was started for it ends, and nothing of it calls back.</summary>
    public void Clear()
    {
        if (Game is null)
        {
            return;
        }

        Game.Watch(null);
        Delayed.Clear();
        for (int i = _shows.Length - 1; i >= 0; i--)
        {
            _shows[i].Clear();
        }

        Game = null;
    }

    /// <summary>One part of the view, for those that work with it.</summary>
    public T Get<T>()
        where T : BoardShow
    {
        for (int i = 0; i < Shows.Count; i++)
        {
            if (_shows[i] is T show)
            {
                return show;
            }
        }

        throw new InvalidOperationException($"A board has no {typeof(T).Name}");
    }

    /// <summary>The middle of a cell in the world.</summary>
    public Vector3 GetTransPos(Position cell) => Node.ToWorld(Geometry.PlaceOf(cell));

    /// <summary>The cell at a point of the world; it may lie outside of the board.</summary>
    public Position CellAt(Vector3 world) => Geometry.CellAt(Node.ToLocal(world));

    /// <summary>What is shown otherwise than the board holds it, once all rests; or nothing. For tests and long runs.</summary>
    public string? FindFault() => _shows.Select(show => show.FindFault()).FirstOrDefault(fault => fault is not null);

    /// <summary>The template's panels lie as deep as the board's own, and so much more as they say.</summary>
    protected override void OnCreate()
    {
        List<Panel> panels = Node.AllBelow<Panel>();
        foreach (Panel panel in panels.Skip(1))
        {
            panel.Depth += panels[0].Depth;
        }
    }

    protected override void OnTick()
    {
        if (Game is null)
        {
            return;
        }

        try
        {
            DrawGraphics(Game.Area.CurTime);
        }
        catch (Exception fault) when (Host.Recovery?.Invoke() is { } recover)
        {
            recover(fault);
        }
    }

    protected override void OnDestroy() => Clear();

    private static bool Waits(BoardGame game) => game.Flow switch
    {
        TGameFlow.EGameState_UnStart or TGameFlow.EGameState_End => true,
        TGameFlow.EGameState_FTUE => game.Area.IsAtRest,
        _ => game.IsTurnOver,
    };

    private void DrawGraphics(int now)
    {
        Delayed.Run(now);

        // The pieces come last, and are drawn as the others have left them.
        for (int i = _shows.Length - 1; i >= 0 && Game is not null; i--)
        {
            _shows[i].Tick();
        }
    }

    private BoardShow[] MakeShows() =>
    [
        Pieces,
        new PieceSwaps(this),
        new PieceRides(this),
        new PieceReshuffle(this),
        new PieceHints(this),
        new IdlePieces(this),
        new BoardCells(this),
        new BoardOutline(this),
        new CellLights(this),
        new GameTransporter(this),
        Effects,
        new BlastColors(this),
        new EatShow(this),
        new ChainSounds(this),
        new BirthShow(this),
        new LineShow(this),
        new BombShow(this),
        new FlyBombShow(this),
        new RainbowShow(this),
        new PairShow(this),
        new ItemShow(this),
        new GoalFlights(this),
        new RewardFlights(this),
        new ScoreNumbers(this),
        new ExtraScoreSign(this),
        new LayerShow(this),
        new FlowerShow(this),
        new BigGridShow(this),
        new TreasureShow(this),
        new PieceObstacleShow(this),
        new VirusShow(this),
        new JetShow(this),
        new SpreadShow(this),
        new FlameShow(this),
        new TimeBombShow(this),
    ];
}
