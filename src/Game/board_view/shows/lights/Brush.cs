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

    /// <summary>The middle of a round picture, drawn out from one place to another.</summary>
    public void Band(string picture, Vector2 from, Vector2 to, float width, Rgba color, QuadLook look) =>
        Add(picture, (from + to) / 2, new Vector2(Vector2.Distance(from, to), width), AngleOf(to - from), color, look, 0.5f, 0.5f);

    /// <summary>A band with the halves of its picture as ends.</summary>
    public void Stroke(string picture, Vector2 from, Vector2 to, float width, Rgba color, QuadLook look)
    {
        float angle = AngleOf(to - from);
        Vector2 beyond = Toward(angle) * width / 4;
        var half = new Vector2(width / 2, width);
        Add(picture, from - beyond, half, angle, color, look, 0, 0.5f);
        Band(picture, from, to, width, color, look);
        Add(picture, to + beyond, half, angle, color, look, 0.5f, 1);
    }

    /// <summary>A square of one colour.</summary>
    public void Fill(Vector2 at, float size, Rgba color)
    {
        ref Quad quad = ref quads.Add();
        (quad.Min, quad.Max) = (at - new Vector2(size / 2), at + new Vector2(size / 2));
        quad.Top = quad.Bottom = color;
        quad.Look = QuadLook.Plain;
    }

    private void Add(string name, Vector2 at, Vector2 size, float angle, Rgba color, QuadLook look, float left = 0, float right = 1)
    {
        Picture picture = scene.Services.Pictures.Find(name);
        if (picture.Page is null || color.A == 0)
        {
            return;
        }

        PageArea area = picture.Area;
        var pageSize = new Vector2(picture.Page.Width, picture.Page.Height);
        ref Quad quad = ref quads.Add();
        (quad.Min, quad.Max) = (at - (size / 2), at + (size / 2));
        quad.UvMin = new Vector2(area.X + (area.Width * left), area.Y) / pageSize;
        quad.UvMax = new Vector2(area.X + (area.Width * right), area.Y + area.Height) / pageSize;
        quad.Top = quad.Bottom = color;
        quad.Page = scene.Services.Pages.Add(picture.Page);
        quad.Look = look;
        quad.Turn = angle;
    }
}
