/*
 * Draws a lesson's board from what the game reports: Deal lays the floor, then the overridden
 * events show, hide and animate pieces and start effects. Pieces sit in one list indexed by their
 * number, so an event finds its object directly. The events do not place pieces on the board, so
 * Follow has to be called with the board's time to move them. Deal must come before a layer is
 * hit, because cells are found by the names it gives.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.BoardView;

namespace Game.App;

/// <summary>
/// Shows a game on the board of a lesson: the cells, the pieces, and what is seen when they go. Everything is
/// copied from the objects that the template has for it.
/// </summary>
internal sealed class LessonView : SilentListener
{
    private readonly Node _cells;
    private readonly Node _pieces;
    private readonly Node _effects;
    private readonly List<LessonPiece> _all = [];

    public LessonView(Node board)
    {
        _cells = board.Find("Cells")!;
        _pieces = board.Find("Pieces")!;
        _effects = board.Find("Effects")!;
    }

    /// <summary>Where a cell's middle is, seen from that of the first cell.</summary>
    public static Vector2 PlaceOf(Position cell) => new Vector2(cell.x, -cell.y) * GameArea.CellSize;

    /// <summary>Lays the cells of a new game.</summary>
    public void Deal(BoardGame game)
    {
        // The first child is the pattern for new cells, so it stays. The array is a snapshot, as
        // destroying children may change the list being walked.
        foreach (Node old in _cells.Children.Skip(1).ToArray())
        {
            old.Destroy();
        }

        foreach (Position cell in game.Area.Range)
        {
            Node floor = _cells.Children[0].Copy();
            floor.Position = new Vector3(PlaceOf(cell), 0);
            // Gives a chequered floor: cell (0, 0) takes Grid0, (1, 0) takes Grid1 and (1, 1)
            // takes Grid0 again.
            floor.Get<Sprite>()!.Picture = $"Grid{(cell.x + cell.y) % 2}";
            GridFlag flags = game.Area.PlayingStageData.GridData[cell];
            floor.Find("Jelly")!.Active = flags.HasFlag(GridFlag.Jelly);
            floor.Find("Stone")!.Active = flags.HasFlag(GridFlag.Stone);
            floor.Find("FruitExit")!.Active = flags.HasFlag(GridFlag.FruitExit);
            floor.Name = NameOf(cell);
            floor.Active = true;
        }
    }

    /// <summary>Takes all pieces off the board.</summary>
    public void Clear() => _all.ForEach(static piece => piece.Show(null));

    /// <summary>Puts every piece where the board has it now.</summary>
    public void Follow(int time)
    {
        foreach (LessonPiece piece in _all)
        {
            // An entry without a piece must be skipped, since LessonPiece.Follow reads Shown
            // without a check.
            if (piece.Shown is not null)
            {
                piece.Follow(time);
            }
        }
    }

    public void PlayAll(string clip)
    {
        foreach (LessonPiece piece in _all)
        {
            if (piece.Shown is not null)
            {
                piece.Play(clip);
            }
        }
    }

    public override void PieceMade(LogicBlock piece)
    {
        // Fills the list up to the number: number 3 on an empty list makes four entries. A number
        // seen before reuses its entry.
        while (_all.Count <= piece.Number)
        {
            _all.Add(new LessonPiece(_pieces.Children[0].Copy()));
        }

        _all[piece.Number].Show(piece);
    }

    /// <summary>
    /// Only hides the entry; it keeps its index for the next piece of that number.
    /// </summary>
    public override void PieceFreed(LogicBlock piece) => _all[piece.Number].Show(null);

    public override void PieceChanged(LogicBlock piece) => _all[piece.Number].Refresh(piece);

    public override void PieceLanded(LogicBlock piece) => _all[piece.Number].Play("DropDown");

    public override void PieceEatStarted(LogicBlock piece)
    {
        _all[piece.Number].Play(PieceLooks.ClipOf(piece.special));
        // Pieces drawn into a new special get no effect of their own; LessonPiece.Follow slides
        // them towards it instead.
        if (!piece.EatByGenSpecial)
        {
            Play(PieceLooks.EffectOf(piece.special), piece.Cell, piece.color);
        }
    }

    public override void SpecialMade(LogicBlock piece, SpecialOrigin origin) => Play("AddSpecialEffect", piece.Cell, piece.color);

    public override void LinesFired(Position cell, bool rows, bool columns, bool big)
    {
        if (rows)
        {
            Play(big ? "Dir1BigEffect" : "Dir1Effect", cell, TBlockColor.None);
        }

        if (columns)
        {
            Play(big ? "Dir0BigEffect" : "Dir0Effect", cell, TBlockColor.None);
        }
    }

    public override void LayerHit(Position cell, GridFlag layer, int left)
    {
        // Any layer but stone is treated as jelly.
        string name = layer == GridFlag.Stone ? "Stone" : "Jelly";
        _cells.Find(NameOf(cell))!.Find(name)!.Active = false;
        Play($"{name}Effect", cell, TBlockColor.None);
    }

    public override void ColorBeam(Position from, Position to, int delay, int flight, int life)
    {
        // A reused effect already carries its tween, so one is added only the first time. Times
        // come in milliseconds and the tween takes seconds: 250 becomes 0.25.
        var way = Play("EatColorFlyEffect", from, TBlockColor.None).GetOrAdd<TweenPosition>();
        (way.From, way.To) = (new Vector3(PlaceOf(from), 0), new Vector3(PlaceOf(to), 0));
        (way.Delay, way.Duration) = (delay / 1000f, flight / 1000f);
        way.Restart();
    }

    private static string NameOf(Position cell) => $"Cell{cell}";

    /// <summary>An effect that has ended is used again.</summary>
    private Node Play(string name, Position cell, TBlockColor color)
    {
        Node? free = null;
        foreach (Node effect in _effects.Children)
        {
            // The patterns are children here too, so a stopped one may itself be played.
            if (effect.Name == name && effect.Get<ParticleEffect>()!.HasStopped)
            {
                free = effect;
            }
        }

        free ??= _effects.Find(name)!.Copy();
        // Off while it is moved and coloured, so that it does not show with the place and colour
        // of its last use.
        free.Active = false;
        free.Position = new Vector3(PlaceOf(cell), 0);
        free.Get<ParticleEffect>()!.Color = PieceLooks.ColorOf(color);
        free.Active = true;
        return free;
    }
}
