/*
 * Moves a pooled picture between two tracked places and poses it afresh from its age with each
 * tick. CurveFlight supplies the delay, duration, sounds and the moments of callback and finish;
 * the constructor here lengthens LifeTime and sets Linger, which decide those moments. Show starts
 * the trail at departure and replaces it with the arrival effect at Arrival. Release gives back
 * both effects, then the picture.
 */
using System.Numerics;
using Engine.Ui;

namespace Game.BoardView;

/// <summary>A picture that flies along a named curve, with a trail behind it and a show at its arrival.</summary>
internal sealed class TweenerFly : CurveFlight
{
    /// <summary>Who arrives later is drawn in front.</summary>
    private const float DepthPerSecond = 30;

    /// <summary>The part of the way over which its direction is measured.</summary>
    private const float LookAhead = 0.04f;

    private readonly FlyObj _picture;
    private readonly EffectChannel? _scale;
    private readonly EffectChannel? _rotation;
    private readonly EffectChannel? _alpha;
    private PooledEffect? _trailing;
    private PooledEffect? _arrived;

    public TweenerFly(EffectScope scope, AnimParameter paras, FlyEffectAnimationParameter curve)
        : base(scope, FlyObj.Take(paras.spriteAtlast, paras.imgName, scope.LayerOf(paras.spriteAtlast)).Node, paras, curve)
    {
        _picture = Node.Get<FlyObj>()!;
        Dress(paras);
        // Zero in the request selects the curve's value, here and in the two channels below; a
        // duration that is zero in both becomes that of the flight.
        _scale = !curve.UseMovingScale ? null : new EffectChannel(
            paras.scaleFrom.Or(curve.MovingScaleFrom), paras.scaleTo.Or(curve.MovingScaleTo), curve.MovingScale,
            paras.scaleDuration.Or(curve.MovingScaleDuration).Or(Duration), Delay, curve.MovingScaleType);
        _rotation = !curve.UseMovingRatation ? null : new EffectChannel(
            paras.rotationFrom.Or(curve.MovingRotationFrom), paras.rotationTo.Or(curve.MovingRotationTo), curve.MovingRatation,
            paras.roattionDuration.Or(curve.MovingRotationDuration).Or(Duration), Delay, curve.MovingRotationType);
        _alpha = !curve.UseMovingAlpha ? null : new EffectChannel(
            paras.alphaFrom.Or(curve.MovingAlphaFrom), paras.alphaTo.Or(curve.MovingAlphaTo), curve.MovingAlpha,
            paras.alphaDuration.Or(curve.MovingAlphaDuration).Or(Duration), Delay, curve.MovingAlphaType);
        LifeTime += curve.FinishTime;
        // With delay 0.2, duration 0.5 and finish time 0.3 the picture vanishes at 1.0. A trail
        // with no duration of its own lingers for 1 second, so without a longer arrival effect the
        // flight ends at 2.0.
        Linger = MathF.Max(curve.Trailing.Length > 0 ? curve.TrailingDuration.Or(1) : 0, curve.ArrivedEffect.Length > 0 ? curve.ArrivedDuration : 0);
    }

    private float Arrival => Delay + Duration;

    protected override void Show()
    {
        base.Show();
        // Asking Reached first also covers a Duration of 0: before arrival the quotient is minus
        // infinity and clamps to 0, and 0 / 0 is not evaluated.
        float part = Reached(Arrival) ? 1 : Math.Clamp((Age - Delay) / Duration, 0, 1);
        Node.Position = PlaceAt(part);
        Pose(part);
        if (JustReached(Delay))
        {
            _trailing = Play(Curve.Trailing);
        }

        if (JustReached(Arrival))
        {
            _trailing?.Stop();
            _arrived = Play(Curve.ArrivedEffect);
            _picture.Shadow.Node.Active = false;
        }

        // Only the sprite is hidden, since the trail and arrival effect hang on Node and are still
        // seen while they linger.
        _picture.Sprite.Node.Active = !Reached(LifeTime);
    }

    protected override void Release(bool finished)
    {
        // Both effects are children of the picture's node, so they go back before the node itself
        // does.
        Stock.GiveBack(_trailing?.Node);
        Stock.GiveBack(_arrived?.Node);
        base.Release(finished);
    }

    private void Dress(AnimParameter paras)
    {
        Sprite sprite = _picture.Sprite;
        Sprite shadow = _picture.Shadow;
        FlyObj.Dress(sprite, paras.imgName, paras.size.Or(Curve.FlySize));
        sprite.Color = paras.color;
        // An arrival at 0.5 seconds gives depth 15, one at 1.5 seconds gives 45.
        sprite.Depth = (int)(Arrival * DepthPerSecond);
        if (Curve.ShadowImg.Length > 0)
        {
            // Falls back to the sprite's width and height, so the sprite has to be dressed first.
            FlyObj.Dress(shadow, Curve.ShadowImg, Curve.ShadowSize.Or(new Vector2(sprite.Width, sprite.Height)));
            shadow.Node.Position = Curve.ShadowOffSet;
            shadow.Node.Active = true;
        }
    }

    private Vector3 PlaceAt(float part)
    {
        Vector3 from = From.Place;
        Vector3 to = To.Place;
        Vector3 place = Vector3.Lerp(from, to, Curve.MovingPos.Evaluate(part));
        if (!Curve.WithCurveFly)
        {
            return place;
        }

        float aside = Curve.CurvePos.Evaluate(part);
        // From (0, 0) to (100, 50), with MovingPos at 0.5 and CurvePos at 0.8, XY gives (50, 40).
        // Otherwise a CurvePosTo of (0, 60) adds 48 to the straight place (50, 25), giving (50,
        // 73).
        return Curve.CurveFlyCase == CurveFlyCase.XY ? place with { Y = float.Lerp(from.Y, to.Y, aside) } : place + (Curve.CurvePosTo * aside);
    }

    private void Pose(float part)
    {
        Sprite sprite = _picture.Sprite;
        bool landed = Reached(Arrival);
        float since = Age - Arrival;
        // After landing the finish channel takes over, timed from arrival; where there is none,
        // the flight's channel goes on with the full age.
        Vector3 turn = (landed ? Curve.RotationAtFinish?.At(since) : null) ?? _rotation?.At(Age) ?? Vector3.Zero;
        if (Curve.TurnsAlongWay)
        {
            turn.Z += FlyEffectManager.angle_360(PlaceAt(part - LookAhead), PlaceAt(part + LookAhead)) + 90 - Curve.PointsTo;
        }

        sprite.Node.Angles = turn;
        sprite.Node.Scale = (landed ? Curve.ScaleAtFinish?.At(since) : null) ?? _scale?.At(Age) ?? Vector3.One;
        sprite.Alpha = ((landed ? Curve.AlphaAtFinish?.At(since) : null) ?? _alpha?.At(Age))?.X ?? sprite.Alpha;
        _picture.Shadow.Node.Scale = sprite.Node.Scale;
    }

    private PooledEffect? Play(string path)
    {
        PooledEffect? effect = Stock.Take(path, Node);
        effect?.Play();
        return effect;
    }
}
