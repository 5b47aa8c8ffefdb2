namespace Engine.Drawing;

/// <summary>The quads of one widget, in the order in which they are drawn. Kept and refilled, so it makes no garbage.</summary>
public sealed class QuadList
{
    private Quad[] _quads = new Quad[1];

    public int Count { get; private set; }

    public ReadOnlySpan<Quad> Span => _quads.AsSpan(0, Count);

    public void Clear() => Count = 0;

    /// <summary>A new quad to fill in; white, and otherwise zero.</summary>
    public ref Quad Add()
    {
        if (Count == _quads.Length)
        {
            Array.Resize(ref _quads, Count * 2);
        }

        ref Quad quad = ref _quads[Count++];
        quad = new Quad { Top = Rgba.White, Bottom = Rgba.White };
        return ref quad;
    }
}
