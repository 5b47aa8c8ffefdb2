/*
 * Redraws a finished mesh with one raylib call for each quad, as the yardstick in PictureRace.
 * Prepare turns the mesh into a list of calls and Draw only replays it, so the conversion can stay
 * outside the timing. Prepare has to run again for each new mesh, after the painter has its
 * textures, since the list borrows their ids.
 */
using System.Numerics;
using Engine.Device;
using Engine.Drawing;
using Raylib_cs;

namespace Tools.Bench;

/// <summary>Draws quads as the library's examples do: one call for each.</summary>
internal sealed class LibraryDrawing(Painter painter)
{
    private readonly List<(Texture2D Texture, Rectangle Source, Rectangle Place, Vector2 Middle, float Angle, Color Tint)> _calls = [];

    private static float Scale => Raylib.GetScreenWidth() / 640f;

    /// <summary>Takes over what was drawn before, with the same pages, places, turns and colours.</summary>
    public void Prepare(QuadMesh mesh, PageTable pages)
    {
        _calls.Clear();
        for (int i = 0; i < mesh.BatchCount; i++)
        {
            Batch batch = mesh.Batches[i];
            // A batch ends where the next begins, and the last at QuadCount: with starts 0 and 40
            // and 100 quads, they cover 0 to 39 and 40 to 99.
            int end = i + 1 < mesh.BatchCount ? mesh.Batches[i + 1].FirstQuad : mesh.QuadCount;
            for (int quad = batch.FirstQuad; quad < end; quad++)
            {
                ReadOnlySpan<Vertex> corners = mesh.Vertices.Slice(quad * 4, 4);
                Texture2D texture = corners[0].Kind.Look.HasFlag(QuadLook.Plain) ? Raylib.GetShapesTexture() : TextureOf(batch.Pages[corners[0].Kind.Slot], pages);
                // Corner 1 lies across from corner 0, corner 3 along the other side and corner 2
                // opposite, so these give width, height, middle and turn.
                Vector3 across = corners[1].Position - corners[0].Position;
                var size = new Vector2(across.Length(), (corners[3].Position - corners[0].Position).Length());
                Vector3 middle = (corners[0].Position + corners[2].Position) / 2;
                Vector2 source = corners[0].Uv * new Vector2(texture.Width, texture.Height);
                Vector2 sourceSize = (corners[2].Uv - corners[0].Uv) * new Vector2(texture.Width, texture.Height);
                Rgba tint = corners[0].Color;
                // The place is given by its middle, because the origin passed with it is half the
                // size. The angle is negated since y points up in the world but down on the
                // screen.
                _calls.Add((
                    texture,
                    new Rectangle(source, sourceSize),
                    new Rectangle(ToScreen(middle), size * Scale),
                    size * Scale / 2,
                    -MathF.Atan2(across.Y, across.X) * 180 / MathF.PI,
                    new Color(tint.R, tint.G, tint.B, tint.A)));
            }
        }
    }

    private Texture2D TextureOf(ushort page, PageTable pages) => new()
    {
        Id = painter.Textures[page],
        Width = pages[page].Width,
        Height = pages[page].Height,
        Mipmaps = 1,
        Format = PixelFormat.UncompressedR8G8B8A8,
    };

    /// <summary>
    /// The world's origin lands at (320, 568) on a screen 640 wide; at a width of 90 that is (45,
    /// 79.875).
    /// </summary>
    private static Vector2 ToScreen(Vector3 world) => new Vector2(world.X + 320, 568 - world.Y) * Scale;

    public void Draw()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        foreach ((Texture2D texture, Rectangle source, Rectangle place, Vector2 middle, float angle, Color tint) in _calls)
        {
            Raylib.DrawTexturePro(texture, source, place, middle, angle, tint);
        }

        // Sends the quads still waiting in raylib's batch, so that their cost falls within Draw.
        // The caller swaps the buffers.
        Rlgl.DrawRenderBatchActive();
    }
}
