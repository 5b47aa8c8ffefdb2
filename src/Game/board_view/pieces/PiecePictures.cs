using Game.Board;

namespace Game.BoardView;

/// <summary>The names of the pictures that make up a face.</summary>
internal sealed record PiecePictures(string Body, string Glint, string Bubble, string Eyes)
{
    public static PiecePictures Of(PieceFace face, bool festive)
    {
        string body = festive && face.HasFestiveForm ? $"{face.Picture}_christmas" : face.Picture;
        return new PiecePictures(
            body,
            $"{body}Additive",
            face.Special == TSpecialBlock.ColorBubble && GameUitil.IsPlainColor(face.Color) ? $"ColorBubble{(int)face.Color}" : "",
            face.HasEyes ? $"{face.Special}{(face.IsDizzy ? "Megrim" : "")}Eye" : "");
    }
}
