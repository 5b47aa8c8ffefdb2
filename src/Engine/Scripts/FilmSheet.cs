using Engine.Device;
using SkiaSharp;

namespace Engine.Scripts;

/// <summary>Twelve moments side by side, to be read like a page: motion can be judged on it without running anything.</summary>
internal sealed class FilmSheet(string file)
{
    public const int Pictures = 12;

    private const int Gap = 8;

    /// <summary>Larger pictures are shrunk to this, or no viewer would show the sheet.</summary>
    private const float LongestSide = 1136;

    private readonly List<Snapshot> _taken = [];

    /// <summary>The last picture completes the sheet and writes it.</summary>
    public void Add(Snapshot picture)
    {
        _taken.Add(picture);
        if (_taken.Count == Pictures)
        {
            Compose().Save(file);
        }
    }

    private Snapshot Compose()
    {
        Snapshot first = _taken[0];
        float scale = Math.Min(1, LongestSide / Math.Max(first.Width, first.Height));
        (int width, int height) = ((int)(first.Width * scale), (int)(first.Height * scale));
        int columns = width < height ? 4 : 3;
        using var sheet = new SKBitmap(Snapshot.FormatOf((columns * (width + Gap)) + Gap, (Pictures / columns * (height + Gap)) + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (int i = 0; i < Pictures; i++)
        {
            using SKImage image = _taken[i].ToImage();
            var place = SKRect.Create(Gap + (i % columns * (width + Gap)), Gap + (i / columns * (height + Gap)), width, height);
            canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear));
        }

        return new Snapshot(sheet.Width, sheet.Height, sheet.Bytes);
    }
}
