/*
 * Runs particle effects for counted ticks of 0.02 s and checks how many quads they show, where
 * these lie and when the effect has stopped. The constructor leaves an empty, stopped effect that
 * lasts 0.2 s; a test adds its emitters, calls Play and then ticks. Quads come in the order of the
 * emitters, which the tests with two of them rely on.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Engine.Tests.Motion;

public sealed class ParticleTests
{
    private readonly TestScene _test = new();
    private readonly Node _node;
    private readonly ParticleEffect _effect;

    public ParticleTests()
    {
        _node = _test.Root.AddChild("Effect");
        _effect = _node.Add<ParticleEffect>();
        _effect.PlayOnShow = false;
        // Add enables the component before PlayOnShow can be turned off, so Clear brings it back
        // to a stopped state.
        _effect.Clear();
        _effect.Duration = 0.2f;
    }

    private int Count => _effect.Quads.Count;

    [Fact]
    public void ABurstComesAtOnceAndTheEffectHasStoppedWhenTheLastIsGone()
    {
        Add(new Emitter { Burst = 5, Life = 0.3f, Speed = 100, Direction = 0, Spread = 0 });
        // This burst is due after 20 ticks, later than the effect's own 0.2 s, and must still
        // come. After 18 ticks the first five are gone (0.3 s is 15 ticks), yet the effect hasn't
        // stopped, since these two are outstanding.
        Add(new Emitter { Burst = 2, Life = 0.1f, Delay = 0.4f });
        Assert.True(_effect.HasStopped);
        _effect.Play();
        _test.Tick();
        Assert.Equal((5, false), (Count, _effect.HasStopped));
        Assert.Equal(2, Middle(0).X, 3);

        _test.Tick(17);
        Assert.Equal((0, false), (Count, _effect.HasStopped));
        _test.Tick(4);
        Assert.Equal(2, Count);
        _test.Tick(7);
        Assert.Equal((0, true), (Count, _effect.HasStopped));
    }

    [Fact]
    public void SteadyEmissionEndsWithTheEffectGoesOnWhenItLoopsAndCanBeSwitchedOff()
    {
        Add(new Emitter { Rate = 100, Life = 0.1f });
        _effect.Play();
        _test.Tick(8);
        // 100 a second living 0.1 s make 10 at a time; one more or less depends on where births
        // and deaths fall within a tick.
        Assert.InRange(Count, 9, 11);
        _test.Tick(10);
        Assert.True(_effect.HasStopped);

        _effect.Loop = true;
        _effect.Play();
        _test.Tick(100);
        Assert.InRange(Count, 9, 11);
        _effect.Emitting = false;
        // Seven ticks are 0.14 s, enough for the last particle to live out its 0.1 s. Switching
        // Emitting on again resumes the looping effect without another Play.
        _test.Tick(7);
        Assert.True(_effect.HasStopped);
        _effect.Emitting = true;
        _test.Tick(7);
        Assert.InRange(Count, 9, 11);
        _effect.Stop();
        _test.Tick(7);
        Assert.True(_effect.HasStopped);
    }

    [Fact]
    public void ParticlesOfTheWorldStayBehindAMovingObjectBetweenTicksToo()
    {
        Add(new Emitter { Burst = 1, Life = 5, World = true });
        Add(new Emitter { Burst = 1, Life = 5 });
        _effect.Play();
        _test.Tick();
        for (int i = 1; i < 5; i++)
        {
            // Advances the clock and runs the layout phase by hand, so that the node's move falls
            // between the two, as a move made during a tick would.
            _test.Scene.Clock.Advance();
            _node.Position += new Vector3(10, 0, 0);
            _test.Scene.Tick(TickPhase.Layout);
            foreach (float blend in new[] { 0.25f, 0.75f, 1f })
            {
                // Quads are relative to the node, so the node's blended place is added to get the
                // world place. The first argument differs for each call: 11, 13 and 14 in the
                // first round, 21, 23 and 24 in the next.
                float at = Vector3.Transform(Vector3.Zero, _node.Drawn((i * 10) + (long)(blend * 4), blend)).X;
                ReadOnlySpan<Quad> quads = _effect.QuadsAt(blend).Span;
                Assert.Equal(0, at + Middle(quads[0]).X, 3);
                Assert.Equal(0, Middle(quads[1]).X, 3);
            }
        }
    }

    [Fact]
    public void ATrailHasNoGapsHoweverFastItsObjectFlies()
    {
        Add(new Emitter { Rate = 200, Life = 5, World = true });
        _effect.Play();
        _test.Tick();
        for (int i = 0; i < 9; i++)
        {
            _test.Scene.Clock.Advance();
            _node.Position += new Vector3(40, 0, 0);
            _test.Scene.Tick(TickPhase.Layout);
        }

        float[] places = [.. Enumerable.Range(0, Count).Select(i => _node.Position.X + Middle(i).X).Order()];
        Assert.InRange(places.Length, 35, 41);
        // 200 a second are 4 a tick, and the node flies 40 in that time, so particles spread along
        // its way lie 10 apart. Born all at the node's newest place, they would leave gaps of 40.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0, 11));
    }

    [Fact]
    public void TakesOnItsColourWhereTheEmitterSaysSo()
    {
        Add(new Emitter { Burst = 1, AlphaOverLife = Curve.Parse("0,0.5 1,0.5") });
        Add(new Emitter { Burst = 1, Tinted = false, Colors = Palette.Parse("#00ff00") });
        _effect.Color = new Rgba(255, 0, 0, 10);
        _effect.Play();
        _test.Tick();
        // The alpha is half of 255, rounded up; the effect's own alpha of 10 shows in neither
        // quad.
        Assert.Equal(new Rgba(255, 0, 0, 128), _effect.Quads.Span[0].Top);
        Assert.Equal(new Rgba(0, 255, 0), _effect.Quads.Span[1].Top);
    }

    [Fact]
    public void PlaysWithTheEffectsBelowAndAnewWhenShownAgain()
    {
        ParticleEffect below = _node.AddChild("Below").Add<ParticleEffect>();
        below.PlayOnShow = false;
        below.Emitters.Add(new Emitter { Picture = "Spark", Burst = 3 });
        _effect.PlayOnShow = true;
        Add(new Emitter { Burst = 2 });
        _effect.Play();
        _test.Tick();
        Assert.Equal((2, 3), (Count, below.Quads.Count));

        _node.Active = false;
        Assert.True(_effect.HasStopped);
        _node.Active = true;
        _test.Tick();
        // Play reached the effect below, but showing the node again starts only the one with
        // PlayOnShow.
        Assert.Equal((2, 0), (Count, below.Quads.Count));
        _effect.Clear();
        Assert.Equal((0, true), (Count, _effect.HasStopped));
    }

    [Fact]
    public void RunsWithoutGarbage()
    {
        _effect.Loop = true;
        Add(new Emitter { Rate = 500, Life = 1, AlphaOverLife = Curve.Linear });
        _effect.Play();
        // 200 ticks are 4 s, well beyond the 1 s after which about 500 particles live at once, so
        // the number has levelled off before garbage is measured.
        Show(200);

        Assert.Equal(0, Garbage.Of(() => Show(50)));

        void Show(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                _test.Tick();
                _effect.QuadsAt(0.5f);
            }
        }
    }

    /// <summary>The stand-in for a missing picture will do.</summary>
    private void Add(Emitter emitter)
    {
        emitter.Picture = "Spark";
        _effect.Emitters.Add(emitter);
    }

    private static Vector2 Middle(Quad quad) => (quad.Min + quad.Max) / 2;

    private Vector2 Middle(int i) => Middle(_effect.Quads.Span[i]);
}
