using System.Numerics;
using SkiaSharp;

namespace Engine.Fonts;

/// <summary>An outline as short straight edges.</summary>
internal static class OutlineEdges
{
    private const int EdgesPerCurve = 8;

    public static List<(Vector2 From, Vector2 To)> Of(SKPath outline)
    {
        var edges = new List<(Vector2, Vector2)>();
        using SKPath.RawIterator verbs = outline.CreateRawIterator();
        Span<SKPoint> points = stackalloc SKPoint[4];
        Vector2 start = default;
        Vector2 last = default;
        for (SKPathVerb verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    Add(start);
                    start = last = points[0];
                    break;
                case SKPathVerb.Line:
                    Add(points[1]);
                    break;
                case SKPathVerb.Quad or SKPathVerb.Conic:
                    AddCurve(points[0], points[1], points[1], points[2], 2f / 3f);
                    break;
                case SKPathVerb.Cubic:
                    AddCurve(points[0], points[1], points[2], points[3], 1);
                    break;
            }
        }

        Add(start);
        return edges;

        void Add(Vector2 to)
        {
            if (to != last)
            {
                edges.Add((last, to));
                last = to;
            }
        }

        // A curve with one handle is one with two, each drawn two thirds of the way to it.
        void AddCurve(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float reach)
        {
            b = Vector2.Lerp(a, b, reach);
            c = Vector2.Lerp(d, c, reach);
            for (int i = 1; i < EdgesPerCurve; i++)
            {
                float t = i / (float)EdgesPerCurve;
                float s = 1 - t;
                Add((s * s * s * a) + (3 * s * s * t * b) + (3 * s * t * t * c) + (t * t * t * d));
            }

            Add(d);
        }
    }
}
