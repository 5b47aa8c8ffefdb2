using System.Runtime.CompilerServices;

namespace Engine.Drawing;

/// <summary>
/// Neighbouring quads that the graphics card draws in one go, because it can hold all their pages. A
/// batch reaches to the first quad of the next one.
/// </summary>
internal struct Batch
{
    public const int MaxPages = 8;

    public int FirstQuad;
    public int PageCount;
    public PageNumbers Pages;

    [InlineArray(MaxPages)]
    public struct PageNumbers
    {
        private ushort _first;
    }
}
