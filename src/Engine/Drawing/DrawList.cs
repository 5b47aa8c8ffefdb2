/*
 * Flattens the node tree below a camera's top into lists, then fills a mesh from them for each
 * picture. Rebuild walks the tree through Collect, which fills _items, _fades, _clips and _sheets,
 * and sorts one key per widget; it has to run before the first Draw. Draw works out what may
 * differ between pictures, in this order: alphas, cutting edges, horizon, textures that stand in
 * for widgets, and last the camera's own pass. Items point into the other lists by index, where
 * entry 0 means no fade, no cut and no texture.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Cameras;
using Engine.Cameras.Effects;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Drawing;

/// <summary>
/// The widgets that one camera shows, from back to front: by the depth of their panel, then by their own,
/// then as they stand in the tree. With perspective the distance decides between the two depths; the
/// widgets of a panel are as far away as their panel. Stays as it is until the tree changes.
/// </summary>
internal sealed class DrawList(CameraList cameras)
{
    /// <summary>
    /// A key in _order holds, from the top, 20 bits of panel depth, 20 of widget depth and 24 of
    /// place, which fill 64 bits exactly. Widening one means narrowing another.
    /// </summary>
    private const int DepthBits = 20;
    private const int PlaceBits = 24;
    private const ulong PlaceMask = (1 << PlaceBits) - 1;

    private readonly List<Item> _items = [];
    private readonly List<Fade> _fades = [];
    private readonly List<Clip> _clips = [];
    private readonly List<Sheet> _sheets = [];

    /// <summary>Sorted; the lowest bits are the place in <see cref="_items"/>.</summary>
    private ulong[] _order = [];
    /// <summary>
    /// Scratch for SortByDistance, kept as long as _order so that sorting allocates nothing per
    /// picture.
    /// </summary>
    private ulong[] _orderByDistance = [];
    /// <summary>
    /// Shared store for the planes of all clips. Each Clip marks its own run by FirstEdge and
    /// EdgeCount, and FindEdges writes it anew for each Draw.
    /// </summary>
    private Plane[] _edges = new Plane[16];
    /// <summary>
    /// One quad from -1 to 1 that Draw recolours and places. It is Plain because QuadMesh skips a
    /// quad that has page 0 and isn't.
    /// </summary>
    private readonly Quad[] _backdrop = [new Quad { Min = -Vector2.One, Max = Vector2.One, Look = QuadLook.Plain }];

    private Camera _camera = null!;
    private Horizon? _horizon;

    public ScreenEffects Effects { get; } = new();

    public void Rebuild(Camera camera)
    {
        _camera = camera;
        _items.Clear();
        _fades.Clear();
        _clips.Clear();
        _sheets.Clear();
        // These three entries must be the first of their lists: a fresh Surroundings holds zeros,
        // so widgets outside any panel or texture point at them and get alpha 1, no edges and no
        // sheet.
        _sheets.Add(default);
        _fades.Add(new Fade { Alpha = 1 });
        _clips.Add(default);
        if (camera.Top.ActiveInTree)
        {
            Collect(camera.Top, new Surroundings());
        }

        // Sized by the list's capacity, not its count, so the arrays grow only when the list
        // itself has grown. They may be longer than _items, so readers take the first _items.Count
        // keys.
        if (_order.Length < _items.Count)
        {
            _order = new ulong[_items.Capacity];
            _orderByDistance = new ulong[_items.Capacity];
        }

        for (int i = 0; i < _items.Count; i++)
        {
            Item item = _items[i];
            // The place in the lowest bits settles equal depths in the order in which Collect met
            // the widgets, and leads from the sorted key back to the item.
            _order[i] = (Unsigned(item.Panel?.Depth ?? 0) << (DepthBits + PlaceBits)) | (Unsigned(item.Widget.Depth) << PlaceBits) | (uint)i;
        }

        _order.AsSpan(0, _items.Count).Sort();
    }

    /// <summary>Adds the camera's pass, and before it one for each texture that has to be made anew.</summary>
    public void Draw(QuadMesh mesh, List<CameraPass> passes, long frame, float blend)
    {
        Effects.Collect(_camera, blend);
        // Alphas and edges come first, because DrawSheets and the loop below read them.
        PassAlphaDown();
        FindEdges(frame, blend);
        Matrix4x4 projection = _camera.Projection(frame, blend);
        _horizon = _camera.HorizonFrom(_camera.Node.Drawn(frame, blend).Translation);
        DrawSheets(mesh, passes, projection, frame, blend);
        // Taken after DrawSheets, whose batches belong to passes of their own that are already in
        // the list.
        int firstBatch = mesh.BatchCount;
        mesh.StartBatch();
        ReadOnlySpan<ulong> order = _order.AsSpan(0, _items.Count);
        if (_camera.Perspective)
        {
            order = SortByDistance(frame, blend);
        }

        if (_camera.Background.A > 0)
        {
            _backdrop[0].Top = _backdrop[0].Bottom = _camera.Background;
            mesh.Add(_backdrop, _camera.Backdrop(frame, blend), 1, []);
        }

        // The spans let the loop change the structs inside the lists. Nothing may be added to the
        // lists meanwhile.
        Span<Item> items = CollectionsMarshal.AsSpan(_items);
        Span<Sheet> sheets = CollectionsMarshal.AsSpan(_sheets);
        foreach (ulong key in order)
        {
            ref Item item = ref items[(int)(key & PlaceMask)];
            ref Sheet sheet = ref sheets[item.Sheet];
            if (!sheet.StandsIn)
            {
                Draw(mesh, item, EdgesOf(item.Clip), frame, blend);
            }
            else if (!sheet.IsDrawn)
            {
                // The texture takes the place of its first widget in the order; the others of the
                // sheet are skipped. It is added with alpha 1 because its widgets were faded when
                // they were painted, and cut here because they were painted uncut.
                sheet.IsDrawn = true;
                mesh.Add(sheet.Texture.Quad, Matrix4x4.Identity, 1, EdgesOf(sheet.Clip));
            }
        }

        passes.Add(new CameraPass(firstBatch, mesh.BatchCount, projection, Effects));
    }

    private static ulong Unsigned(int depth)
    {
        // Half is 524288, so depths from -524288 to 524287 become 0 to 1048575 and keep their
        // order: -1 gives 524287 and 0 gives 524288. Clamping keeps an extreme depth from spilling
        // into the neighbouring bits.
        const int half = 1 << (DepthBits - 1);
        return (ulong)(Math.Clamp(depth, -half, half - 1) + half);
    }

    /// <summary>What lies on the ground bends with it; what stands on it sinks as a whole.</summary>
    private static void DrawOnBentGround(QuadMesh mesh, in Item item, in Horizon horizon, float alpha, ReadOnlySpan<Plane> edges, long frame, float blend)
    {
        Matrix4x4 place = item.Widget.Node.Drawn(frame, blend);
        // M12 and M22 are how much the widget's two axes rise, M13 and M23 how far they run along
        // Z. With hardly any rise the widget lies flat, and the mesh bends it strip by strip.
        if (MathF.Abs(place.M12) + MathF.Abs(place.M22) < 0.01f * (MathF.Abs(place.M13) + MathF.Abs(place.M23)))
        {
            mesh.Add(item.Widget.QuadsAt(blend).Span, place, alpha, edges, horizon);
            return;
        }

        // The foot is the origin of the panel's node, or of the widget's own without a panel, so
        // all widgets of a panel shrink, fade and sink together.
        Vector3 foot = item.Thing.Drawn(frame, blend).Translation;
        float size = horizon.SizeOf(item.Panel, foot.Z);
        if (size > 0 && horizon.AlphaAt(foot.Z) is > 0 and float seen)
        {
            if (size < 1)
            {
                place *= Matrix4x4.CreateScale(size, foot);
            }

            // Sinks after the scaling, which is about the foot on the flat ground. The other way
            // round the drop would shrink too: at size 0.5 a drop of 10 would become 5.
            place.M42 -= horizon.DropAt(foot.Z);
            // Beyond the horizon's line only the plane of sight cuts, in place of the panels'
            // edges.
            mesh.Add(item.Widget.QuadsAt(blend).Span, place, alpha * seen, foot.Z > horizon.Line ? [horizon.Sight] : edges);
        }
    }

    private Span<Plane> EdgesOf(int clip) => _edges.AsSpan(_clips[clip].FirstEdge, _clips[clip].EdgeCount);

    private void Draw(QuadMesh mesh, in Item item, ReadOnlySpan<Plane> edges, long frame, float blend)
    {
        float alpha = CollectionsMarshal.AsSpan(_fades)[item.Fade].Alpha;
        if (alpha <= 0)
        {
            return;
        }

        // A widget that throws is reported to its scene by name of the step, and its exception
        // doesn't end the loop over the others.
        try
        {
            if (_horizon is { } horizon)
            {
                DrawOnBentGround(mesh, item, horizon, alpha, edges, frame, blend);
            }
            else
            {
                mesh.Add(item.Widget.QuadsAt(blend).Span, item.Widget.Node.Drawn(frame, blend), alpha, edges);
            }
        }
        catch (Exception exception)
        {
            _camera.Scene.ReportFailure(item.Widget, "drawing", exception);
        }
    }

    private void DrawSheets(QuadMesh mesh, List<CameraPass> passes, in Matrix4x4 projection, long frame, float blend)
    {
        Span<Sheet> sheets = CollectionsMarshal.AsSpan(_sheets);
        // Starts at 1, since entry 0 stands for widgets without a texture and keeps StandsIn
        // false, which sends them straight to the mesh.
        for (int i = 1; i < sheets.Length; i++)
        {
            RenderTex texture = sheets[i].Texture;
            sheets[i].IsDrawn = false;
            // Decided anew for each picture. If the texture can't stand in, its widgets are drawn
            // one by one in the main loop; if it can and is painted already, no pass is needed.
            sheets[i].StandsIn = !_camera.Perspective && texture.StandsStill(texture.Node.Drawn(frame, blend) * projection, _fades[sheets[i].Fade].Alpha);
            if (!sheets[i].StandsIn || texture.Screen.IsPainted)
            {
                continue;
            }

            int firstBatch = mesh.BatchCount;
            // Marks where the corners of this sheet begin, so that Surround gets these alone.
            int firstCorner = mesh.Vertices.Length;
            mesh.StartBatch();
            foreach (ulong key in _order.AsSpan(0, _items.Count))
            {
                if (_items[(int)(key & PlaceMask)] is var item && item.Sheet == i)
                {
                    // No edges here: the clip around the texture is applied when its quad is
                    // drawn.
                    Draw(mesh, item, [], frame, blend);
                }
            }

            texture.Surround(mesh.Vertices[firstCorner..], projection);
            passes.Add(new CameraPass(firstBatch, mesh.BatchCount, projection, Effects, texture.Screen));
        }
    }

    /// <summary>
    /// Surroundings is a struct passed by value, so what a node changes holds for its later
    /// components and its children, but not for its siblings. Entries are added on the way down, so
    /// Above is always a lower index than the entry's own.
    /// </summary>
    private void Collect(Node node, Surroundings around)
    {
        // Looked up before the other components, so the panel holds for all widgets of its node,
        // wherever it stands among them.
        if (node.Get<Panel>() is { Running: true } panel)
        {
            _fades.Add(new Fade { Panel = panel, Above = around.Fade });
            _clips.Add(new Clip { Panel = panel, Above = around.Clip });
            around = new Surroundings
            {
                Fade = _fades.Count - 1,
                Clip = _clips.Count - 1,
                Panel = panel,
                Sheet = around.Sheet,
            };
        }

        IReadOnlyList<Component> components = node.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is RenderTex { Running: true } texture)
            {
                _sheets.Add(new Sheet { Texture = texture, Fade = around.Fade, Clip = around.Clip });
                // A texture inside another takes over from here: each widget belongs to the
                // innermost sheet alone.
                around.Sheet = _sheets.Count - 1;
            }
            else if (components[i] is Widget widget)
            {
                // One that is switched off still hands its alpha down.
                _fades.Add(new Fade { Widget = widget, Above = around.Fade });
                around.Fade = _fades.Count - 1;
                if (widget.Running)
                {
                    _items.Add(new Item
                    {
                        Widget = widget,
                        Thing = around.Panel?.Node ?? node,
                        Panel = around.Panel,
                        Fade = around.Fade,
                        Clip = around.Clip,
                        Sheet = around.Sheet,
                    });
                }
            }
        }

        IReadOnlyList<Node> children = node.Children;
        for (int i = 0; i < children.Count; i++)
        {
            // A child that is itself a camera's top is left out with all below it. This camera's
            // own top is never tested, as Rebuild enters it directly.
            if (children[i].ActiveInTree && !cameras.IsTop(children[i]))
            {
                Collect(children[i], around);
            }
        }
    }

    /// <summary>The planes through the edges of each panel that cuts, together with those of the panels above.</summary>
    private void FindEdges(long frame, float blend)
    {
        Span<Clip> clips = CollectionsMarshal.AsSpan(_clips);
        int used = 0;
        for (int i = 1; i < clips.Length; i++)
        {
            ref Clip clip = ref clips[i];
            Clip above = clips[clip.Above];
            if (!clip.Panel.Clip)
            {
                // A panel that doesn't cut shares the run of the one above and uses no room.
                clip.FirstEdge = above.FirstEdge;
                clip.EdgeCount = above.EdgeCount;
                continue;
            }

            clip.FirstEdge = used;
            // The inherited planes are copied so that each run is complete in itself. A cutting
            // panel within another gives runs of 4 and 8: the outer at 0, the inner at 4, with 12
            // used.
            clip.EdgeCount = above.EdgeCount + 4;
            used += clip.EdgeCount;
            if (used > _edges.Length)
            {
                Array.Resize(ref _edges, used * 2);
            }

            // Taken only after the resize, since a span from before would still point at the old
            // array.
            Span<Plane> edges = _edges.AsSpan(clip.FirstEdge, clip.EdgeCount);
            _edges.AsSpan(above.FirstEdge, above.EdgeCount).CopyTo(edges);
            clip.Panel.WriteEdges(edges[above.EdgeCount..], frame, blend);
        }
    }

    private ReadOnlySpan<ulong> SortByDistance(long frame, float blend)
    {
        Matrix4x4 place = _camera.Node.Drawn(frame, blend);
        // The camera's Z axis in the world. Distance is measured along it, so things side by side
        // in the view count as equally far.
        Vector3 ahead = new(place.M31, place.M32, place.M33);
        Span<ulong> sorted = _orderByDistance.AsSpan(0, _items.Count);
        ulong layer = 0;
        for (int i = 0; i < sorted.Length; i++)
        {
            Item item = _items[(int)(_order[i] & PlaceMask)];
            // Counts the different panel depths instead of using them: the key below has only 12
            // bits left above nearness and place.
            if (i > 0 && _order[i] >> (DepthBits + PlaceBits) != _order[i - 1] >> (DepthBits + PlaceBits))
            {
                layer++;
            }

            // The bits of positive numbers sort like the numbers. The last ones are noise and make no order.
            float distance = Vector3.Dot(item.Thing.Drawn(frame, blend).Translation - place.Translation, ahead);
            // Inverted so that far things sort first: distance 2 gives 0xBFFFFFF, below 0xC07FFFF
            // for distance 1. What lies behind the camera counts as 0 and comes last. Dropping 4
            // bits leaves the 28 that the key has room for.
            uint nearness = ~BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0)) >> 4;
            sorted[i] = (layer << (28 + PlaceBits)) | ((ulong)nearness << PlaceBits) | (uint)i;
        }

        sorted.Sort();
        foreach (ref ulong key in sorted)
        {
            // The low bits were places in _order, so ties kept the order by depth. They are
            // swapped for the keys found there, whose low bits lead to _items as Draw expects.
            key = _order[key & PlaceMask];
        }

        return sorted;
    }

    private void PassAlphaDown()
    {
        Span<Fade> fades = CollectionsMarshal.AsSpan(_fades);
        // One forward pass is enough, because the entry above is already final: a widget of 0.5 in
        // a panel of 0.5 gets 0.25.
        for (int i = 1; i < fades.Length; i++)
        {
            ref Fade fade = ref fades[i];
            fade.Alpha = fades[fade.Above].Alpha * (fade.Widget?.Alpha ?? fade.Panel!.Alpha);
        }
    }

    private struct Surroundings
    {
        public int Fade;
        public int Clip;
        public int Sheet;
        public Panel? Panel;
    }

    private struct Item
    {
        public Widget Widget;

        /// <summary>The object whose distance counts.</summary>
        public Node Thing;
        public Panel? Panel;
        public int Fade;
        public int Clip;
        public int Sheet;
    }

    /// <summary>Widgets that a texture may stand in for.</summary>
    private struct Sheet
    {
        public RenderTex Texture;
        public int Fade;
        public int Clip;
        public bool StandsIn;
        public bool IsDrawn;
    }

    /// <summary>A widget or panel, whose alpha also holds for what is below it.</summary>
    private struct Fade
    {
        public Widget? Widget;
        public Panel? Panel;
        public int Above;
        public float Alpha;
    }

    /// <summary>A panel with its edges and those of the panels above.</summary>
    private struct Clip
    {
        public Panel Panel;
        public int Above;
        public int FirstEdge;
        public int EdgeCount;
    }
}
