namespace Engine.Device;

/// <summary>
/// What one camera shows, blurred. Behind a window it only sways a little, so it is painted anew for every few pictures
/// alone, and each time fades over into what it has become.
/// </summary>
internal sealed class SoftSheet(int width, int height) : IDisposable
{
    /// <summary>Soft pictures need few pixels: one in this many, on both axes.</summary>
    public const int Shrink = 4;

    private const int PicturesKept = 16;

    private float _blur;
    private long _picture;
    private int _age;

    /// <summary>What it fades from.</summary>
    public Canvas Last { get; private set; } = CreateCanvas(width, height);

    public Canvas Next { get; private set; } = CreateCanvas(width, height);

    /// <summary>How far it has come from the last to the next.</summary>
    public float Fade => _age < PicturesKept ? 1 : _age % PicturesKept / (float)PicturesKept;

    public static Canvas CreateCanvas(int width, int height) => new((width + Shrink - 1) / Shrink, (height + Shrink - 1) / Shrink);

    /// <summary>Whether it must be painted for this picture.</summary>
    /// <param name="blur">While it changes, a window comes or goes.</param>
    /// <param name="picture">The number of the picture.</param>
    /// <param name="isSettled">The pages look as they did in the picture before.</param>
    public bool IsDue(float blur, long picture, bool isSettled)
    {
        _age = isSettled && blur == _blur && picture == _picture + 1 ? _age + 1 : 0;
        _blur = blur;
        _picture = picture;
        if (_age == 0 || _age % PicturesKept > 0)
        {
            return _age == 0;
        }

        (Last, Next) = (Next, Last);
        return true;
    }

    public void Dispose()
    {
        Last.Dispose();
        Next.Dispose();
    }
}
