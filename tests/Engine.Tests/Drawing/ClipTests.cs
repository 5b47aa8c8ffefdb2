using System.Numerics;
using Engine.Drawing;
using Engine.Ui;

namespace Engine.Tests.Drawing;

public class ClipTests
{
    [Fact]
    public void OnlyWhatLiesInsideOfAllPanelsIsLeft()
    {
        var canvas = new Canvas();
        Panel outer = canvas.Panel("Outer");
        outer.Clip = true;
        outer.ClipSize = new Vector2(100, 40);
        Panel inner = canvas.Panel("Inner", outer.Node);
        inner.Clip = true;
        inner.ClipSize = new Vector2(20, 100);
        inner.ClipCenter = new Vector2(45, 0);
        canvas.Box("box", inner.Node);

        // 35 to 50 by the two panels, -20 to 20 by the outer one.
        Assert.Equal(15 * 40, Area(canvas.Corners()), 0.1);
        Assert.All(canvas.Corners(), corner => Assert.InRange(corner.Position.X, 34.99f, 50.01f));

        inner.Node.Position = new Vector3(1000, 0, 0);
        canvas.Tick();
        Assert.Empty(canvas.Corners());
    }

    [Fact]
    public void ATurnedAndScaledPanelCutsAlongItsOwnEdges()
    {
        var canvas = new Canvas();
        Panel panel = canvas.Panel("Panel");
        panel.Clip = true;
        panel.ClipSize = new Vector2(50, 50);
        ColorBox box = canvas.Box("box", panel.Node);
        panel.Node.Angle = 45;
        panel.Node.Scale = new Vector3(2, 2, 1);
        box.Node.Angle = -45;
        box.Width = box.Height = 50;
        canvas.Tick();

        // A square of 100 and one of 100, turned by an eighth against each other, share an octagon.
        Assert.Equal(8 * (MathF.Sqrt(2) - 1) * 50 * 50, Area(canvas.Corners()), 1);
    }

    [Fact]
    public void ACutPictureIsNotSqueezed()
    {
        Vertex[] corners =
        [
            new() { Position = new(0, 10, 0), Uv = new(0, 0) },
            new() { Position = new(10, 10, 0), Uv = new(1, 0) },
            new() { Position = new(10, 0, 0), Uv = new(1, 1) },
            new() { Position = new(0, 0, 0), Uv = new(0, 1) },
        ];
        Plane[] edges = [new(-2, 1, 0, 5)];
        Span<Vertex> left = stackalloc Vertex[5];
        left = left[..PolygonCutter.Cut(corners, edges, left)];
        Assert.Equal(4, left.Length);
        Assert.Equal(7.5f, left[1].Position.X);
        foreach (Vertex corner in left)
        {
            Assert.Equal(corner.Position.X / 10, corner.Uv.X, 1e-5);
            Assert.Equal(1 - (corner.Position.Y / 10), corner.Uv.Y, 1e-5);
        }
    }

    private static float Area(Vertex[] corners)
    {
        float area = 0;
        for (int i = 0; i < corners.Length; i += 4)
        {
            for (int j = 0; j < 4; j++)
            {
                Vector3 from = corners[i + j].Position;
                Vector3 to = corners[i + ((j + 1) % 4)].Position;
                area += ((to.X * from.Y) - (from.X * to.Y)) / 2;
            }
        }

        return area;
    }
}
