/*
 * Gives each pair of font and glyph a lasting place on a page. Find looks the pair up and Add
 * reserves room on the newest page, then copies the prepared field or queues an order. Orders are
 * drawn by one run of workers at a time, and Deliver copies the results into the pages.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Engine.Drawing;
using Foundation;

namespace Engine.Fonts;

/// <summary>
/// The pages on which all labels find their letters. A letter gets its place when it is first shown. What
/// the build has drawn stands there at once; the rest is drawn beside the main thread and appears a tick
/// or two later.
/// </summary>
internal sealed class GlyphPages(PageTable pages, Workers workers)
{
    private readonly Dictionary<(FontFace Face, ushort Glyph), GlyphPlace> _places = [];
    private readonly ConcurrentQueue<Order> _orders = new();
    private readonly ConcurrentQueue<(Order Order, byte[] Field)> _drawn = new();
    private GlyphPage _page = new();
    private bool _drawing;

    public GlyphPlace Find(FontFace face, ushort glyph)
    {
        if (!_places.TryGetValue((face, glyph), out GlyphPlace? place))
        {
            place = Add(face, glyph);
            _places[(face, glyph)] = place;
        }

        return place;
    }

    private GlyphPlace Add(FontFace face, ushort glyph)
    {
        (Vector2 min, Vector2 max) = face.InkOf(glyph);
        if (min == max)
        {
            // Find remembers this as well, so a blank isn't measured again.
            return GlyphPlace.Blank;
        }

        var box = new FieldBox((min, max));
        if (!_page.TryReserve(box.Width, box.Height, out PageArea area))
        {
            // The full page lives on through the places and orders that refer to it. If even an
            // empty page has no room, the letter stays blank.
            _page = new GlyphPage();
            if (!_page.TryReserve(box.Width, box.Height, out area))
            {
                return GlyphPlace.Blank;
            }
        }

        ReadOnlySpan<byte> field = face.FindField(glyph, box.Width * box.Height);
        if (!field.IsEmpty)
        {
            _page.Write(area, field);
        }
        else
        {
            // The order keeps its own page, because _page may be another one by the time the field
            // is drawn.
            _orders.Enqueue(new Order(face, glyph, _page, area));
            Draw();
        }

        // The ink's left bottom corner, y down. For ink of half an em square in an area at 0, 0,
        // the box is 64 pixels wide and high, this is 16, 48, and the ink spans 16 to 48 both
        // ways.
        var left = new Vector2(area.X + GlyphField.Margin, area.Y + area.Height - GlyphField.Margin);
        Vector2 ink = (max - min) * GlyphField.PixelsPerEm;
        Vector2 uvMin = (left - new Vector2(0, ink.Y)) / GlyphPage.Size;
        Vector2 uvMax = (left + new Vector2(ink.X, 0)) / GlyphPage.Size;
        return new GlyphPlace(pages.Add(_page), min, max, uvMin, uvMax);
    }

    private void Draw()
    {
        if (!_drawing && !_orders.IsEmpty)
        {
            _drawing = true;
            workers.RunAsync(DrawOrders, Deliver);
        }
    }

    /// <summary>
    /// Leaves the pages alone and passes fields on through a queue; Deliver writes them.
    /// </summary>
    private void DrawOrders()
    {
        while (_orders.TryDequeue(out Order? order))
        {
            _drawn.Enqueue((order, order.Face.DrawField(order.Glyph)));
        }
    }

    private void Deliver()
    {
        while (_drawn.TryDequeue(out (Order Order, byte[] Field) drawn))
        {
            drawn.Order.Page.Write(drawn.Order.Area, drawn.Field);
        }

        // Orders that came after the queue ran dry, while this was still true, started no run, so
        // Draw looks again.
        _drawing = false;
        Draw();
    }

    private sealed record Order(FontFace Face, ushort Glyph, GlyphPage Page, PageArea Area);
}
