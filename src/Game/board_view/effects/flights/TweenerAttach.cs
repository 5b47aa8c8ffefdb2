using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;

namespace Game.BoardView;

/// <summary>A stand-in that does for a moment what its target shall seem to do: a copy of it, or a picture over it.</summary>
internal sealed class TweenerAttach : FlyEffectData
{
    private readonly AnimParameter _pars;
    private readonly TweenAttchmentParameter _motion;
    private readonly AttachmentPose _pose;
    private readonly Node? _target;
    private readonly bool _targetWasShown;
    private readonly TrackedPoint _home;
    private readonly Widget _face;
    private readonly Vector3 _scale;
    private readonly Vector3 _angles;
    private PooledEffect? _loop;

    private TweenerAttach(EffectScope scope, Node node, Widget face, AnimParameter pars, TweenAttchmentParameter motion, Node? target)
        : base(scope, node, pars.callback)
    {
        _pars = pars;
        _motion = motion;
        _target = target;
        _face = face;
        _pose = new AttachmentPose(pars, motion);
        _home = TrackedPoint.Following(target is null ? pars.posFrom : target, node.Parent!);
        _targetWasShown = target is { Active: true } || FlyEffectManager.Singleton.Effects.Any(other => other is TweenerAttach earlier && earlier.StandsInFor(target));
        _scale = target?.Scale ?? Vector3.One;
        _angles = node.Angles;
    }

    public override Node? Target => _target;

    private float LifeTime => _pars.delay + _pose.Duration;

    /// <summary>A copy stands beside its target, and needs no detour over the screen, which a window of no size would spoil.</summary>
    private Vector3 Home => !_pars.justImg ? _target!.Position : _home.Place;

    public static TweenerAttach OfPicture(EffectScope scope, AnimParameter pars, TweenAttchmentParameter motion, Node? target)
    {
        var picture = FlyObj.Take(pars.spriteAtlast, pars.imgName, scope.LayerOf(pars.spriteAtlast));
        // A size in the request wins, then the one in the motion; if both are zero, Dress keeps
        // the picture's native size.
        FlyObj.Dress(picture.Sprite, pars.imgName, pars.size.Or(motion.SpriteSize));
        picture.Sprite.Color = pars.color;
        return new TweenerAttach(scope, picture.Node, picture.Sprite, pars, motion, target);
    }

    public static TweenerAttach OfCopy(EffectScope scope, AnimParameter pars, TweenAttchmentParameter motion, Node target)
    {
        Node copy = target.Copy();
        copy.SiblingIndex = target.SiblingIndex + 1;
        List<Component> parts = copy.AllBelow<Component>();
        int place = 0;
        foreach (Component part in parts)
        {
            // Buttons and colliders go off throughout the copy, the other three kinds only on its
            // root, whose position, scale and angles Show writes itself.
            if (part is Button or BoxCollider || (part.Node == copy && part is UIEffectPlayer or Stick or Tween))
            {
                part.Enabled = false;
            }
            else if (part is Widget widget && motion.Depth > 0)
            {
                // The counter keeps the widgets apart: with a Depth of 10 the first one found
                // rises by 10, the second by 11, the third by 12.
                widget.Depth += motion.Depth + place++;
            }
        }

        // An empty sprite hands the fading down to all parts.
        return new TweenerAttach(scope, copy, copy.Get<Widget>() ?? copy.Add<Sprite>(), pars, motion, target);
    }

    protected override void Show()
    {
        bool plays = Reached(_pars.delay);
        float seconds = MathF.Max(0, Age - _pars.delay);
        Node.Active = plays || _motion.DelyButShow;
        Node.Position = Home + (_pose.Offset?.At(seconds) ?? Vector3.Zero);
        Node.Scale = _scale * (_pose.Scale?.At(seconds) ?? Vector3.One);
        Node.Angles = _angles + (_pose.Rotation?.At(seconds) ?? Vector3.Zero);
        _face.Alpha = _pose.Alpha?.At(seconds).X ?? _face.Alpha;

        // Another attachment on the same target may have shown it at its end.
        if (_motion.HideSelfOnPlay && (!_pars.justImg || Age == 0 || JustReached(_pars.delay)))
        {
            _target?.Active = !plays && _motion.DelyButShow;
        }

        if (JustReached(_pars.delay))
        {
            Scope.PlaySound(_pars.audio);
        }

        if (JustReached(_pars.delay + _motion.ParticleTime))
        {
            ShowParticle();
        }
    }

    protected override void Proceed()
    {
        if (Reached(LifeTime))
        {
            // Release runs before the callback, which therefore finds a copied target visible
            // again.
            Finish();
        }
        else if (_motion.CallbackTime > 0 && Reached(_pars.delay + _motion.CallbackTime))
        {
            CallBack();
        }
    }

    protected override void Release(bool finished)
    {
        _loop?.Stop();
        base.Release(finished);
        // A copy that ran to its end shows its target even if that was hidden before; a finished
        // picture leaves it as it is. When cut short, either kind brings back only a target that
        // was visible.
        if (finished ? !_pars.justImg : _targetWasShown)
        {
            _target?.Active = true;
        }
    }

    private bool StandsInFor(Node? target) => !HasEnded && _targetWasShown && _target == target;

    /// <summary>It lies beside the stand-in, so that it neither swells with it nor is cut off at its end.</summary>
    private void ShowParticle()
    {
        if (Stock.Take(_motion.Particle, Node.Parent!) is { } effect)
        {
            effect.Raise(_face.Depth);
            new DelayParticle(Scope, effect, Home + _motion.ParticlePos, 0, null).Start();
            // Only a looping effect is kept for Release to stop; others end through their
            // DelayParticle once they are over.
            _loop = effect.Loops ? effect : null;
        }
    }
}
