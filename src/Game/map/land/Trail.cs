using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Game.Map;

/// <summary>
/// Stamps a picture along a course, its top ahead. Close round stamps make a road, a brook or a bank;
/// stamps far apart make stones, planks or ripples.
/// </summary>
public sealed class Trail : Stamps
{
    /// <summary>The road comes from below the screen's lower edge.</summary>
    private static readonly Vector3 Approach = new(0, -900, 0);

    /// <summary>And it leads on over the horizon, also while a closed gate hides the portal.</summary>
    private static readonly Vector3 Onward = new(0, 1000, 0);

    /// <summary>Without one it follows the area's road.</summary>
    public Course? Through { get; set; }

    /// <summary>From stamp to stamp; by default so little that round stamps make a smooth band.</summary>
    public float Step { get; set; }

    /// <summary>To the right of the course.</summary>
    public float Aside { get; set; }

    /// <summary>How much its width swells and shrinks, as a part of it, so that it doesn't look ruled.</summary>
    public float Wobble { get; set; }

    protected override Vector2 Fit(float? width, float? height) =>
        new(width ?? Shown.Width, height ?? (Shown.Height * (width ?? Shown.Width) / Math.Max(Shown.Width, 1)));

    protected override void Build(QuadList quads)
    {
        float step = Math.Max(Step > 0 ? Step : Width / 7, 1);
        float way = 0;
        foreach ((Vector3 place, float heading) in (Through ?? Road()).Every(step))
        {
            way += step;
            float swell = 1 + (Wobble * (MathF.Sin(way / 53) + MathF.Sin(way / 131)) / 2);
            Vector2 half = new Vector2(Width, Height) * place.Z * swell / 2;
            Vector2 middle = new Vector2(place.X, place.Y) + (Aside * new Vector2(MathF.Sin(heading), -MathF.Cos(heading)));
            Stamp(quads, middle - half, middle + half, heading - (MathF.PI / 2));
        }
    }

    /// <summary>From portal to portal, through all points and the gate.</summary>
    private Course Road()
    {
        Node? area = Node.GetAbove<MapArea>()?.Node;
        Node?[] stops = [area?.Find("PortalToLastArea"), .. area?.Find("StageButtons")?.Children ?? [], area?.Find("Blocker1"), area?.Find("PortalToNextArea")];
        List<Vector3> places = [.. stops.OfType<Node>().Select(stop => stop.Position with { Z = 1 })];
        if (stops[0] is null && places.Count > 0)
        {
            places.Insert(0, places[0] + Approach);
        }

        if (stops[^1] is not null)
        {
            places.Add(places[^1] + Onward);
        }

        return new Course(places);
    }
}
