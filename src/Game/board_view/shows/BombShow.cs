/*
 * Shows each blast as a wave of light, a burst with its sound, flashing cells and pushed pieces.
 * BombExploded adds the wave at once with its delay, and does the rest when that delay is over. By
 * then the waves that start at about the same time can be counted in the shared list of lights,
 * and the count decides how strong this blast looks and whether it moves the camera.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>A bomb goes off, or two as one.</summary>
internal sealed class BombShow(GameBlockArea view) : BoardShow(view)
{
    private const int PlainRange = 2;
    private const string BigEffect = "BigBombEffect";
    private const string Sound = "BlockBomb";
    private const string BigSound = "BigBomb";

    /// <summary>So many waves may be seen at their full strength.</summary>
    private const float Room = 2;

    public override void NameContent(ContentNames names)
    {
        names.Pictures.Add(BlastLight.Wave);
        names.Effects.AddRange([CapsConfig.BombEffect, BigEffect]);
        names.Sounds.AddRange([Sound, BigSound]);
    }

    public override void BombExploded(Position cell, int eatRange, int impactRange, int delay)
    {
        Rgba color = View.Get<BlastColors>().At(cell);
        BlastLight wave = View.Effects.AddLight(new BlastLight(PlaceOf(cell).AsVector2(), eatRange, color), delay);
        After(delay, () =>
        {
            // Ten bombs at once would leave nothing but white.
            BlastLight[] together = [.. View.Effects.Lights.OfType<BlastLight>().Where(other => Math.Abs(other.Start - wave.Start) < wave.Duration / 2)];
            // The count includes this wave. Up to two keep full strength; eight get sqrt(2/8) =
            // 0.5 each, and their bursts an alpha of 0.25.
            wave.Strength = Math.Min(1, MathF.Sqrt(Room / together.Length));

            bool big = eatRange > PlainRange;
            View.Effects.AddGridParticleEffect(big ? BigEffect : CapsConfig.BombEffect, big ? BigSound : Sound, cell, color: color.WithAlpha(wave.Strength * wave.Strength));
            View.Effects.BombExplodeEffect(cell, eatRange, impactRange, needFlash: true);
            // Only the first two waves in list order bend the picture.
            if (!big && Array.IndexOf(together, wave) < Room)
            {
                View.Effects.Camera?.AddShockWavesEffect(View.Effects.PointOf(cell));
            }

            // A combination has a shake of its own.
            if (!big && together.Length <= Room)
            {
                View.Effects.Camera?.AddShakeCameraEffect(0.06f, 0.06f, 15, 0.4f);
            }
        });
    }
}
