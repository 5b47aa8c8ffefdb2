using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Raylib_cs;

namespace Engine.Device;

/// <summary>The graphics card's copy of up to <see cref="QuadMesh.QuadsPerBlock"/> quads.</summary>
internal sealed unsafe class QuadBuffer
{
    private readonly uint _array;
    private readonly uint _vertices;

    /// <param name="corners">Made by <see cref="LoadCorners"/>, for all buffers together.</param>
    public QuadBuffer(uint corners)
    {
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, QuadMesh.QuadsPerBlock * 4 * sizeof(Vertex), true);
        SetAttribute(0, 3, Rlgl.FLOAT, false, nameof(Vertex.Position));
        SetAttribute(1, 2, Rlgl.FLOAT, false, nameof(Vertex.Uv));
        SetAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, nameof(Vertex.Color));
        SetAttribute(3, 4, Rlgl.UNSIGNED_BYTE, false, nameof(Vertex.Kind));
        Rlgl.EnableVertexBufferElement(corners);
        Rlgl.DisableVertexArray();
    }

    /// <summary>The order in which two triangles take the four corners of a quad, for each quad.</summary>
    public static uint LoadCorners()
    {
        ushort[] corners = new ushort[QuadMesh.QuadsPerBlock * 6];
        for (int i = 0; i < QuadMesh.QuadsPerBlock; i++)
        {
            int first = i * 4;
            ReadOnlySpan<ushort> quad = [(ushort)first, (ushort)(first + 1), (ushort)(first + 2), (ushort)first, (ushort)(first + 2), (ushort)(first + 3)];
            quad.CopyTo(corners.AsSpan(i * 6));
        }

        fixed (ushort* data = corners)
        {
            return Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
        }
    }

    public void Write(ReadOnlySpan<Vertex> vertices)
    {
        fixed (Vertex* data = vertices)
        {
            Rlgl.UpdateVertexBuffer(_vertices, data, vertices.Length * sizeof(Vertex), 0);
        }
    }

    public void Draw(int firstQuad, int count)
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(firstQuad * 6, count * 6, null);
    }

    private static void SetAttribute(uint index, int count, int type, bool toOne, string field)
    {
        int offset = (int)Marshal.OffsetOf<Vertex>(field);
        Rlgl.SetVertexAttribute(index, count, type, toOne, Unsafe.SizeOf<Vertex>(), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
