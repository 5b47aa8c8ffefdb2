using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// Two pieces pass each other between two rings: one swells and goes over, the other shrinks and goes under. The item
/// that exchanges any two lifts both over the board, and swings them around each other.
/// </summary>
internal sealed class PieceSwaps(GameBlockArea view) : BoardShow(view)
{
    private const float Swell = 0.3f;
    private const float Bow = 38;
    private const string RefusedClip = "Refused";

    private static readonly Rgba RingColor = Rgba.Parse("#d8f4ff");
    private static readonly Rgba RefusedColor = Rgba.Parse("#ff6a7a");

    private readonly Node[] _rings = [view.CapsPool.Find("ExchangeEffect0")!, view.CapsPool.Find("ExchangeEffect1")!];
    private GameBlock? _over;
    private GameBlock? _under;
    private int _startTime;
    private int _duration;
    private bool _changeBack;

    /// <summary>From the first cell of an item's exchange to the second; none in a swap.</summary>
    private Vector3? _carried;

    public override bool IsAtRest => _duration == 0 && !_rings[0].Get<TweenAlpha>()!.Enabled;

    public override void SwapStarted(Position from, Position to, int duration) => Start(from, to, duration, changeBack: false);

    public override void SwapRefused(Position from, Position to, int duration) => Start(from, to, duration, changeBack: true);

    /// <summary>Its block goes on to serve another piece, which has no part in the swap.</summary>
    public override void PieceFreed(LogicBlock piece)
    {
        GameBlock block = View.Pieces.Of(piece);
        _over = _over == block ? null : _over;
        _under = _under == block ? null : _under;
    }

    public override void Tick()
    {
        if (_duration == 0)
        {
            return;
        }

        float way = (Now - _startTime) / (float)_duration;
        if (way >= 1)
        {
            End();
            return;
        }

        if (_carried is { } line)
        {
            Carry(_over, line, way);
            Carry(_under, -line, way);
            return;
        }

        float swell = Swell * (1 - Math.Abs((2 * way) - 1));
        _over?.Size = 1 + swell;
        _under?.Size = 1 - swell;
    }

    public override void Clear()
    {
        _over = null;
        _under = null;
        _duration = 0;
        foreach (Node ring in _rings)
        {
            ring.Get<TweenAlpha>()!.StopAtEnd();
        }
    }

    public override void NameContent(ContentNames names)
    {
        names.Sounds.AddRange("Move", "MoveFailed");
        names.Clips.Add(RefusedClip);
    }

    /// <summary>The board moves it evenly along a line; on top of that it gathers speed, bows out, and is set down.</summary>
    private static void Carry(GameBlock? block, Vector3 line, float way)
    {
        float eased = way * way * (3 - (2 * way));
        float height = MathF.Sin(MathF.PI * eased);
        block?.Shift = (line * (eased - way)) + (Vector3.Normalize(new Vector3(-line.Y, line.X, 0)) * Bow * height);
        block?.Size = 1 + (Swell * MathF.Sqrt(Math.Max(0, height)));
    }

    private void Start(Position from, Position to, int duration, bool changeBack)
    {
        End();
        _startTime = Now;
        _duration = duration;
        _changeBack = changeBack;
        _carried = Area.IsUsingExchangeItem ? PlaceOf(to) - PlaceOf(from) : null;
        int depth = _carried is null ? PieceFigure.RestingDepth + 1 : PieceFigure.FlyingDepth;
        _under = Lift(from, depth);
        _over = Lift(to, depth + 1);
        ShowRing(_rings[0], from);
        ShowRing(_rings[1], to);
        View.Sounds.Play(changeBack ? "MoveFailed" : "Move");
    }

    private GameBlock? Lift(Position cell, int depth)
    {
        GameBlock? block = View.Pieces.At(cell);
        if (block is not null)
        {
            block.StopAnim();
            block.Depth = depth;
            block.EmitAttachedParticle();
        }

        return block;
    }

    private void ShowRing(Node ring, Position cell)
    {
        ring.Position = PlaceOf(cell);
        ring.Get<Sprite>()!.Color = _changeBack ? RefusedColor : RingColor;
        ring.Get<TweenScale>()!.Restart();
        ring.Get<TweenAlpha>()!.Restart();
    }

    private void End()
    {
        SetDown(_over);
        SetDown(_under);
        _over = null;
        _under = null;
        _duration = 0;
    }

    private void SetDown(GameBlock? block)
    {
        block?.Size = 1;
        block?.Shift = Vector3.Zero;
        block?.ResetDepth();
        if (_changeBack && block is not null && !block.Piece!.IsEating())
        {
            block.EnableAndPlayAnim(RefusedClip);
        }
    }
}
