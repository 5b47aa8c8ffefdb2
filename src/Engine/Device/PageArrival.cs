using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Raylib_cs;

namespace Engine.Device;

/// <summary>
/// A page on its way to the graphics card. Reading or unpacking it takes as long as many pictures, so a worker does
/// that; then it is handed over a few rows at a time.
/// </summary>
internal sealed unsafe class PageArrival(IPage page, int halvings)
{
    private const int Bytes = 4;
    private const int BytesAtOnce = 1 << 19;
    private const uint Texture2D = 0x0DE1, Rgba = 0x1908, UnsignedByte = 0x1401;

    /// <summary>The library can only write into the largest copy of a texture, so this goes to OpenGL itself.</summary>
    private static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, nint, void> WriteRows =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, nint, void>)FindInOpenGl("glTexSubImage2D");

    /// <summary>One page after the other: each already keeps all spare cores busy.</summary>
    private static readonly TaskFactory Reader = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    private readonly PageCopy _largest = PageCopy.Of(page.Width, page.Height, halvings);
    private readonly Task<PagePixels> _pixels = Reader.StartNew(() => new PagePixels(page, PageCopy.Of(page.Width, page.Height, halvings).Start));
    private int _level;
    private int _row;
    private int _bytesDone;

    /// <summary>Where it isn't, pages are loaded in one go.</summary>
    public static bool IsPossible => WriteRows is not null;

    /// <summary>How many of the page's largest copies stay away.</summary>
    public int Halvings => halvings;

    /// <summary>0 until there is room for the page.</summary>
    public uint Texture { get; private set; }

    /// <summary>Its rows can be handed over without waiting.</summary>
    public bool IsReady => Texture != 0 && _pixels.IsCompleted;

    public void MakeRoom() => Texture = Texture != 0 ? Texture : PageTexture.Create(page, _largest, pixels: 0);

    /// <summary>True when the texture is whole.</summary>
    /// <param name="until">A timestamp.</param>
    public bool HandOver(long until)
    {
        MakeRoom();
        nint pixels = _pixels.Result.Address;
        int bytes = page.ByteCount - _largest.Start;
        Rlgl.EnableTexture(Texture);
        while (_bytesDone < bytes && Stopwatch.GetTimestamp() < until)
        {
            int width = Math.Max(1, _largest.Width >> _level);
            int height = Math.Max(1, _largest.Height >> _level);
            int rows = Math.Min(height - _row, Math.Max(1, BytesAtOnce / (width * Bytes)));
            WriteRows(Texture2D, _level, 0, _row, width, rows, Rgba, UnsignedByte, pixels + _bytesDone);
            _bytesDone += width * rows * Bytes;
            (_level, _row) = _row + rows < height ? (_level, _row + rows) : (_level + 1, 0);
        }

        return _bytesDone == bytes;
    }

    /// <summary>Lets go of the pixels, whether they have arrived or not. Even that takes too long for the main thread.</summary>
    public void End() => _pixels.ContinueWith(read => read.Result.Dispose(), TaskScheduler.Default);

    private static nint FindInOpenGl(string function)
    {
        string library = OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";
        return NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, function, out nint found) ? found : 0;
    }
}
