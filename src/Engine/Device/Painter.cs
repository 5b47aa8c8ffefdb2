using Engine.Drawing;
using Engine.Ui;
using Raylib_cs;

namespace Engine.Device;

/// <summary>Hands a composed picture to the graphics card. What the card then holds goes with the window.</summary>
internal sealed class Painter
{
    private readonly ShaderProgram _quads = new("quads.vert", "quads.frag");
    private readonly uint _corners = QuadBuffer.LoadCorners();

    /// <summary>For three pictures in turn: the card may still read the last ones while the next is written.</summary>
    private readonly List<QuadBuffer>[] _buffers = [[], [], []];
    private readonly EffectPainter _effects = new();
    private int _turn;
    private long _picture;
    private bool _isSettled;

    public Painter(PageTable pages)
    {
        Textures = new Textures(pages);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();

        // The library remembers the mode of a window that is closed, and would not set the same again for a new one.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        _quads.Use();
        _quads.Set("pages", [0, 1, 2, 3, 4, 5, 6, 7]);
    }

    public Textures Textures { get; }

    /// <param name="sharp">Waits for every page; else one that is still on its way is blurred.</param>
    public void Paint(Renderer renderer, Canvas target, bool sharp)
    {
        bool wereSharp = Textures.AreSharp;
        Textures.Prepare(renderer.Mesh, sharp);
        Textures.MakeRoom();
        _isSettled = !sharp && wereSharp && Textures.AreSharp;
        Draw(renderer, target);
        if (!sharp)
        {
            _effects.CompileNext();
        }
    }

    /// <summary>With textures that have been prepared.</summary>
    public void Draw(Renderer renderer, Canvas target)
    {
        _picture++;
        _turn = (_turn + 1) % _buffers.Length;
        Upload(renderer.Mesh.Vertices);
        target.Use();
        target.Clear(alpha: 255);
        foreach (CameraPass pass in renderer.Passes)
        {
            if (pass.Target is { } page)
            {
                PaintPage(renderer.Mesh, pass, page);
                target.Use();
                continue;
            }

            if (!pass.Effects.Any)
            {
                Draw(renderer.Mesh, pass);
                continue;
            }

            DesignScreen screen = renderer.Scene.Services.Screen;
            if (_effects.Begin(target, pass.Effects, screen, _picture, _isSettled))
            {
                Draw(renderer.Mesh, pass);
            }

            _effects.End(target, pass.Effects, screen);
        }
    }

    private void PaintPage(QuadMesh mesh, CameraPass pass, PaintedPage page)
    {
        Canvas canvas = Textures.CanvasOf(page);
        canvas.Use();
        canvas.Clear(alpha: 0);
        Draw(mesh, pass);

        // A blurred picture isn't kept: the page is painted again.
        if (!Textures.AreSharp)
        {
            return;
        }

        page.IsPainted = true;
        Action<Snapshot>? shoot = page.Shoot;
        page.Shoot = null;
        shoot?.Invoke(canvas.Read());
    }

    private void Upload(ReadOnlySpan<Vertex> vertices)
    {
        List<QuadBuffer> buffers = _buffers[_turn];
        const int size = QuadMesh.QuadsPerBlock * 4;
        for (int i = 0; i * size < vertices.Length; i++)
        {
            if (i == buffers.Count)
            {
                buffers.Add(new QuadBuffer(_corners));
            }

            buffers[i].Write(vertices.Slice(i * size, Math.Min(size, vertices.Length - (i * size))));
        }
    }

    private void Draw(QuadMesh mesh, CameraPass pass)
    {
        _quads.Use();
        _quads.Set("projection", pass.Projection);
        for (int i = pass.FirstBatch; i < pass.LastBatch; i++)
        {
            Batch batch = mesh.Batches[i];
            int end = i + 1 < mesh.BatchCount ? mesh.Batches[i + 1].FirstQuad : mesh.QuadCount;
            if (end == batch.FirstQuad)
            {
                continue;
            }

            for (int slot = 0; slot < batch.PageCount; slot++)
            {
                Rlgl.ActiveTextureSlot(slot);
                Rlgl.EnableTexture(Textures[batch.Pages[slot]]);
            }

            (int block, int first) = Math.DivRem(batch.FirstQuad, QuadMesh.QuadsPerBlock);
            _buffers[_turn][block].Draw(first, end - batch.FirstQuad);
        }
    }
}
