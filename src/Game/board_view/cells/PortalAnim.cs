/*
 * Each tick computes one phase between 0 and 2 from the time since the start, and places four
 * rings at offsets of a quarter period. At an entry the phase rises, so rings grow from 0.1 to
 * full size; at an exit it falls, so the same path runs backwards on the other side of the cell.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.BoardView;

/// <summary>The swirl of a portal: four rings, one after another, that grow away from the cell's edge, or shrink back to it.</summary>
public sealed class PortalAnim : Component
{
    private const double Period = 2;
    private const float Smallest = 0.1f;
    private const float Near = -35;
    private const float Far = -60;

    private double _startTime;

    public Sprite? Portal1 { get; set; }

    public Sprite? Portal2 { get; set; }

    public Sprite? Portal3 { get; set; }

    public Sprite? Portal4 { get; set; }

    /// <summary>Pieces go in here; otherwise they come out.</summary>
    public bool IsStartPortal { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart() => _startTime = Scene.Clock.TickTime;

    protected override void OnTick()
    {
        double time = (Scene.Clock.TickTime - _startTime) % Period;
        double phase = IsStartPortal ? time : Period - time;
        Place(Portal1, phase);
        Place(Portal2, phase + 0.5);
        Place(Portal3, phase + 1);
        Place(Portal4, phase + 1.5);
    }

    private void Place(Sprite? ring, double phase)
    {
        if (ring is null)
        {
            return;
        }

        // One subtraction is enough, as the largest phase is 2 + 1.5 = 3.5.
        float s = (float)(phase > Period ? phase - Period : phase);
        float way = s / (float)Period;
        float height = float.Lerp(Near, Far, way);
        float scale = float.Lerp(Smallest, 1, way);
        ring.Node.Position = new Vector3(0, IsStartPortal ? height : -height, 0);
        ring.Node.Scale = new Vector3(scale, scale, 1);
        // A ring fades in over the first 0.5 and out over the last 0.5, which hides its leap
        // between the ends: s = 0.25 gives alpha 0.5.
        ring.Alpha = Math.Clamp(2 * MathF.Min(s, (float)Period - s), 0, 1);
    }
}
