using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;

namespace Game.BoardView;

/// <summary>Two pieces pass each other between two rings: one swells and goes over, the other shrinks and goes under.</summary>
internal sealed class PieceSwaps(GameBlockArea view) : BoardShow(view)
{
    private const float Swell = 0.3f;
    private const string RefusedClip = "Refused";

    private static readonly Rgba RingColor = Rgba.Parse("#d8f4ff");
    private static readonly Rgba RefusedColor = Rgba.Parse("#ff6a7a");

    private readonly Node[] _rings = [view.CapsPool.Find("ExchangeEffect0")!, view.CapsPool.Find("ExchangeEffect1")!];
    private GameBlock? _over;
    private GameBlock? _under;
    private int _startTime;
    private int _duration;
    private bool _changeBack;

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

        float swell = Swell * (1 - Math.Abs((2 * way) - 1));
        _over?.Size = 1 + swell;
        _under?.Size = 1 - swell;
    }

    public override void Clear()
    {
        (_over, _under, _duration) = (null, null, 0);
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

    private void Start(Position from, Position to, int duration, bool changeBack)
    {
        End();
        (_startTime, _duration, _changeBack) = (Now, duration, changeBack);
        _under = Lift(from, 1);
        _over = Lift(to, 2);
        ShowRing(_rings[0], from);
        ShowRing(_rings[1], to);
        View.Sounds.Play(changeBack ? "MoveFailed" : "Move");
    }

    private GameBlock? Lift(Position cell, int height)
    {
        GameBlock? block = View.Pieces.At(cell);
        if (block is not null)
        {
            block.StopAnim();
            block.Depth = PieceFigure.RestingDepth + height;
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
        (_over, _under, _duration) = (null, null, 0);
    }

    private void SetDown(GameBlock? block)
    {
        block?.Size = 1;
        block?.ResetDepth();
        if (_changeBack && block is not null && !block.Piece!.IsEating())
        {
            block.EnableAndPlayAnim(RefusedClip);
        }
    }
}
