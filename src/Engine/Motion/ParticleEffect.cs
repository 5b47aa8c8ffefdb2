using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Engine.Motion;

/// <summary>
/// A puff, a rain of sparks, a trail: many short-lived pictures from a few emitters. It has a depth and a
/// colour like any widget and moves with its object. Its place in the tick is after all other motion, so
/// that a trail begins exactly where the object is.
/// </summary>
public sealed class ParticleEffect : Widget
{
    [NotCopied]
    private readonly List<ParticleCloud> _clouds = [];

    [NotCopied]
    private readonly List<ParticleEffect> _below = [];

    [NotCopied]
    private double _time;

    [NotCopied]
    private bool _playing;

    [NotCopied]
    private Matrix4x4 _lastWorld;

    public List<Emitter> Emitters { get; } = [];

    /// <summary>How many seconds steady emitters work.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Begins anew after each <see cref="Duration"/>, until it is stopped.</summary>
    public bool Loop { get; set; }

    /// <summary>Plays whenever the object is shown.</summary>
    public bool PlayOnShow { get; set; } = true;

    /// <summary>Off lets the living particles fly on but adds none.</summary>
    public bool Emitting { get; set; } = true;

    public float SizeScale { get; set; } = 1;

    public float SpeedScale { get; set; } = 1;

    /// <summary>Nothing is left of it, here and below, and nothing will come. So it is when hidden.</summary>
    public bool HasStopped
    {
        get
        {
            FindBelow();
            return !_below.Exists(static effect => effect.IsBusy);
        }
    }

    public override TickPhase Phase => TickPhase.Layout;

    private bool IsBusy => Running && ((_playing && Emitting) || _clouds.Exists(static cloud => cloud.Count > 0));

    /// <summary>Starts from the beginning, with all effects below.</summary>
    public void Play()
    {
        FindBelow();
        foreach (ParticleEffect effect in _below)
        {
            effect.Begin();
        }
    }

    /// <summary>Ends the emission, here and below; what flies flies on.</summary>
    public void Stop()
    {
        FindBelow();
        foreach (ParticleEffect effect in _below)
        {
            effect._playing = false;
        }
    }

    /// <summary>Ends the effect at once, here and below.</summary>
    public void Clear()
    {
        Stop();
        foreach (ParticleEffect effect in _below)
        {
            effect.RemoveAll();
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlayOnShow)
        {
            Begin();
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        RemoveAll();
    }

    protected override void OnTick()
    {
        if (!IsBusy)
        {
            return;
        }

        foreach (ParticleCloud cloud in _clouds)
        {
            cloud.Fly();
        }

        FollowWorld(out Vector2 origin);
        if (_playing)
        {
            Emit(origin);
        }

        Moved();
    }

    protected override void Build(QuadList quads)
    {
        foreach (ParticleCloud cloud in _clouds)
        {
            Picture picture = Scene.Services.Pictures.Find(cloud.Emitter.Picture);
            if (cloud.Count > 0 && picture.Page is not null)
            {
                Rgba tint = cloud.Emitter.Tinted ? Color with { A = 255 } : Rgba.White;
                cloud.Write(quads, picture, Scene.Services.Pages.Add(picture.Page), tint, Blend);
            }
        }
    }

    private void Begin()
    {
        if (_clouds.Count != Emitters.Count)
        {
            _clouds.Clear();
            foreach (Emitter emitter in Emitters)
            {
                _clouds.Add(new ParticleCloud(emitter, Scene.Services.LooksRandom));
            }
        }

        _playing = true;
        _time = 0;
        _lastWorld = default;
    }

    private void Emit(Vector2 origin)
    {
        double next = _time + Ticks.Seconds;
        double end = Loop ? double.PositiveInfinity : Duration;
        foreach (ParticleCloud cloud in _clouds)
        {
            if (Emitting)
            {
                cloud.SizeScale = SizeScale;
                cloud.SpeedScale = SpeedScale;
                cloud.Emit(_time, next, end, origin);
            }
        }

        _time = next;
        if (_time >= LastEmission())
        {
            _time = 0;
            _playing = Loop;
        }
    }

    /// <summary>The moment after which no emitter has anything left to give.</summary>
    private double LastEmission()
    {
        double last = Duration;
        foreach (Emitter emitter in Emitters)
        {
            last = Math.Max(last, emitter.Delay + emitter.Duration);
        }

        return last;
    }

    private void FollowWorld(out Vector2 origin)
    {
        origin = Vector2.Zero;
        Matrix4x4 world = Node.World;
        if (world == _lastWorld)
        {
            return;
        }

        if (_lastWorld != default && Matrix4x4.Invert(world, out Matrix4x4 toLocal))
        {
            Matrix4x4 change = _lastWorld * toLocal;
            origin = Node.Jumped ? Vector2.Zero : new Vector2(change.M41, change.M42);
            foreach (ParticleCloud cloud in _clouds)
            {
                if (cloud.Emitter.World)
                {
                    cloud.StayBehind(change);
                }
            }
        }

        _lastWorld = world;
    }

    private void RemoveAll()
    {
        _playing = false;
        foreach (ParticleCloud cloud in _clouds)
        {
            cloud.Clear();
        }

        Changed();
    }

    private void FindBelow()
    {
        _below.Clear();
        Node.CollectBelow(_below);
    }
}
