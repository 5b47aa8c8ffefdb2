namespace Engine.Drawing;

/// <summary>
/// A widget whose parts move by themselves between two ticks. The renderer asks it for its quads anew
/// for every drawn picture, instead of keeping them until something changes.
/// </summary>
public interface ILiveQuads
{
    /// <summary>Adds the quads as they are <paramref name="blend"/> of the way from the last tick to the present one.</summary>
    void WriteQuads(QuadList quads, long frame, float blend);
}
