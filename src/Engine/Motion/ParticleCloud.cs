/*
 * Keeps an emitter's living particles packed at the front of a growing array and turns them into
 * quads. In a tick Fly ages and moves them, StayBehind shifts those of a world emitter whose
 * object has moved, and Emit then adds new ones through Add. New ones are placed as they stand at
 * the end of the tick, so Emit has to come last. Write changes no particle and can draw any moment
 * between two ticks.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Foundation;

namespace Engine.Motion;

/// <summary>The living particles of one emitter, seen from the effect's object.</summary>
internal sealed class ParticleCloud(Emitter emitter, MyRandom random)
{
    private const float Tick = (float)Ticks.Seconds;
    private const float ToRadians = MathF.PI / 180;

    private Particle[] _particles = new Particle[8];
    /// <summary>
    /// The fraction of a particle that steady emission has earned but not yet let out, carried from
    /// tick to tick.
    /// </summary>
    private double _owed;

    public int Count { get; private set; }

    public Emitter Emitter => emitter;

    /// <summary>
    /// Read only when a particle is born, so a change leaves those already flying as they are.
    /// </summary>
    public float SizeScale { get; set; } = 1;

    public float SpeedScale { get; set; } = 1;

    public void Clear()
    {
        Count = 0;
        _owed = 0;
    }

    /// <summary>One tick of flight; the dead are replaced by the last of the list.</summary>
    public void Fly()
    {
        // Without the lower bound a strong drag would turn the velocity round instead of stopping
        // it.
        float kept = MathF.Max(0, 1 - (emitter.Drag * Tick));
        float fall = emitter.Gravity * Tick;
        Span<Particle> particles = _particles;
        // Runs backward so that the particle moved into a gap from the end has already had its
        // flight in this tick.
        for (int i = Count - 1; i >= 0; i--)
        {
            ref Particle p = ref particles[i];
            // Tested before ageing, so a particle that outlives its time in this tick stays until
            // the next, and Write can still show its last moments.
            if (p.Age >= p.Life)
            {
                p = particles[--Count];
                continue;
            }

            p.Age += Tick;
            p.Before = p.Place;
            p.Velocity *= kept;
            p.Velocity.Y -= fall;
            p.Place += p.Velocity * Tick;
        }
    }

    /// <summary>
    /// Keeps the particles where they are in the world although the effect's object has moved. The place
    /// at the last tick stays as seen from where the object was then, since that is how it is drawn.
    /// </summary>
    public void StayBehind(in Matrix4x4 fromOldToNew)
    {
        // The length of the transformed x axis is the change of scale; sizes follow it to look the
        // same in the world.
        float growth = new Vector2(fromOldToNew.M11, fromOldToNew.M12).Length();
        for (int i = 0; i < Count; i++)
        {
            ref Particle p = ref _particles[i];
            p.Place = Vector2.Transform(p.Place, fromOldToNew);
            p.Velocity = Vector2.TransformNormal(p.Velocity, fromOldToNew);
            p.Size *= growth;
        }
    }

    /// <summary>Lets out what is due between two moments of the effect, which are a tick apart.</summary>
    /// <param name="end">The moment at which steady emission ends.</param>
    /// <param name="origin">Where the object was at the first moment, seen from where it is now.</param>
    public void Emit(double from, double to, double end, Vector2 origin)
    {
        // The half-open range lets the burst fall into one tick only, even when the delay lies
        // exactly on a border.
        if (emitter.Delay >= from && emitter.Delay < to)
        {
            int count = (int)MathF.Round(emitter.Burst.Pick(random));
            float age = (float)(to - emitter.Delay);
            for (int i = 0; i < count; i++)
            {
                // Even shares sit in the middle of equal parts: a count of 4 gives 0.125, 0.375,
                // 0.625 and 0.875.
                Add(age, origin, emitter.Even ? (i + 0.5f) / count : random.Next(0f, 1f));
            }
        }

        double start = Math.Max(from, emitter.Delay);
        // An emitter with a duration of its own ignores the effect's end.
        double stop = Math.Min(to, emitter.Duration > 0 ? emitter.Delay + emitter.Duration : end);
        if (emitter.Rate <= 0 || stop <= start)
        {
            return;
        }

        _owed += (stop - start) * emitter.Rate;
        while (_owed >= 1)
        {
            _owed--;
            // What is still owed tells how long ago this one was due. With 0.02 seconds at a rate
            // of 80, 1.6 are owed: one leaves, 0.6 stays, and it is 0.6 / 80 = 0.0075 seconds old
            // if emission runs to the end of the tick.
            Add((float)(to - stop + (_owed / emitter.Rate)), origin, random.Next(0f, 1f));
        }
    }

    /// <summary>
    /// The picture must have a page; ParticleEffect.Build checks that before it calls.
    /// </summary>
    public void Write(QuadList quads, Picture picture, ushort page, Rgba tint, float blend)
    {
        PageArea area = picture.Area;
        var pageSize = new Vector2(picture.Page!.Width, picture.Page.Height);
        Vector2 uvMin = new Vector2(area.X, area.Y) / pageSize;
        Vector2 uvMax = new Vector2(area.X + area.Width, area.Y + area.Height) / pageSize;
        float aspect = emitter.Aspect > 0 ? emitter.Aspect : picture.Width / picture.Height;
        bool changesColor = !emitter.ColorsOverLife.IsWhite;
        // The particles stand at the end of the tick, so at a blend of 0.25 they are drawn three
        // quarters of a tick younger. Those not yet born at that moment are skipped below.
        float notYet = (1 - blend) * Tick;
        for (int i = 0; i < Count; i++)
        {
            ref Particle p = ref _particles[i];
            float age = p.Age - notYet;
            if (age < 0 || age >= p.Life)
            {
                continue;
            }

            float t = age / p.Life;
            float height = p.Size * (emitter.SizeOverLife?.Evaluate(t) ?? 1);
            float width = height * aspect * (emitter.WidthOverLife?.Evaluate(t) ?? 1);
            if (emitter.Stretch > 0)
            {
                width += p.Velocity.Length() * emitter.Stretch;
            }

            if (p.Flip != 0)
            {
                // A negative cosine makes the height negative, which swaps the quad's lower and
                // upper edge.
                height *= MathF.Cos(p.Angle + (p.Flip * age));
            }

            Rgba color = p.Color.Times(tint);
            if (changesColor)
            {
                color = color.Times(emitter.ColorsOverLife.At(t));
            }

            if (emitter.AlphaOverLife is { } alpha)
            {
                color = color.WithAlpha(alpha.Evaluate(t) * color.A / 255f);
            }

            Vector2 place = Vector2.Lerp(p.Before, p.Place, blend);
            var half = new Vector2(width / 2, height / 2);
            ref Quad quad = ref quads.Add();
            quad.Min = place - half;
            quad.Max = place + half;
            quad.UvMin = uvMin;
            quad.UvMax = uvMax;
            quad.Top = quad.Bottom = color;
            quad.Page = page;
            quad.Look = emitter.Additive ? QuadLook.Additive : QuadLook.Picture;
            quad.Turn = emitter.AlongMotion ? MathF.Atan2(p.Velocity.Y, p.Velocity.X) : p.Angle + (p.Spin * age);
        }
    }

    /// <param name="age">How long ago it appeared.</param>
    /// <param name="share">The part of the spread at which it leaves.</param>
    private void Add(float age, Vector2 origin, float share)
    {
        if (Count == _particles.Length)
        {
            Array.Resize(ref _particles, Count * 2);
        }

        // Taken after the resize, which may replace the array. The slot can hold a dead particle,
        // so each field must be set. A share of 0.5 is the middle: direction 90 and spread 40 give
        // 70 to 110 degrees.
        ref Particle p = ref _particles[Count++];
        (float sin, float cos) = MathF.SinCos((emitter.Direction + ((share - 0.5f) * emitter.Spread)) * ToRadians);
        var direction = new Vector2(cos, sin);
        p.Velocity = direction * (emitter.Speed.Pick(random) * SpeedScale);
        p.Age = age;
        p.Life = MathF.Max(0.001f, emitter.Life.Pick(random));
        p.Angle = emitter.Angle.Pick(random) * ToRadians;
        p.Spin = emitter.Spin.Pick(random) * ToRadians;
        p.Flip = emitter.Flip.Pick(random) * MathF.Tau;
        p.Size = emitter.Size.Pick(random) * SizeScale;
        p.Color = emitter.Colors.Pick(random);

        // For a world emitter, a particle born half a tick ago starts halfway back to where the
        // object was, so a fast object leaves no gaps.
        Vector2 behind = emitter.World ? origin : Vector2.Zero;
        Vector2 place = emitter.Offset
            + (emitter.Area * new Vector2(random.Next(-0.5f, 0.5f), random.Next(-0.5f, 0.5f)))
            + (direction * (emitter.Radius.Pick(random) * SizeScale))
            + (behind * (age / Tick));
        p.Place = place + (p.Velocity * age);
        // The place at the last tick is seen from where the object was then, hence the step back
        // by its movement too.
        p.Before = p.Place - (p.Velocity * Tick) - behind;
    }
}
