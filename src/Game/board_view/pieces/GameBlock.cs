using System.Numerics;
using Engine.Scenes;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// Shows one piece of the board where the board has it. Shows may dress, move, hide and push it for a while; it forgets
/// all that when its piece leaves, and then serves the next one.
/// </summary>
public sealed class GameBlock
{
    internal const string BeeDrops = "MilkPotDropEffect";
    internal const string Landing = "DropDown";
    internal const string NutLanding = "NutDropDown";

    /// <summary>Nothing that stays on the floor travels this far in a tick: the piece was put there.</summary>
    private const float Leap = 66;
    private const float TrembleReach = 2.6f;
    private const int GlintTime = 200;
    private const float HeldGlint = 0.7f;

    private readonly GameBlockArea _view;
    private readonly PieceFigure _figure;
    private readonly Passage _passage;
    private Impact _impact;
    private int _keptUntil;
    private int _trembleUntil;
    private int _glintTime;

    internal GameBlock(GameBlockArea view, PieceFigure figure, Mirrors mirrors)
    {
        _view = view;
        _figure = figure;
        _passage = new Passage(figure, mirrors);
    }

    /// <summary>None while it waits to be used again.</summary>
    public LogicBlock? Piece { get; private set; }

    /// <summary>Changes whenever it takes another piece: what comes late can tell.</summary>
    public int ID { get; private set; }

    /// <summary>Moves with the piece, but not with its clips.</summary>
    public Node Node => _figure.Node;

    /// <summary>How it looks now, which may be how its piece looked before.</summary>
    public PieceFace Face => _figure.Face;

    public string Picture => _figure.Picture;

    public bool Visible { get; set; }

    /// <summary>It shines, as under a finger.</summary>
    public bool IsLit { get; set; }

    /// <summary>How far a show has moved it from where the board has it.</summary>
    public Vector3 Shift { get; set; }

    /// <summary>How much a show has let it grow.</summary>
    public float Size { get; set; }

    /// <summary>Among the pieces, from 10 to 19; more lifts it over cages and doors.</summary>
    public int Depth
    {
        get => _figure.Depth;
        set => _figure.Depth = value;
    }

    /// <summary>Raises it over other panels, such as the mask of a lesson.</summary>
    public int PanelDepth
    {
        get => _figure.PanelDepth;
        set => _figure.PanelDepth = value;
    }

    /// <summary>When a virus blinks next; 0 while that is not decided.</summary>
    internal int WinkTime { get; set; }

    internal Passage Passage => _passage;

    internal bool IsAtRest => !_impact.IsRunning && !_figure.Animation.IsPlaying() && Now >= _trembleUntil && Now >= _keptUntil;

    private int Now => _view.Game!.Area.CurTime;

    /// <summary>Plays a clip of the part PieceClips in place of whatever plays.</summary>
    /// <param name="duration">Milliseconds into which it is fitted; without them it takes its own time.</param>
    public void EnableAndPlayAnim(string? clip, int duration = 0)
    {
        if (!string.IsNullOrEmpty(clip))
        {
            _figure.StopAnim();
            _figure.Animation.Play(clip);
            _figure.Animation.FitInto(duration / 1000f);
        }
    }

    /// <summary>Plays a clip for just as long as the piece is eaten.</summary>
    public void PlayEat(string? clip) => EnableAndPlayAnim(clip, Piece!.EatDuration);

    public bool IsPlaying(string clip) => _figure.Animation.IsPlaying(clip);

    public void StopAnim() => _figure.StopAnim();

    public void ResetDepth() => Depth = PieceFigure.RestingDepth;

    /// <summary>
    /// Looks as it does for so many milliseconds more, whatever its piece becomes or has become in this tick: the board
    /// changes a piece at once, but the jet or the virus has yet to arrive.
    /// </summary>
    public void KeepLook(int duration) => _keptUntil = Now + duration;

    /// <summary>Looks like something else until it is refreshed, or told how long to keep its look.</summary>
    public void Disguise(PieceFace face)
    {
        _figure.Dress(face);
        _keptUntil = int.MaxValue;
    }

    /// <summary>Looks like its piece, at once.</summary>
    public void RefreshBlockSprite()
    {
        _keptUntil = 0;
        Dress();
    }

    /// <summary>Pushes it aside, unless it is locked in.</summary>
    /// <param name="speed">In units a second, to the right and down as the cells count.</param>
    public void AddImpact(Vector2 speed, int delay)
    {
        if (Piece is { CurState: not BlockState.Locked })
        {
            _impact.Add(new Vector2(speed.X, -speed.Y), Now, delay);
        }
    }

    public void Tremble(int duration) => _trembleUntil = Now + duration;

    /// <summary>Lights up for a moment.</summary>
    public void Glint(int delay = 0) => _glintTime = Now + delay;

    public void Wink() => _figure.Wink();

    /// <summary>A bee that is moved spills some honey.</summary>
    internal void EmitAttachedParticle()
    {
        if (Face.Special == TSpecialBlock.Bee)
        {
            _view.Effects.OnBoard.AddEffect(BeeDrops, Node);
        }
    }

    internal void Take(LogicBlock piece)
    {
        Piece = piece;
        ID++;
        Visible = true;
        IsLit = false;
        Shift = Vector3.Zero;
        Size = 1;
        _keptUntil = 0;
        _trembleUntil = 0;
        _glintTime = -GlintTime;
        WinkTime = 0;
        _passage.Begin();
        Node.Jump();
    }

    internal void Reset()
    {
        Piece = null;
        _impact = default;
        _passage.End();
        _figure.Reset();
    }

    internal void Update()
    {
        int now = Now;
        if (now >= _keptUntil)
        {
            Dress();
        }

        // A piece that only touched down on its way falls on at full height. Any other clip plays on, or it would snap.
        if (Piece!.CurState == BlockState.Moving && (IsPlaying(Landing) || IsPlaying(NutLanding)))
        {
            StopAnim();
        }

        Vector3 place = FindPlace(now) + Shift + new Vector3(_impact.Follow(now), 0);
        if (now < _trembleUntil)
        {
            place += new Vector3(MathF.Sin((now * 0.11f) + Piece!.Number), MathF.Cos((now * 0.083f) + Piece.Number), 0) * TrembleReach;
        }

        if (_figure.Alpha == 0 || (Depth != PieceFigure.FlyingDepth && Vector3.Distance(place, Node.Position) > Leap))
        {
            Node.Jump();
        }

        Node.Position = place;
        _figure.Alpha = Visible ? 1 : 0;
        _figure.DisplayHp = _view.Pieces.DisplayHp;
        _figure.Glint = Math.Max(IsLit ? HeldGlint : 0, 1 - Math.Abs((2f * (now - _glintTime) / GlintTime) - 1));
        Node.Scale = new Vector3(Size * _passage.Follow(Piece!, _view.Geometry), Size, 1);
    }

    internal string? FindFault() =>
        Face != PieceFace.Of(Piece!) ? $"looks like {Face} in place of {PieceFace.Of(Piece!)}"
        : _figure.Alpha < 1 && Piece is not { special: TSpecialBlock.TimeBomb, TimeBombCountDown: <= 0 } ? "is hidden"
        : _figure.IsCut ? "is cut off"
        : Depth != PieceFigure.RestingDepth ? "is raised"
        : Vector3.Distance(_figure.Animation.Node.WorldPosition, _view.GetTransPos(Piece!.Cell)) > 0.01f ? "is shifted"
        : Vector3.Distance(Node.Scale * _figure.Animation.Node.Scale, Vector3.One) > 0.01f ? "has another size"
        : Math.Abs(_figure.Animation.Node.Angle) > 0.01f ? "is turned"
        : null;

    private void Dress()
    {
        PieceFace face = PieceFace.Of(Piece!);
        if (face != Face)
        {
            _figure.Dress(face);
        }
    }

    private Vector3 FindPlace(int now)
    {
        LogicBlock piece = Piece!;
        Vector3 place = _view.Geometry.PlaceOf(piece.Cell);
        if (!piece.IsEating() || !piece.EatByGenSpecial || !piece.eatLinePos.IsAvailable())
        {
            return place + new Vector3(piece.x_move, -piece.y_move, 0);
        }

        // A match slides into the special that it makes.
        float way = Math.Clamp((now - piece.EatStartTime) / (float)piece.EatDuration, 0, 1);
        return Vector3.Lerp(place, _view.Geometry.PlaceOf(piece.eatLinePos), way * (2 - way));
    }
}
