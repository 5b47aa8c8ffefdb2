using Engine.Device;
using SkiaSharp;

namespace Engine.Scripts;

/// <summary>Pictures side by side, to be read like a page: motion or likeness can be judged on it without running anything.</summary>
/// <param name="scale">Of each picture, if that leaves it small enough.</param>
public sealed class PictureSheet(string file, int pictures, int? columns = null, float scale = 1)
{
    private const int Gap = 8;

    /// <summary>Larger pictures are shrunk to this, or no viewer would show the sheet.</summary>
    private const float LongestSide = 1136;

    private readonly List<Snapshot> _taken = [];

    /// <summary>The last picture completes the sheet and writes it.</summary>
    public void Add(Snapshot picture)
    {
        _taken.Add(picture);
        if (_taken.Count == pictures)
        {
            Compose().Save(file);
        }
    }

    private Snapshot Compose()
    {
        Snapshot first = _taken[0];
        float shrunk = Math.Min(scale, LongestSide / Math.Max(first.Width, first.Height));
        int width = (int)(first.Width * shrunk);
        int height = (int)(first.Height * shrunk);
        int across = Math.Min(pictures, columns ?? (width < height ? 4 : 3));
        using var sheet = new SKBitmap(Snapshot.FormatOf((across * (width + Gap)) + Gap, ((pictures + across - 1) / across * (height + Gap)) + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (int i = 0; i < pictures; i++)
        {
            using SKImage image = _taken[i].ToImage();
            var place = SKRect.Create(Gap + (i % across * (width + Gap)), Gap + (i / across * (height + Gap)), width, height);
            canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear));
        }

        return new Snapshot(sheet.Width, sheet.Height, sheet.Bytes);
    }
}
