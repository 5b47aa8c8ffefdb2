/*
 * Loads pictures and fonts on pool threads while the caller reads the texts, then waits for both.
 */
using Engine.Fonts;
using Engine.Pictures;
using Foundation;

namespace Desktop;

/// <summary>What is read from files before the first picture.</summary>
internal sealed record GameContent(PictureTable Pictures, FontTable Fonts, Texts Texts)
{
    /// <summary>
    /// The paths are relative, so Installation.Enter has to come first.
    /// </summary>
    public static GameContent Load()
    {
        Task<PictureTable> pictures = Task.Run(() => PictureTable.Load("build/art"));
        Task<FontTable> fonts = Task.Run(() => FontTable.Load("content/fonts.txt", "build/fonts"));
        Texts texts = Texts.Load("content/Texts");
        // GetResult rethrows a load's own exception, not wrapped in an AggregateException.
        return new GameContent(pictures.GetAwaiter().GetResult(), fonts.GetAwaiter().GetResult(), texts);
    }
}
