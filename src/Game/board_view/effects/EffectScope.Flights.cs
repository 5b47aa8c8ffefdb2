using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.BoardView;

/// <content>Pictures that fly, and attachments. Each calls back exactly once, unless it fails or is cleared.</content>
public partial class EffectScope
{
    private const float FloatHeight = 100;
    private const float FloatTime = 0.5f;

    public float AddFlyEffect(EffectSprite flyCase, string flyImgName, FlyPoint from, FlyPoint to, float duration = 0, float startDelay = 0, Action? callback = null) =>
        AddFlyEffect(flyCase, flyImgName, NamedMotions.DefaultCurve, from, to, duration, startDelay, callback);

    public float AddFlyEffect(EffectSprite flyCase, string flyImgName, string effectName, FlyPoint from, FlyPoint to, float duration = 0, float startDelay = 0, Action? callback = null) =>
        AddFlyEffect(flyCase, flyImgName, effectName, null, from, to, duration, startDelay, callback);

    public float AddFlyEffect(EffectSprite flyCase, string flyImgName, string effectName, string? audio, FlyPoint from, FlyPoint to, float duration = 0, float startDelay = 0, Action? callback = null) =>
        AddFlyEffect(new AnimParameter
        {
            spriteAtlast = flyCase,
            imgName = flyImgName,
            effectName = effectName,
            audio = audio,
            posFrom = from,
            posTo = to,
            duration = duration,
            delay = startDelay,
            callback = callback,
        });

    /// <summary>Flies a picture along a named curve.</summary>
    /// <returns>The seconds until it calls back; -1 if there is no curve at all.</returns>
    /// <exception cref="InvalidOperationException">The curve has nothing that moves.</exception>
    public float AddFlyEffect(AnimParameter paras)
    {
        if (Manager.GetFlyEffectParameters(paras.effectName) is not { } curve)
        {
            return -1;
        }

        CurveFlight flight = curve.UseMoving ? new TweenerFly(this, paras, curve) : new MovingObjectFlight(this, paras, curve);
        flight.Start();
        return flight.CallbackTime;
    }

    /// <summary>What still waits for its turn flies now.</summary>
    public void SetOut()
    {
        foreach (CurveFlight flight in AllEffects.OfType<CurveFlight>().Where(Owns))
        {
            flight.SetOut();
        }
    }

    public void AddFlyEffectWithAttractor(FlyAttractor attractor, string name, FlyPoint startPos, Action? action = null, float scale = 1) =>
        AddFlyEffectWithAttractor(attractor, EffectSprite.GameElemSprite, name, startPos, action, scale);

    public void AddFlyEffectWithAttractor(FlyAttractor attractor, EffectSprite flyEffectCase, string name, FlyPoint startPos, Action? action = null, float scale = 1)
    {
        var picture = FlyObj.Take(flyEffectCase, name, LayerOf(flyEffectCase));
        picture.Node.Scale = new Vector3(scale, scale, 1);
        new AttractorFlight(this, picture.Node, attractor, startPos, action).Start();
    }

    /// <summary>Flies a picture straight and evenly while it changes its size and fades.</summary>
    public void AddFlyEffectWithScale(
        EffectSprite flyCase, string name, FlyPoint posFrom, FlyPoint posTo, Vector2 scaleFrom, Vector2 scaleTo, float fromAlhpa, float toAlpha, float duration, float startDelay = 0, Action? callback = null)
    {
        var curve = new FlyEffectAnimationParameter
        {
            FlyDuration = duration,
            UseMovingScale = true,
            MovingScaleFrom = new Vector3(scaleFrom, 1),
            MovingScaleTo = new Vector3(scaleTo, 1),
            UseMovingAlpha = true,
            MovingAlphaFrom = fromAlhpa,
            MovingAlphaTo = toAlpha,
        };
        var paras = new AnimParameter { spriteAtlast = flyCase, imgName = name, posFrom = posFrom, posTo = posTo, delay = startDelay, callback = callback };
        new TweenerFly(this, paras, curve).Start();
    }

    /// <summary>Lets a picture rise a little and fade.</summary>
    public void AddFloatEffect(string spriteName, FlyPoint pos)
    {
        const EffectSprite kind = EffectSprite.UISingleSpriteOnUI;
        Vector3 start = TrackedPoint.LeftBehind(pos, LayerOf(kind)).Place;
        AddFlyEffectWithScale(kind, spriteName, start, start + new Vector3(0, FloatHeight, 0), Vector2.One, Vector2.One, 1, 0, FloatTime);
    }

    public Node? AddTweenerAnim(string attachName, Node attachTrans, Action? callback = null) => AddTweenerAnim(attachName, attachTrans, 0, callback);

    public Node? AddTweenerAnim(string attachName, Node attachTrans, float delay, Action? callback = null) =>
        AddTweenerAnim(new AnimParameter { effectName = attachName, delay = delay, callback = callback }, attachTrans);

    /// <summary>Plays a named attachment on a picture over the target. A target that it hides stays hidden.</summary>
    public void AddTweenerImgAnim(EffectSprite flyCase, string imgName, string attachName, Node attachTrans, float dely = 0, Action? callback = null) =>
        AddTweenerAnim(new AnimParameter { spriteAtlast = flyCase, imgName = imgName, justImg = true, effectName = attachName, delay = dely, callback = callback }, attachTrans);

    /// <summary>Plays a named attachment on a copy of the target, which is shown at the end; or on a picture, which needs no target.</summary>
    /// <returns>What is moved; null if there is nothing to copy.</returns>
    /// <exception cref="ArgumentException">There is no such attachment.</exception>
    public Node? AddTweenerAnim(AnimParameter pars, Node? attachTrans)
    {
        TweenAttchmentParameter motion = Manager.GetTweenerAttachmentParameter(pars.effectName);
        TweenerAttach? attachment = pars.justImg ? TweenerAttach.OfPicture(this, pars, motion, attachTrans)
            : attachTrans.Exists() ? TweenerAttach.OfCopy(this, pars, motion, attachTrans)
            : null;
        attachment?.Start();
        return attachment?.Node;
    }

    /// <summary>
    /// Calls back in the first update in which the clip no longer plays. While another one is awaited on the same player
    /// the request is ignored, and never answered.
    /// </summary>
    public void PlayAnim(ClipPlayer anim, string animName, Action? onPlayed)
    {
        if (!AllEffects.Any(effect => effect is AwaitedClip { HasEnded: false } clip && clip.Player == anim))
        {
            new AwaitedClip(this, anim, animName, onPlayed).Start();
        }
    }
}
