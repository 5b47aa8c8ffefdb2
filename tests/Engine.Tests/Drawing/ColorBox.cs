using Engine.Drawing;
using Engine.Ui;

namespace Engine.Tests.Drawing;

/// <summary>A plain rectangle, which can be told from others by its colour.</summary>
internal sealed class ColorBox : Widget
{
    protected override void Build(QuadList quads)
    {
        ref Quad quad = ref quads.Add();
        quad.Min = Min;
        quad.Max = Max;
        quad.Top = quad.Bottom = Color with { A = 255 };
        quad.Look = QuadLook.Plain;
    }
}
