/*
 * Runs a reshuffle in two calls of ReshuffleShown. The first starts the mill and gathers the
 * pieces that may move; the second keeps that list and changes the curve, so the same pieces fly
 * out. Tick places each piece by way of Whirl, sets it down once it is back, and calls Clear when
 * the way out is over. The mill's node stays active from the first call until Clear, which keeps
 * the show from being at rest in between.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>A mill in the middle of the board draws the pieces into a whirl, and throws them out to their new cells.</summary>
internal sealed class PieceReshuffle(GameBlockArea view) : BoardShow(view)
{
    private const string WayIn = "RestoreFly1";
    private const string WayOut = "RestoreFly2";
    private const string ResortInEffect = "ResortIn";

    /// <summary>The part of the time by which the farthest piece is behind the nearest.</summary>
    private const float Lag = 0.25f;

    private readonly Node _restoreObj = view.EffectPanel.Find("ResortMill")!;
    private readonly List<GameBlock> _blocks = [];
    /// <summary>
    /// Null while no whirl runs; Tick then does nothing.
    /// </summary>
    private FlyEffectAnimationParameter? _curve;
    private bool _comesBack;
    private int _startTime;
    private int _duration;

    public override bool IsAtRest => !_restoreObj.Active;

    public override void ReshuffleShown(bool comesBack, int duration)
    {
        _comesBack = comesBack;
        _startTime = Now;
        _duration = duration;
        _curve = FlyEffectManager.Singleton.GetFlyEffectParameters(comesBack ? WayOut : WayIn);
        View.Effects.OnBoard.AddEffect(comesBack ? ResortInEffect : CapsConfig.ResortOutEffect, Vector3.Zero, scale: 3.5f);
        View.Sounds.Play(comesBack ? "ResortIn" : "ResortOut");
        if (comesBack)
        {
            After(duration / 2, () => _restoreObj.Get<TweenScale>()!.PlayBackward());
            // The pieces lifted on the way in are still in the list, so none are gathered here.
            return;
        }

        _restoreObj.Active = true;
        _restoreObj.Get<TweenScale>()!.Restart();
        foreach (Position cell in Area.Range)
        {
            if (View.Pieces.At(cell) is { Piece.CanBeReshuffled: true } block)
            {
                block.Depth = PieceFigure.FlyingDepth;
                _blocks.Add(block);
            }
        }
    }

    /// <summary>
    /// Whirl needs the piece of each block in the list, so a freed one has to leave it at once.
    /// </summary>
    public override void PieceFreed(LogicBlock piece) => _blocks.Remove(View.Pieces.Of(piece));

    public override void Tick()
    {
        if (_curve is null)
        {
            return;
        }

        float time = (Now - _startTime) / (float)_duration;
        // Backwards, because pieces are removed on the way.
        for (int i = _blocks.Count - 1; i >= 0; i--)
        {
            // Whirl stands first so that it moves the piece in both directions. On the way in, a
            // piece that has arrived stays listed, waiting in the middle for the way out.
            if (Whirl(_blocks[i], time, _curve) && _comesBack)
            {
                SetDown(_blocks[i]);
                _blocks.RemoveAt(i);
            }
        }

        if (_comesBack && time >= 1)
        {
            Clear();
        }
    }

    public override void Clear()
    {
        _blocks.Clear();
        _curve = null;
        _restoreObj.Active = false;
    }

    public override void NameContent(ContentNames names)
    {
        names.Curves.AddRange(WayIn, WayOut);
        names.Effects.AddRange(ResortInEffect, CapsConfig.ResortOutEffect);
        names.Sounds.AddRange("ResortIn", "ResortOut");
    }

    private static void SetDown(GameBlock block)
    {
        block.Shift = Vector3.Zero;
        block.Size = 1;
        block.ResetDepth();
        block.Glint();
    }

    /// <summary>The curve's turn is that of the whole whirl. True when the piece has come all its way.</summary>
    private bool Whirl(GameBlock block, float time, FlyEffectAnimationParameter curve)
    {
        Vector3 place = PlaceOf(block.Piece!.Cell);
        float far = place.Length() / (View.Geometry.Size.Length() / 2);
        // Nearer pieces start and arrive first. In the middle far is 0, and the piece travels from
        // time 0 to 0.75; at a corner far is 1, and it travels from 0.25 to 1. So even the
        // farthest is set down by the time Tick clears the show.
        float part = Math.Clamp((time - (Lag * far)) / (1 - Lag), 0, 1);
        float way = curve.MovingPos.Evaluate(part);
        float turn = float.Lerp(curve.MovingRotationFrom.Z, curve.MovingRotationTo.Z, curve.MovingRatation.Evaluate(part));
        // Shift counts from the piece's own cell, hence the subtraction at the end. The way in
        // scales the place down to the board's middle, the way out scales it up again from there,
        // using the cell that the piece has by then.
        block.Shift = Vector3.Transform(place * (_comesBack ? way : 1 - way), Matrix4x4.CreateRotationZ(float.DegreesToRadians(turn))) - place;
        block.Size = float.Lerp(curve.MovingScaleFrom.X, curve.MovingScaleTo.X, curve.MovingScale.Evaluate(part));
        return part >= 1;
    }
}
