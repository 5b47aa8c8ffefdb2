using System.Diagnostics;
using Engine.Drawing;
using Raylib_cs;

namespace Engine.Device;

/// <summary>
/// The pages that the graphics card holds. Each sets out when it is first drawn, and is shown by its
/// preview for the moment until it has arrived, so that no tick waits for a file.
/// </summary>
internal sealed class Textures(PageTable pages)
{
    /// <summary>What each picture spends on arriving pages: 3 ms.</summary>
    private static readonly long ArrivalTime = Stopwatch.Frequency * 3 / 1000;

    /// <summary>Or an eighth of the time since the last, if that is more: where pictures are slow, previews would stay for many seconds.</summary>
    private const int PartOfSlowPicture = 8;

    private readonly Dictionary<int, Loaded> _loaded = [];
    private readonly Dictionary<int, PageArrival> _arriving = [];
    private readonly Dictionary<PaintedPage, Canvas> _painted = [];
    private long _lastPicture = Stopwatch.GetTimestamp();

    /// <summary>No preview stands in for a page.</summary>
    public bool AreSharp => _arriving.Count == 0;

    /// <summary>The texture of a page that has been prepared.</summary>
    public uint this[int number] => pages[number] is PaintedPage painted ? CanvasOf(painted).Texture : _loaded[number].Texture;

    /// <summary>Gives each page of a picture its texture, with everything that has been written into the page.</summary>
    /// <param name="sharp">Waits for the pages themselves, however long that takes.</param>
    public void Prepare(QuadMesh mesh, bool sharp)
    {
        long now = Stopwatch.GetTimestamp();
        long until = sharp ? long.MaxValue : now + Math.Max(ArrivalTime, (now - _lastPicture) / PartOfSlowPicture);
        _lastPicture = now;
        ReleaseUnused();
        foreach (int number in pages.Called)
        {
            Prepare(number, sharp);
        }

        pages.ForgetCalled();
        foreach (ref readonly Batch batch in mesh.Batches)
        {
            for (int slot = 0; slot < batch.PageCount; slot++)
            {
                Prepare(batch.Pages[slot], sharp);
            }
        }

        foreach ((int number, PageArrival arrival) in _arriving)
        {
            if ((sharp || arrival.IsReady) && arrival.HandOver(until))
            {
                Replace(number, arrival.Texture, arrival.Halvings);
                _arriving.Remove(number);
                arrival.End();
            }
        }
    }

    /// <summary>Asks the driver for the room of one arriving page. A driver that draws by software clears it first, which takes long.</summary>
    public void MakeRoom()
    {
        if (!AreSharp)
        {
            _arriving.Values.FirstOrDefault(arrival => arrival.Texture == 0)?.MakeRoom();
        }
    }

    public Canvas CanvasOf(PaintedPage page) =>
        _painted.TryGetValue(page, out Canvas? canvas) ? canvas : _painted[page] = new Canvas(page.Width, page.Height);

    private void Prepare(int number, bool sharp)
    {
        IPage page = pages[number];
        if (page is PaintedPage)
        {
            return;
        }

        int halvings = pages.HalvingsOf(page);
        if (!_loaded.TryGetValue(number, out Loaded loaded))
        {
            uint preview = !sharp && PageArrival.IsPossible ? PageTexture.LoadPreview(page) : 0;
            _loaded[number] = loaded = preview > 0 ? new Loaded(preview, PageCopy.PreviewHalvings) : new Loaded(PageTexture.Load(page, halvings), halvings);
        }
        else if (page.TakeChange() is { IsEmpty: false } change)
        {
            PageTexture.Update(loaded.Texture, page, change);
        }

        // What there is stands in for what is needed: a preview at first, and half a page in a window that has grown.
        if (loaded.Halvings == halvings)
        {
            GiveUp(number);
        }
        else if (!PageArrival.IsPossible)
        {
            Replace(number, PageTexture.Load(page, halvings), halvings);
        }
        else if (!_arriving.TryGetValue(number, out PageArrival? arrival) || arrival.Halvings != halvings)
        {
            GiveUp(number);
            _arriving[number] = new PageArrival(page, halvings);
        }
    }

    private void Replace(int number, uint texture, int halvings)
    {
        Rlgl.UnloadTexture(_loaded[number].Texture);
        _loaded[number] = new Loaded(texture, halvings);
    }

    private void GiveUp(int number)
    {
        if (_arriving.Remove(number, out PageArrival? arrival))
        {
            Rlgl.UnloadTexture(arrival.Texture);
            arrival.End();
        }
    }

    /// <summary>Lets go of released pages, and of painted ones that have another size by now, or none.</summary>
    private void ReleaseUnused()
    {
        pages.ForgetFreed();
        foreach ((int number, Loaded loaded) in _loaded)
        {
            if (pages.Held.Contains(number))
            {
                continue;
            }

            Rlgl.UnloadTexture(loaded.Texture);
            _loaded.Remove(number);
            GiveUp(number);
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

    /// <param name="Halvings">How many of the page's largest copies it leaves out.</param>
    private readonly record struct Loaded(uint Texture, int Halvings);
}
