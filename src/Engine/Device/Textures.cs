using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Foundation;
using Raylib_cs;

namespace Engine.Device;

/// <summary>The pages that the graphics card holds. Each is loaded when it is first drawn.</summary>
internal sealed unsafe class Textures(PageTable pages)
{
    private readonly Dictionary<int, uint> _loaded = [];
    private readonly Dictionary<PaintedPage, Canvas> _painted = [];

    /// <summary>The texture of a page, with everything that has been written into the page.</summary>
    public uint Find(int number)
    {
        IPage page = pages[number];
        if (page is PaintedPage painted)
        {
            return CanvasOf(painted).Texture;
        }

        if (!_loaded.TryGetValue(number, out uint id))
        {
            id = Load(page);
            _loaded[number] = id;
        }
        else if (page.TakeChange() is { IsEmpty: false } change)
        {
            Update(id, page, change);
        }

        return id;
    }

    public Canvas CanvasOf(PaintedPage page) =>
        _painted.TryGetValue(page, out Canvas? canvas) ? canvas : _painted[page] = new Canvas(page.Width, page.Height);

    /// <summary>Lets go of released pages, and of painted ones that have another size by now, or none.</summary>
    public void ReleaseUnused()
    {
        pages.ForgetFreed();
        foreach ((int number, uint id) in _loaded)
        {
            if (!pages.Held.Contains(number))
            {
                Rlgl.UnloadTexture(id);
                _loaded.Remove(number);
            }
        }

        foreach ((PaintedPage page, Canvas canvas) in _painted)
        {
            if (canvas.Width != page.Width || canvas.Height != page.Height)
            {
                canvas.Dispose();
                _painted.Remove(page);
            }
        }
    }

    private static uint Load(IPage page)
    {
        page.TakeChange();
        int copies = page.HasSmallerCopies ? BitOperations.Log2((uint)Math.Max(page.Width, page.Height)) : 0;
        uint id = LoadFile(page, 1 + copies);
        if (id == 0)
        {
            byte* pixels = Read(page, new PageArea(0, 0, page.Width, page.Height), page.ByteCount);
            id = Rlgl.LoadTexture(pixels, page.Width, page.Height, FormatOf(page), 1 + copies);
            NativeMemory.Free(pixels);
        }

        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, copies > 0 ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
        return id;
    }

    /// <summary>0 without a file, or with one that is damaged: then the page itself says so, and has something else to show.</summary>
    private static uint LoadFile(IPage page, int levels)
    {
        if (page.File is not { } path || !File.Exists(path))
        {
            return 0;
        }

        try
        {
            using var file = new MappedFile(path);
            return file.Bytes.Length == page.ByteCount ? Rlgl.LoadTexture((void*)file.Address, page.Width, page.Height, FormatOf(page), levels) : 0;
        }
        catch (IOException)
        {
            return 0;
        }
    }

    private static void Update(uint id, IPage page, PageArea change)
    {
        byte* pixels = Read(page, change, change.Width * change.Height * page.BytesPerPixel);
        Rlgl.UpdateTexture(id, change.X, change.Y, change.Width, change.Height, FormatOf(page), pixels);
        NativeMemory.Free(pixels);
    }

    private static byte* Read(IPage page, PageArea area, int size)
    {
        byte* pixels = (byte*)NativeMemory.Alloc((nuint)size);
        var into = new Span<byte>(pixels, size);
        if (!PackedPage.TryRead(page, into))
        {
            page.Read(area, into);
        }

        return pixels;
    }

    private static PixelFormat FormatOf(IPage page) =>
        page.BytesPerPixel == 1 ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;
}
