using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>What a <see cref="Light"/> is drawn with. Angles are radians, counter-clockwise.</summary>
public readonly struct Brush(QuadList quads, Scene scene)
{
    /// <summary>Round and soft.</summary>
    public const string Glow = "Glow";

    /// <summary>Round, with a clear edge.</summary>
    public const string Dot = "Dot";

    public static float AngleOf(Vector2 way) => MathF.Atan2(way.Y, way.X);

    public static Vector2 Toward(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));

    /// <summary>A picture that covers what lies behind.</summary>
    public void Stamp(string picture, Vector2 at, float size, float angle, Rgba color) =>
        Add(picture, at, new Vector2(size), angle, color, QuadLook.Picture);

    /// <summary>A picture that is added to what lies behind.</summary>
    public void Shine(string picture, Vector2 at, float size, float angle, Rgba color) => Shine(picture, at, new Vector2(size), angle, color);

    public void Shine(string picture, Vector2 at, Vector2 size, float angle, Rgba color) => Add(picture, at, size, angle, color, QuadLook.Additive);

    /// <summary>The middle of a round picture, drawn out along places that lie close together, from one width and colour to another.</summary>
    public void Ribbon(string picture, ReadOnlySpan<Vector2> places, float firstWidth, float lastWidth, Rgba first, Rgba last, QuadLook look)
    {
        Vector2 edge = EdgeAt(places, 0) * firstWidth;
        Rgba color = first;
        for (int i = 1; i < places.Length; i++)
        {
            float part = i / (places.Length - 1f);
            ref Quad piece = ref Add(picture, look, 0.5f, 0.5f);
            piece.Min = places[i - 1];
            piece.StartEdge = edge;
            piece.Top = color;
            edge = EdgeAt(places, i) * float.Lerp(firstWidth, lastWidth, part);
            color = Rgba.Lerp(first, last, part);
            piece.Max = places[i];
            piece.EndEdge = edge;
            piece.Bottom = color;
        }
    }

    /// <summary>A straight band with the halves of its picture as ends.</summary>
    public void Stroke(string picture, Vector2 from, Vector2 to, float width, Rgba color, QuadLook look)
    {
        Vector2 end = Toward(AngleOf(to - from)) * width / 2;
        ReadOnlySpan<Vector2> places = [from - end, from, to, to + end];
        ReadOnlySpan<float> heights = [0, 0.5f, 0.5f, 1];
        for (int i = 1; i < places.Length; i++)
        {
            ref Quad piece = ref Add(picture, look, heights[i - 1], heights[i]);
            piece.Min = places[i - 1];
            piece.Max = places[i];
            piece.StartEdge = piece.EndEdge = new Vector2(-end.Y, end.X);
            piece.Top = piece.Bottom = color;
        }
    }

    /// <summary>A square of one colour.</summary>
    public void Fill(Vector2 at, float size, Rgba color)
    {
        ref Quad quad = ref quads.Add();
        quad.Min = at - new Vector2(size / 2);
        quad.Max = at + new Vector2(size / 2);
        quad.Top = quad.Bottom = color;
        quad.Look = QuadLook.Plain;
    }

    /// <summary>Half the way across the line to its left, where it turns evenly between its neighbours.</summary>
    private static Vector2 EdgeAt(ReadOnlySpan<Vector2> places, int index)
    {
        Vector2 way = places[Math.Min(index + 1, places.Length - 1)] - places[Math.Max(index - 1, 0)];
        return way == default ? default : new Vector2(-way.Y, way.X) / (2 * way.Length());
    }

    private void Add(string picture, Vector2 at, Vector2 size, float angle, Rgba color, QuadLook look)
    {
        ref Quad quad = ref Add(picture, look, 0, 1);
        quad.Min = at - (size / 2);
        quad.Max = at + (size / 2);
        quad.Turn = angle;
        quad.Top = quad.Bottom = color;
    }

    /// <summary>A quad that shows a picture from one part of its height to another; nothing if there is no such picture.</summary>
    private ref Quad Add(string name, QuadLook look, float top, float bottom)
    {
        ref Quad quad = ref quads.Add();
        quad.Look = look;
        Picture picture = scene.Services.Pictures.Find(name);
        if (picture.Page is { } page)
        {
            PageArea area = picture.Area;
            var pageSize = new Vector2(page.Width, page.Height);
            quad.UvMin = new Vector2(area.X, area.Y + (area.Height * top)) / pageSize;
            quad.UvMax = new Vector2(area.X + area.Width, area.Y + (area.Height * bottom)) / pageSize;
            quad.Page = scene.Services.Pages.Add(page);
        }

        return ref quad;
    }
}
