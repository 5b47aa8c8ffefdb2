/*
 * Turns quads into corners in the world and sorts them into batches as they arrive. After Clear,
 * StartBatch has to come before the first Add, because Next and SlotOf look at the latest batch.
 * Add writes each quad into the free corners behind the last counted one, and then counts it as it
 * is, cuts it at the edges or bends it over the ground. Until QuadCount rises those corners are
 * only scratch, so a quad can still be dropped, replaced by pieces or moved into a new batch.
 */
using System.Numerics;
using Engine.Cameras;

namespace Engine.Drawing;

/// <summary>
/// All quads of one picture with their places in the world, in the order of drawing, cut off at the edges
/// of their panels and grouped into few batches.
/// </summary>
internal sealed class QuadMesh
{
    /// <summary>Corners are numbered in 16 bits, so the graphics card takes this many quads at once.</summary>
    public const int QuadsPerBlock = 16384;

    private Vertex[] _vertices = new Vertex[4 * 1024];
    private Batch[] _batches = new Batch[16];
    /// <summary>
    /// The latest page and its slot, which spare the search while neighbouring quads share a page.
    /// They hold for the current batch only.
    /// </summary>
    private ushort _lastPage;
    private byte _lastSlot;

    public int QuadCount { get; private set; }

    public int BatchCount { get; private set; }

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, QuadCount * 4);

    public ReadOnlySpan<Batch> Batches => _batches.AsSpan(0, BatchCount);

    public void Clear()
    {
        // The arrays stay, so a later picture reuses their room.
        QuadCount = 0;
        BatchCount = 0;
    }

    /// <summary>What follows can't be drawn together with what came before.</summary>
    public void StartBatch()
    {
        if (BatchCount == _batches.Length)
        {
            Array.Resize(ref _batches, BatchCount * 2);
        }

        _batches[BatchCount++] = new Batch { FirstQuad = QuadCount };
        // Slots are numbered per batch, so the remembered one must not outlive it.
        _lastPage = 0;
        _lastSlot = 0;
    }

    /// <summary>Adds the quads of an object. Only what lies on the inner side of all <paramref name="edges"/> is drawn.</summary>
    /// <param name="ground">They lie on this ground, and bend with it.</param>
    public void Add(ReadOnlySpan<Quad> quads, in Matrix4x4 world, float alpha, ReadOnlySpan<Plane> edges, in Horizon? ground = null)
    {
        Vector3 origin = world.Translation;
        Vector3 across = new(world.M11, world.M12, world.M13);
        Vector3 up = new(world.M21, world.M22, world.M23);
        // Alpha in 256ths, so that 1 leaves colours exact: 255 * 256 >> 8 is 255. An alpha of 0.5
        // gives 128, and turns 255 into 127.
        int faded = (int)((alpha * 256) + 0.5f);
        foreach (ref readonly Quad quad in quads)
        {
            if (quad.Page == 0 && (quad.Look & QuadLook.Plain) == 0)
            {
                continue;
            }

            // Must come before SlotOf: Next may start a batch, in which the page can have another
            // slot.
            Span<Vertex> corners = Next();
            Place(quad, corners, origin, across, up);
            var kind = new VertexKind(SlotOf(quad.Page), quad.Look, (byte)(quad.Edge * 255), (byte)(quad.Softness * 255));
            Rgba top = quad.Top with { A = (byte)((quad.Top.A * faded) >> 8) };
            Rgba bottom = quad.Bottom with { A = (byte)((quad.Bottom.A * faded) >> 8) };
            Fill(ref corners[0], quad.UvMin, top, kind);
            Fill(ref corners[1], new Vector2(quad.UvMax.X, quad.UvMin.Y), top, kind);
            Fill(ref corners[2], quad.UvMax, bottom, kind);
            Fill(ref corners[3], new Vector2(quad.UvMin.X, quad.UvMax.Y), bottom, kind);
            if (ground is { } horizon)
            {
                AddBent(corners, edges, quad.Page, horizon);
            }
            else if (edges.IsEmpty || PolygonCutter.IsInside(corners, edges))
            {
                // The corners are already in place; counting them is all that is left.
                QuadCount++;
            }
            else
            {
                AddCut(corners, edges, quad.Page);
            }
        }
    }

    private static void Fill(ref Vertex corner, Vector2 uv, Rgba color, VertexKind kind)
    {
        corner.Uv = uv;
        corner.Color = color;
        corner.Kind = kind;
    }

    /// <summary>Corners go round from the left top one.</summary>
    private static void Place(in Quad quad, Span<Vertex> corners, Vector3 origin, Vector3 across, Vector3 up)
    {
        // A ribbon's piece. If the next piece has this one's Max as its Min and this EndEdge as
        // its StartEdge, its corners 0 and 1 fall on corners 3 and 2 here.
        if (quad.StartEdge != default || quad.EndEdge != default)
        {
            Vector3 start = origin + (across * quad.Min.X) + (up * quad.Min.Y);
            Vector3 end = origin + (across * quad.Max.X) + (up * quad.Max.Y);
            Vector3 startEdge = (across * quad.StartEdge.X) + (up * quad.StartEdge.Y);
            Vector3 endEdge = (across * quad.EndEdge.X) + (up * quad.EndEdge.Y);
            corners[0].Position = start - startEdge;
            corners[1].Position = start + startEdge;
            corners[2].Position = end + endEdge;
            corners[3].Position = end - endEdge;
            return;
        }

        // The usual upright quad, spared the sine and cosine.
        if (quad.Slant == 0 && quad.Turn == 0)
        {
            Vector3 left = origin + (across * quad.Min.X);
            Vector3 right = origin + (across * quad.Max.X);
            Vector3 top = up * quad.Max.Y;
            Vector3 bottom = up * quad.Min.Y;
            corners[0].Position = left + top;
            corners[1].Position = right + top;
            corners[2].Position = right + bottom;
            corners[3].Position = left + bottom;
            return;
        }

        Vector2 half = (quad.Max - quad.Min) / 2;
        Vector2 middle = quad.Min + half;
        (float sine, float cosine) = MathF.SinCos(quad.Turn);
        // The origin moves to the quad's middle before the axes are turned, so the quad turns
        // about itself and not about its object.
        origin += (across * middle.X) + (up * middle.Y);
        (across, up) = ((across * cosine) + (up * sine), (up * cosine) - (across * sine));
        // Only the top is shifted: with a width of 10 and a slant of 2 it runs from -3 to 7, the
        // bottom from -5 to 5.
        corners[0].Position = origin + (across * (quad.Slant - half.X)) + (up * half.Y);
        corners[1].Position = origin + (across * (quad.Slant + half.X)) + (up * half.Y);
        corners[2].Position = origin + (across * half.X) - (up * half.Y);
        corners[3].Position = origin - (across * half.X) - (up * half.Y);
    }

    /// <summary>Adds what is left of the quad inside the edges: a polygon, in pieces of four corners.</summary>
    private void AddCut(ReadOnlySpan<Vertex> corners, ReadOnlySpan<Plane> edges, ushort page)
    {
        // Each edge can add one corner at most to a convex shape, so a quad with 8 edges needs
        // room for 12. The polygon is a copy, because AddPolygon writes over the corners it came
        // from.
        Span<Vertex> polygon = stackalloc Vertex[corners.Length + edges.Length];
        AddPolygon(polygon[..PolygonCutter.Cut(corners, edges, polygon)], page);
    }

    /// <summary>Adds a lying quad up to the horizon, cut into the strips of the ground so that all that lies there bends alike.</summary>
    private void AddBent(ReadOnlySpan<Vertex> placed, ReadOnlySpan<Plane> edges, ushort page, in Horizon horizon)
    {
        // Copied, because the first strip's pieces are written over the placed corners, and later
        // strips still need them.
        Span<Vertex> corners = [placed[0], placed[1], placed[2], placed[3]];
        float near = float.MaxValue;
        float far = float.MinValue;
        foreach (ref Vertex corner in corners)
        {
            near = MathF.Min(near, corner.Position.Z);
            far = MathF.Max(far, corner.Position.Z);
        }

        Span<Plane> limits = stackalloc Plane[edges.Length + 2];
        Span<Vertex> polygon = stackalloc Vertex[corners.Length + limits.Length];
        edges.CopyTo(limits[2..]);
        float step = (horizon.Line - horizon.Start) / Horizon.Strips;
        for (int strip = 0; strip <= Horizon.Strips; strip++)
        {
            // Strip 0 reaches from Behind to Start, the others share the way from Start to Line
            // evenly. With a start of 20 and a step of 10, strip 2 runs from 30 to 40.
            float from = strip == 0 ? horizon.Behind : horizon.Start + ((strip - 1) * step);
            float to = horizon.Start + (strip * step);
            if (from >= far || to <= near)
            {
                continue;
            }

            // Positive is inside, as PolygonCutter expects: these two keep Z at or above from, and
            // at or below to. The panels' edges follow from index 2.
            limits[0] = new Plane(Vector3.UnitZ, -from);
            limits[1] = new Plane(-Vector3.UnitZ, to);
            Span<Vertex> piece = polygon[..PolygonCutter.Cut(corners, limits, polygon)];
            foreach (ref Vertex corner in piece)
            {
                // Lowered after the cut, since the edges belong to the flat ground. Neighbouring
                // strips take the same drop at their common border, so they meet there.
                corner.Position.Y -= float.Lerp(horizon.DropAt(from), horizon.DropAt(to), (corner.Position.Z - from) / (to - from));
            }

            AddPolygon(piece, page);
        }
    }

    private void AddPolygon(ReadOnlySpan<Vertex> polygon, ushort page)
    {
        // A fan around corner 0, two triangles a piece. Five corners give 0, 1, 2, 3 and 0, 3, 4,
        // 4, where the repeated corner leaves a single triangle. Fewer than three corners add
        // nothing.
        for (int i = 1; i < polygon.Length - 1; i += 2)
        {
            Span<Vertex> piece = Next();
            piece[0] = polygon[0];
            piece[1] = polygon[i];
            piece[2] = polygon[i + 1];
            piece[3] = polygon[Math.Min(i + 2, polygon.Length - 1)];
            // The slot is asked for again for each piece, because Next may just have started
            // another batch.
            VertexKind kind = polygon[0].Kind with { Slot = SlotOf(page) };
            foreach (ref Vertex corner in piece)
            {
                corner.Kind = kind;
            }

            QuadCount++;
        }
    }

    /// <summary>Room for one more quad, in a batch that doesn't reach into the next block.</summary>
    private Span<Vertex> Next()
    {
        if (QuadCount * 4 == _vertices.Length)
        {
            Array.Resize(ref _vertices, _vertices.Length * 2);
        }

        // At each multiple of 16384 quads a new batch begins, unless the current one starts right
        // there, which would leave an empty one behind.
        if (QuadCount % QuadsPerBlock == 0 && _batches[BatchCount - 1].FirstQuad != QuadCount)
        {
            StartBatch();
        }

        return _vertices.AsSpan(QuadCount * 4, 4);
    }

    private byte SlotOf(ushort page)
    {
        if (page == _lastPage)
        {
            return _lastSlot;
        }

        // Plain quads have no page and take no room in the batch.
        if (page == 0)
        {
            return 0;
        }

        ref Batch batch = ref _batches[BatchCount - 1];
        int slot = ((ReadOnlySpan<ushort>)batch.Pages)[..batch.PageCount].IndexOf(page);
        if (slot < 0)
        {
            if (batch.PageCount == Batch.MaxPages)
            {
                // A ninth page opens a new batch. The quad being written isn't counted yet, so it
                // becomes the first of that batch.
                StartBatch();
                batch = ref _batches[BatchCount - 1];
            }

            slot = batch.PageCount++;
            batch.Pages[slot] = page;
        }

        _lastPage = page;
        _lastSlot = (byte)slot;
        return _lastSlot;
    }
}
