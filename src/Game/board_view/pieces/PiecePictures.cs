/*
 * Puts picture names together from the parts of a face; an empty name means that the face lacks
 * that part. All runs Of over the combinations of special, colour, number 0 to 3 and festive, so
 * its names follow the same rules as those used in play. Its result holds repeats and empty names.
 */
using Game.Board;

namespace Game.BoardView;

/// <summary>The names of the pictures that make up a face.</summary>
internal sealed record PiecePictures(string Body, string Glint, string Bubble, string Eyes)
{
    /// <summary>
    /// Frames count from 1, so an eye prefix stands for the names ending in 1 to 4.
    /// </summary>
    private const int EyeFrames = 4;

    public static PiecePictures Of(PieceFace face, bool festive)
    {
        // The glint's name is built on this one, so a festive body needs its own picture ending in
        // _christmasAdditive.
        string body = festive && face.HasFestiveForm ? $"{face.Picture}_christmas" : face.Picture;
        return new PiecePictures(
            body,
            $"{body}Additive",
            face.Special == TSpecialBlock.ColorBubble && GameUitil.IsPlainColor(face.Color) ? $"ColorBubble{(int)face.Color}" : "",
            face.HasEyes ? $"{face.Special}{(face.IsDizzy ? "Megrim" : "")}Eye" : "");
    }

    /// <summary>Every picture that any piece can ask for.</summary>
    public static IEnumerable<string> All() =>
        from special in Enumerable.Range(0, (int)TSpecialBlock.Max)
        from color in Enumerable.Range(0, (int)TBlockColor.NotInUse + 1)
        from number in Enumerable.Range(0, 4)
        from festive in (bool[])[false, true]
        let pictures = Of(new PieceFace((TSpecialBlock)special, (TBlockColor)color, number), festive)
        from picture in Enumerable.Range(1, pictures.Eyes.Length > 0 ? EyeFrames : 0)
            .Select(frame => $"{pictures.Eyes}{frame}")
            .Concat([pictures.Body, pictures.Glint, pictures.Bubble])
        select picture;
}
