using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>A corner of a quad, laid out as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Vertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Rgba Color;
    public VertexKind Kind;
}
