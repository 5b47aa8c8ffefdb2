/*
 * Creates OpenGL textures for pages, either whole, as a small preview, or empty with room for rows
 * that come later. Each way ends in the private Create, which uploads the pixels and sets wrapping
 * and filters. Update then overwrites an area of an existing texture. No state is kept here: the
 * caller holds the returned id.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Raylib_cs;

namespace Engine.Device;

/// <summary>Makes the texture of one page, and keeps it up to date.</summary>
internal static unsafe class PageTexture
{
    /// <summary>The page in one go.</summary>
    public static uint Load(IPage page, int halvings)
    {
        // The result is dropped, since the whole page is read right below.
        page.TakeChange();
        var copy = PageCopy.Of(page.Width, page.Height, halvings);
        // Can be let go on return, because OpenGL has copied the pixels by then.
        using var pixels = new PagePixels(page, copy.Start);
        return Create(page, copy, pixels.Address);
    }

    /// <summary>0 for a page that has none.</summary>
    public static uint LoadPreview(IPage page)
    {
        if (page is not { File: { } file, HasSmallerCopies: true })
        {
            return 0;
        }

        var preview = PageCopy.PreviewOf(page.Width, page.Height);
        void* pixels = NativeMemory.Alloc((nuint)preview.ByteCount);
        // The buffer holds a single copy, so none may be announced behind it. A page of 2048 by
        // 1024 gives 256 by 128, or 131072 bytes.
        uint id = preview.TryReadPreview(file, new Span<byte>(pixels, preview.ByteCount)) ? Create((nint)pixels, preview.Width, preview.Height, FormatOf(page), copies: 0) : 0;
        NativeMemory.Free(pixels);
        return id;
    }

    /// <param name="largest">The largest copy of the page that it shall have.</param>
    /// <param name="pixels">Without them it only has room for the page.</param>
    public static uint Create(IPage page, PageCopy largest, nint pixels) =>
        Create(pixels, largest.Width, largest.Height, FormatOf(page), page.HasSmallerCopies ? BitOperations.Log2((uint)Math.Max(largest.Width, largest.Height)) : 0);

    /// <summary>
    /// The area counts in pixels of the whole page, so the texture must have been made without
    /// halvings.
    /// </summary>
    public static void Update(uint id, IPage page, PageArea change)
    {
        int size = change.Width * change.Height * page.BytesPerPixel;
        void* pixels = NativeMemory.Alloc((nuint)size);
        page.Read(change, new Span<byte>(pixels, size));
        Rlgl.UpdateTexture(id, change.X, change.Y, change.Width, change.Height, FormatOf(page), pixels);
        NativeMemory.Free(pixels);
    }

    private static uint Create(nint pixels, int width, int height, PixelFormat format, int copies)
    {
        // The count includes the largest copy: 2048 by 1024 has 11 smaller ones, thus 12 levels,
        // read one behind the other from the pixels.
        uint id = Rlgl.LoadTexture((void*)pixels, width, height, format, 1 + copies);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, copies > 0 ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
        return id;
    }

    private static PixelFormat FormatOf(IPage page) =>
        page.BytesPerPixel == 1 ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;
}
