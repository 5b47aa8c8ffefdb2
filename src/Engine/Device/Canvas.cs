using Raylib_cs;

namespace Engine.Device;

/// <summary>Something to draw into: the window, or a texture.</summary>
internal sealed unsafe class Canvas : IDisposable
{
    private readonly uint _frame;

    public Canvas(int width, int height)
        : this(width, height, Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1), Rlgl.LoadFramebuffer())
    {
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);

        // Where a shaken picture ends, its edge goes on: a mirror image would show a second board.
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }

    private Canvas(int width, int height, uint texture, uint frame)
    {
        Width = width;
        Height = height;
        Texture = texture;
        _frame = frame;
    }

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    public static Canvas OfWindow(int width, int height) => new(width, height, 0, 0);

    /// <summary>What is drawn from now on comes here.</summary>
    public void Use()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public void Clear(byte alpha)
    {
        Rlgl.ClearColor(0, 0, 0, alpha);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>What it shows now. It has to be in use.</summary>
    public Snapshot Read()
    {
        byte* pixels = Rlgl.ReadScreenPixels(Width, Height);
        var picture = new Snapshot(Width, Height, new ReadOnlySpan<byte>(pixels, Width * Height * 4).ToArray());
        Raylib.MemFree(pixels);
        return picture;
    }

    public void Dispose()
    {
        if (_frame != 0)
        {
            Rlgl.UnloadFramebuffer(_frame);
            Rlgl.UnloadTexture(Texture);
        }
    }
}
