using System.Runtime.InteropServices;
using Engine.Drawing;
using Raylib_cs;

namespace Engine.Device;

/// <summary>The pages that the graphics card holds. Each is loaded when it is first drawn.</summary>
internal sealed unsafe class Textures(PageTable pages) : IDisposable
{
    private readonly List<(IPage? Page, uint Id)> _loaded = [];

    /// <summary>The texture of a page, with everything that has been written into the page.</summary>
    public uint Find(int number)
    {
        while (_loaded.Count <= number)
        {
            _loaded.Add(default);
        }

        (IPage? known, uint id) = _loaded[number];
        IPage? page = pages[number];
        if (known != page)
        {
            Unload(id);
            id = page is null ? 0 : Load(page);
            _loaded[number] = (page, id);
        }
        else if (page?.TakeChange() is { IsEmpty: false } change)
        {
            Update(id, page, change);
        }

        return id;
    }

    public void Dispose()
    {
        foreach ((_, uint id) in _loaded)
        {
            Unload(id);
        }

        _loaded.Clear();
    }

    private static uint Load(IPage page)
    {
        page.TakeChange();
        var whole = new PageArea(0, 0, page.Width, page.Height);
        byte* pixels = Read(page, whole, out _);
        uint id = Rlgl.LoadTexture(pixels, page.Width, page.Height, FormatOf(page), 1);
        NativeMemory.Free(pixels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        if (page.BytesPerPixel == 4)
        {
            // Pictures are sharp at twice their size, so most are drawn smaller than they are.
            int levels;
            Rlgl.GenTextureMipmaps(id, page.Width, page.Height, FormatOf(page), &levels);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        }

        return id;
    }

    private static void Update(uint id, IPage page, PageArea change)
    {
        byte* pixels = Read(page, change, out _);
        Rlgl.UpdateTexture(id, change.X, change.Y, change.Width, change.Height, FormatOf(page), pixels);
        NativeMemory.Free(pixels);
    }

    private static byte* Read(IPage page, PageArea area, out int size)
    {
        size = area.Width * area.Height * page.BytesPerPixel;
        byte* pixels = (byte*)NativeMemory.Alloc((nuint)size);
        page.Read(area, new Span<byte>(pixels, size));
        return pixels;
    }

    private static PixelFormat FormatOf(IPage page) =>
        page.BytesPerPixel == 1 ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;

    private static void Unload(uint id)
    {
        if (id != 0)
        {
            Rlgl.UnloadTexture(id);
        }
    }
}
