using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine.Device;

/// <summary>A program on the graphics card, with its inputs by name.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly uint _id;
    private readonly Dictionary<string, int> _places = [];

    public ShaderProgram(string vertexFile, string fragmentFile)
    {
        fixed (byte* vertex = Source(vertexFile), fragment = Source(fragmentFile))
        {
            _id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        }
    }

    public void Use() => Rlgl.EnableShader(_id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float, 1);

    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int, 1);

    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3, 1);

    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
        {
            Set(name, first, ShaderUniformDataType.Vec4, values.Length);
        }
    }

    public void Set(string name, ReadOnlySpan<int> values)
    {
        fixed (int* first = values)
        {
            Set(name, first, ShaderUniformDataType.Int, values.Length);
        }
    }

    /// <summary>The library keeps matrices the other way round.</summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    private static byte[] Source(string file)
    {
        using Stream stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)!;
        byte[] source = new byte[stream.Length + 1];
        stream.ReadExactly(source, 0, source.Length - 1);
        return source;
    }

    private void Set(string name, void* values, ShaderUniformDataType type, int count)
    {
        if (count > 0)
        {
            Rlgl.SetUniform(Place(name), values, (int)type, count);
        }
    }

    private int Place(string name)
    {
        if (!_places.TryGetValue(name, out int place))
        {
            fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            {
                place = Rlgl.GetLocationUniform(_id, (sbyte*)text);
            }

            _places[name] = place;
        }

        return place;
    }
}
